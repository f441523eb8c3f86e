/*
 * Checks that cutting a polygon into triangles covers exactly its area, with the corners given in
 * either direction.
 */
#include "engine/draw/Polygon.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(PolygonTest, TrianglesFillTheShape) {
    const struct {
        const char* what;
        std::vector<vec2> corners;
    } cases[] = {
        {"a notch", {{0, 0}, {4, 0}, {4, 4}, {2, 1}, {0, 4}}},
        {"corners on straight lines", {{0, 0}, {2, 0}, {4, 0}, {4, 2}, {4, 4}, {0, 4}}},
        {"notches whose corners come twice",
         {{0, 0}, {9, 0}, {9, 9}, {7, 2}, {7, 2}, {5, 8}, {3, 1}, {3, 1}, {1, 5}, {1, 5}, {0, 3}}},
    };
    for (const auto& one : cases)
        for (bool isTurned : {false, true}) {
            std::vector<vec2> corners = one.corners;
            if (isTurned) std::ranges::reverse(corners);
            // Sums the triangles without sign, so overlaps can't cancel out. The first shape must
            // give 10: a square of 16 less a notch of 4 * 3 / 2 = 6.
            float filled = 0;
            std::vector<uint16_t> found = triangles(corners);
            // Three indices in a row make one triangle.
            for (size_t i = 0; i < found.size(); i += 3)
                filled += std::abs(signedArea<vec2>(
                    std::vector{corners[found[i]], corners[found[i + 1]], corners[found[i + 2]]}));
            // What lies outside or is covered twice would make it more.
            EXPECT_FLOAT_EQ(filled, std::abs(signedArea<vec2>(corners))) << one.what;
        }
}

}  // namespace
}  // namespace engine
