/*
 * Checks tweens over simulated frames of a sixtieth of a second: run() advances the time and then
 * lets Tweens::run move what is running. A function of Tweens starts a tween and returns a handle,
 * which takes settings such as delay, ease and loops and can later be asked or completed.
 */
#include "engine/animation/Tween.h"

#include <gmock/gmock.h>

#include "engine/core/Time.h"
#include "engine/core/World.h"

using namespace engine;

namespace {

class TweenTest : public testing::Test {
protected:
    void TearDown() override { World::reset(); }
    static void run(int frames) {
        for (; frames > 0; --frames) {
            Time::advance();
            Tweens::run();
        }
    }
    Object& object = World::create("thing");
};

TEST_F(TweenTest, EndsExactlyOnItsTargetAndSaysSo) {
    int done = 0;
    // Values of very different size would show a rounding error if the end were merely
    // interpolated; the test compares it exactly.
    vec3 target(0.1f, 0.7f, 1e6f);
    Tween tween = Tweens::move(object, target, 0.3f).delay(0.1f).onDone([&] { ++done; });
    // Five frames lie within the delay of 0.1 seconds, 17 are 0.283 of the 0.4 in all, and 25 are
    // past the end.
    run(5);
    EXPECT_EQ(object.position(), vec3(0));
    run(12);
    EXPECT_NE(object.position(), target);
    EXPECT_TRUE(tween.running());
    run(8);
    EXPECT_EQ(object.position(), target);
    EXPECT_FALSE(tween.running());
    EXPECT_EQ(done, 1);
}

TEST_F(TweenTest, AxesMoveIndependently) {
    Tweens::moveLocal(object, {0, 5, 0}, 0.1f, Y);
    Tweens::moveLocal(object, {0, 0, 9}, 0.2f, Z);
    // Set after both tweens were started, x has to survive, as they write y and z alone.
    object.setLocalPosition({3, 0, 0});
    run(12);
    EXPECT_EQ(object.localPosition(), vec3(3, 5, 9));
}

TEST_F(TweenTest, Loops) {
    struct Case {
        Loop loop;
        int laps;
        float afterOneAndAHalf, atEnd;
    } cases[] = {{Loop::Restart, 2, 5, 10},
                 {Loop::Yoyo, 2, 5, 0},
                 {Loop::Yoyo, 3, 5, 10},
                 {Loop::Incremental, 3, 15, 30}};
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << "loop " << int(c.loop) << ", " << c.laps << " laps");
        float value = -1;
        Tweens::number(object, 0, 10, 0.1f, [&](float now) { value = now; })
            .ease(Ease::Linear)
            .loops(c.laps, c.loop);
        // A lap is six frames, so nine are one and a half. Restart and Yoyo stand at 5, one going
        // up and the other coming back, and Incremental at 10 + 5.
        run(9);
        EXPECT_NEAR(value, c.afterOneAndAHalf, 1e-3);
        run(10);
        EXPECT_EQ(value, c.atEnd);
    }
}

TEST_F(TweenTest, PathsGoThroughTheirPointsAtAnEvenSpeed) {
    TweenPath path{{{0, 0, 4}, {0, 4, 4}}, false};
    // Here the 8 is a speed: the first point is 4 away and takes 30 frames, and 15 more cover 2 of
    // the next 4.
    Tweens::along(object, path, 8).bySpeed().ease(Ease::Linear);
    run(30);
    EXPECT_NEAR(glm::distance(object.position(), {0, 0, 4}), 0, 1e-3);
    run(15);
    EXPECT_NEAR(glm::distance(object.position(), {0, 2, 4}), 0, 1e-3);
    run(16);
    EXPECT_EQ(object.position(), vec3(0, 4, 4));

    path.smooth = path.closed = true;
    vec3 start = object.position();
    // A closed path leads back to its first point, here the object's own place, after 30 frames.
    path.points = {start, {0, 0, 0}, {0, 0, 8}};
    Tweens::along(object, path, 0.5f);
    run(31);
    EXPECT_EQ(object.position(), start);
}

TEST_F(TweenTest, TurnsTheShortOrTheFullWay) {
    object.setLocalAngles({0, 350, 0});
    // From 350 to 30 the short way is 40 degrees up through 0, so halfway stands at 10.
    Tweens::rotateLocal(object, {0, 30, 0}, 0.2f).ease(Ease::Linear);
    run(6);
    EXPECT_NEAR(object.localAngles().y, 10, 0.1);
    run(6);
    float turned = 0, last = object.localAngles().y;
    Tweens::turnLocal(object, {0, 720, 0}, 0.5f).ease(Ease::Linear);
    for (int i = 0; i < 31; ++i) {
        run(1);
        float now = object.localAngles().y;
        // Adds up the turn of each frame across the wrap at 360: from 354 to 18 gives 24. The half
        // degree added and taken off again keeps a tiny step backwards from counting as a full
        // turn.
        turned += std::fmod(now - last + 360.5f, 360.f) - 0.5f;
        last = now;
    }
    EXPECT_NEAR(turned, 720, 0.5);
}

TEST_F(TweenTest, StopsCompletesAndOutlivesItsTarget) {
    int done = 0;
    auto count = [&done] { ++done; };
    Tween forEver = Tweens::move(object, {0, 0, 9}, 0.1f).loops(-1).onDone(count);
    run(3);
    // Even an endless tween can be completed: it jumps to the end of its lap and reports once, and
    // completing it again changes nothing.
    Tweens::complete(object);
    EXPECT_EQ(object.position(), vec3(0, 0, 9));
    EXPECT_EQ(done, 1);
    forEver.complete();
    EXPECT_EQ(done, 1);

    Tweens::shake(object, 1).onDone(count);
    run(10);
    EXPECT_NE(object.position(), vec3(0, 0, 9));
    // Stopping a shake puts the object back where it was, without calling onDone.
    Tweens::stop(object);
    EXPECT_EQ(object.position(), vec3(0, 0, 9));

    // Tweens run on for an inactive object, but end without a report when it is destroyed.
    object.setActive(false);
    Tweens::move(object, {0, 0, 1}, 0.1f).onDone(count);
    run(7);
    EXPECT_EQ(object.position(), vec3(0, 0, 1));
    EXPECT_EQ(done, 2);

    Tween orphan = Tweens::move(object, {0, 0, 5}, 0.1f).onDone(count);
    object.destroy();
    World::bury();
    run(10);
    EXPECT_FALSE(orphan.running());
    EXPECT_EQ(done, 2);
}

TEST_F(TweenTest, CompletionMayStartTheNextOneAndRealTimeIgnoresPauses) {
    Time::setPaused(true);
    Tweens::move(object, {0, 0, 1}, 0.1f);
    Object& other = World::create("other");
    Tweens::move(other, {0, 0, 1}, 0.1f).realTime().onDone([&] {
        Tweens::move(other, {0, 0, 2}, 0.1f).realTime();
    });
    // 20 frames hold both tweens of six in a row, the second of them started from inside the first
    // one's onDone.
    run(20);
    EXPECT_EQ(object.position(), vec3(0));
    EXPECT_EQ(other.position(), vec3(0, 0, 2));
}

}  // namespace
