/*
 * Checks how long a particle effect counts as alive: until both it and the effect on its child
 * object have stopped and lost their last particles.
 */
#include <gtest/gtest.h>

#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/draw/Particles.h"

namespace engine {
namespace {

TEST(ParticlesTest, LiveAsLongAsSomethingFlies) {
    Object& object = World::create("effect");
    Particles& sparks = object.add<Particles>();
    Particles& smoke = World::create("smoke", &object).add<Particles>();
    sparks.life = {0.2f, 0.2f};
    sparks.burst = 5;
    sparks.duration = 0.1f;
    sparks.most = 3;
    smoke.life = {1, 1};
    smoke.rate = 10;
    smoke.duration = 0.5f;
    sparks.play();
    smoke.play();
    // The burst asks for 5, but most caps it at 3.
    EXPECT_EQ(sparks.count(), 3);

    // By hand, as in slow motion.
    auto advance = [&](float seconds) {
        for (float t = 0; t < seconds - 1e-4f; t += Time::frameLength)
            sparks.advance(Time::frameLength, true);
    };
    advance(0.3f);
    EXPECT_EQ(sparks.count(), 0);
    EXPECT_FALSE(sparks.playing());
    EXPECT_TRUE(sparks.alive()) << "the smoke below still plays";
    // After 0.7 seconds in all, the smoke's 0.5 of play are over, but its last particles live a
    // second longer. At 1.7 they are gone.
    advance(0.4f);
    EXPECT_FALSE(smoke.playing());
    EXPECT_TRUE(smoke.alive());
    advance(1);
    EXPECT_FALSE(sparks.alive());

    smoke.play();
    object.setActive(false);
    EXPECT_EQ(smoke.count(), 0) << "nothing is left for the next time";
    World::reset();
}

}  // namespace
}  // namespace engine
