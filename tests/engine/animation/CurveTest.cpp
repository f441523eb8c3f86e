/*
 * Checks curves read from pairs of time and value, where two keys at time 1 make a jump and the
 * later value, 8, counts there.
 */
#include "engine/animation/Curve.h"

#include <gmock/gmock.h>

using namespace engine;

TEST(Curve, ReadsOneWhenUnsetAndStaysLevelOutside) {
    EXPECT_EQ(Curve().at(0.3f), 1);
    Curve curve = FieldReader<Curve>::read("0 2, 1 4, 1 8, 2 0");
    for (auto [time, value] : {std::pair(-1.f, 2.f), {0.5f, 3.f}, {1.f, 8.f}, {1.5f, 4.f}, {9.f, 0.f}})
        EXPECT_FLOAT_EQ(curve.at(time), value) << "at " << time;
    EXPECT_THROW(FieldReader<Curve>::read("1 0, 0 1"), FieldError);
}
