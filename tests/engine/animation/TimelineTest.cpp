/*
 * Plays a short clip through a Timeline and checks what is heard and whether the camera ends
 * switched off. Activating the object starts the clip, and run() moves the time and the world on
 * by frames of a sixtieth of a second. The clip's events, through Crier, and the finished listener
 * write to the same text, which shows their order.
 */
#include "engine/animation/Timeline.h"

#include <gmock/gmock.h>

#include "engine/content/XmlFile.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

using namespace engine;

namespace {

std::string heard;

class Crier : public Component {
public:
    void cry(std::string word) { heard += word + " "; }
    CALLABLE(cry)
};
COMPONENT(Crier, Component)

class TimelineTest : public testing::Test {
protected:
    void SetUp() override {
        heard.clear();
        Problems problems;
        clip_ = AnimationClip::read(Element::read(XmlFile("Opening", R"x(<clip length="0.5">
            <event at="0.1" call="cry(one)"/><event at="0.5" call="cry(two)"/>
            <pose Camera="on"/><pose Camera="off"/>
        </clip>)x")),
                                    problems);
        // Stays inactive until the clip and the listener are set, since activation starts the
        // playing.
        Object& object = World::createInactive("opening");
        camera = &World::create("Camera", object);
        object.add<Crier>();
        timeline = &object.add<Timeline>();
        timeline->clip = &clip_;
        timeline->finished.add([] { heard += "finished "; });
        object.setActive(true);
    }
    void TearDown() override { World::reset(); }
    static void run(int frames) {
        for (; frames > 0; --frames) {
            Time::advance();
            World::runFrames();
        }
    }
    Timeline* timeline = nullptr;
    Object* camera = nullptr;

private:
    AnimationClip clip_;
};

TEST_F(TimelineTest, PlaysToItsEndOnce) {
    // 29 frames are 0.483 seconds, just short of the end at 0.5, where the second event is due.
    run(29);
    EXPECT_EQ(heard, "one ");
    EXPECT_TRUE(timeline->playing());
    run(20);
    // After the end a skip has no effect, so nothing is heard twice.
    timeline->skip();
    EXPECT_EQ(heard, "one two finished ");
    EXPECT_FALSE(camera->active());
}

TEST_F(TimelineTest, SkippedItEndsTheSame) {
    run(2);
    // At 0.033 seconds neither event has come yet. The skip has to make up for both and apply the
    // last pose.
    timeline->skip();
    run(40);
    EXPECT_EQ(heard, "one two finished ");
    EXPECT_FALSE(camera->active());
}

TEST_F(TimelineTest, WithoutAClipItEndsAtOnce) {
    timeline->clip = nullptr;
    timeline->play();
    run(2);
    EXPECT_EQ(heard, "finished ");
}

TEST_F(TimelineTest, SwitchedOffItDoesNotReportAnEnd) {
    run(2);
    timeline->object().setActive(false);
    run(40);
    EXPECT_EQ(heard, "");
    timeline->object().setActive(true);
    run(40);
    EXPECT_EQ(heard, "one two finished ");
}

}  // namespace
