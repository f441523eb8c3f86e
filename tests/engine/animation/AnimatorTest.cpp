/*
 * Drives animators frame by frame and compares the order of the calls they make. Recorder
 * behaviours and the Bell component append to the shared text "calls", which step() and taken()
 * return and empty, so an expectation covers what happened since the last one. A test builds its
 * figure with make(), asks for something through the animator or from inside a call through
 * Recorder::during, and then steps. One step is a sixtieth of a second, while a state's time
 * counts in lengths of its clip.
 */
#include "engine/animation/Animator.h"

#include <gmock/gmock.h>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

using namespace engine;

namespace {

std::string calls;  // since they were last taken: "exit A, enter B"
void note(std::string_view call) {
    if (!calls.empty()) calls += ", ";
    calls += call;
}

// Writes down its calls, and does in them what the test asks for.
class Recorder : public StateBehaviour {
public:
    // The key is the very text that record() notes. The recorders share this map, so an action has
    // to check which animator it was given when several are running, and SetUp has to clear it.
    static inline std::map<std::string, std::function<void(Animator&)>> during;  // "frame A"
    int visits = 0;
    FIELDS(visits)

    void enter(Animator& animator, const AnimatorState& state) override {
        ++visits;
        record("enter", animator, state);
    }
    void frame(Animator& animator, const AnimatorState& state) override { record("frame", animator, state); }
    void exit(Animator& animator, const AnimatorState& state) override { record("exit", animator, state); }

private:
    // Notes the call before running its action, so what the action sets off, such as the exit from
    // a deactivation, stands after it in the text.
    void record(const char* moment, Animator& animator, const AnimatorState& state) {
        std::string call = fmt::format("{} {}", moment, state.name);
        note(call);
        if (auto action = during.find(call); action != during.end()) action->second(animator);
    }
};
STATE_BEHAVIOUR(Recorder, StateBehaviour)

class VisitCounter : public Recorder {
public:
    int limit = 0;
    FIELDS(limit)
    void frame(Animator&, const AnimatorState& state) override {
        note(fmt::format("{} {}/{}", state.name, visits, limit));
    }
};
STATE_BEHAVIOUR(VisitCounter, Recorder)

class Bell : public Component {
public:
    void ring(int times) { note(fmt::format("ring {}", times)); }
    // Marks in the text where a deactivation begins, ahead of the animator's exits.
    void disable() override { note("disable"); }
    CALLABLE(ring)
};
COMPONENT(Bell, Component)

class AnimatorTest : public testing::Test {
protected:
    void SetUp() override {
        calls.clear();
        Recorder::during.clear();
        Log::written().add(log_);
    }
    void TearDown() override {
        // The world goes first: its animators use controllers that the fixture owns, and those die
        // with the fixture after TearDown.
        World::reset();
        Log::written().remove(log_);
    }

    // The text starts inside the opening tag, so it brings the attributes and the closing bracket
    // itself. Each controller sits in its own unique_ptr, which keeps its address when the vector
    // grows; the animators depend on that.
    const AnimatorController& controller(std::string text) {
        return *controllers_.emplace_back(
            AnimatorController::read("Test", "<controller " + std::move(text) + "</controller>"));
    }
    // An active object with a bell and an animator.
    Animator& make(std::string text, Ref<Object> parent = {}) {
        // Created inactive so that the bell, the animator and its controller are in place before
        // the object comes to life.
        Object& object = World::createInactive("figure", parent);
        object.add<Bell>();
        Animator& animator = object.add<Animator>();
        animator.setController(&controller(std::move(text)));
        object.setActive(true);
        return animator;
    }
    static std::string taken() { return std::exchange(calls, {}); }
    // The result also holds calls made between the steps, such as those of a deactivation, unless
    // taken() fetched them first.
    static std::string step(int count = 1) {
        for (; count > 0; --count) {
            Time::advance();
            Animators::run();
        }
        return taken();
    }

    std::vector<std::string> lines_;

private:
    Action<Log::Level, const std::string&> log_{
        [this](Log::Level, const std::string& line) { lines_.push_back(line); }};
    std::vector<std::unique_ptr<AnimatorController>> controllers_;
};

// It has no transitions, so the states change by request alone, and Go starts at 0.
constexpr const char* three = R"(int="Go">
    <state name="A" length="0.5"><Recorder/></state>
    <state name="B" length="0.5"><Recorder/></state>
    <state name="C" length="0.5"><Recorder/></state>)";

TEST_F(AnimatorTest, PlayIsARequestAndACut) {
    Animator& animator = make(three);
    EXPECT_EQ(step(), "enter A");
    EXPECT_EQ(step(), "frame A");
    // A play only leaves a request, and a later one replaces it: B is never entered, and state()
    // stays A until the step.
    animator.play("B");
    animator.play("C");
    EXPECT_TRUE(animator.state().is("A"));
    EXPECT_EQ(step(), "exit A, enter C");
    EXPECT_EQ(animator.state().time, 0);
    EXPECT_EQ(step(2), "frame C, frame C");

    // Playing the current state starts it again from 0, while playOn lets it run on.
    animator.play("C");
    EXPECT_EQ(step(), "exit C, enter C");
    EXPECT_EQ(animator.state().time, 0);
    animator.playOn("C");
    EXPECT_EQ(step(), "frame C");

    // The unknown parameter is reported by set at once, the unknown state only when the step takes
    // up the request. That is why the log has them the other way round.
    animator.play("Missing");
    animator.set("Missing", 1);
    EXPECT_EQ(step(), "frame C");
    EXPECT_THAT(lines_, testing::ElementsAre(testing::HasSubstr("parameter Missing"),
                                             testing::HasSubstr("state Missing")));
}

TEST_F(AnimatorTest, PlayBeforeTheFirstStepReplacesTheDefaultState) {
    make(three).play("B");
    EXPECT_EQ(step(2), "enter B, frame B");
}

TEST_F(AnimatorTest, TimeCountsOnPastTheEnd) {
    Animator& animator = make(three);
    // The first step enters A at time 0. The other 45 last 0.75 seconds, which is 1.5 lengths of a
    // clip of 0.5.
    step(1 + 45);
    EXPECT_NEAR(animator.state().time, 1.5, 1e-4);
    EXPECT_EQ(animator.state().length, 0.5f);

    // At speed 0 the frame calls go on and just the time stands still.
    animator.setSpeed(0);
    EXPECT_EQ(step(2), "frame A, frame A");
    EXPECT_NEAR(animator.state().time, 1.5, 1e-4);
    animator.setSpeed(1);

    Time::setPaused(true);
    // 15 steps are a quarter of a second, half a length. They count for nothing while paused, and
    // lead from 1.5 to 2 once the animator follows real time.
    step(15);
    EXPECT_NEAR(animator.state().time, 1.5, 1e-4);
    animator.setRealTime(true);
    step(15);
    EXPECT_NEAR(animator.state().time, 2, 1e-4);
}

// In each case the first step enters A, and the second takes a transition if its conditions hold
// by then. Where Go=1 opens two ways at once, the one from any state wins over A's own.
TEST_F(AnimatorTest, Transitions) {
    struct Case {
        const char* what;
        const char* ways;  // inside the controller; its states are A, B and C
        const char* set;   // parameter set to 1 after the first step
        const char* expected;
    } cases[] = {
        {"on a condition", R"(<state name="A"><to state="B" when="Go=1"/></state>)", "Go", "exit A, enter B"},
        {"not without it", R"(<state name="A"><to state="B" when="Go>1"/></state>)", "Go", "frame A"},
        {"on all conditions", R"(<state name="A"><to state="B" when="Go=1, Flag"/></state>)", "Go",
         "frame A"},
        {"on an unset flag", R"(<state name="A"><to state="B" when="!Flag"/></state>)", "Go",
         "exit A, enter B"},
        {"from any state first",
         R"(<state name="A"><to state="B" when="Go=1"/></state><to state="C" when="Go=1"/>)", "Go",
         "exit A, enter C"},
        {"never into the playing state", R"(<to state="A" when="Go=1"/>)", "Go", "frame A"},
        {"by a named value", R"(<names parameter="Go" Run="1"/><state name="C" when="Go=Run"/>)", "Go",
         "exit A, enter C"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        // The states come from a base text, as in content: the same names add to them.
        Animator& animator = make(fmt::format(R"(int="Go" flag="Flag">
            <state name="A"><Recorder/></state><state name="B"><Recorder/></state>
            <state name="C"><Recorder/></state>{})",
                                              c.ways));
        step();
        animator.set(c.set, 1);
        EXPECT_EQ(step(), c.expected);
        // The figure must not run on into the next case, and the disable and exit calls of its end
        // are thrown away.
        animator.object().destroy();
        taken();
    }
}

TEST_F(AnimatorTest, TriggersAreUsedUp) {
    Animator& animator = make(R"(trigger="Hit">
        <state name="A"><Recorder/></state><state name="B"><Recorder/><to state="A" after="0.01"/></state>
        <to state="B" when="Hit"/>)");
    step();
    animator.set("Hit", 1);
    EXPECT_EQ(step(), "exit A, enter B");
    // Were Hit still set, the transition from any state would lead back to B as soon as A plays.
    // Instead A gets its frame.
    EXPECT_EQ(step(3), "frame B, exit B, enter A, frame A");
}

// A behaviour that decides at the clip's end is asked before the transition leaves.
TEST_F(AnimatorTest, ExitTimeIsStrictlyPast) {
    Animator& animator = make(R"(>
        <state name="A" length="0.1"><Recorder/><to state="B" after="1"/></state>
        <state name="B"><Recorder/></state><state name="C"><Recorder/></state>)");
    // The clip lasts six steps. At the first step past its end both ways are open, and this play
    // into C has to beat the transition to B.
    Recorder::during["frame A"] = [](Animator& a) {
        if (a.state().time > 1) a.play("C");
    };
    step(10);
    EXPECT_TRUE(animator.state().is("C"));
}

class OverlapTest : public AnimatorTest {
protected:
    void SetUp() override {
        AnimatorTest::SetUp();
        animator = &make(R"(int="Go">
            <state name="A"><Recorder/><to state="B" when="Go=1" overlap="0.05"/></state>
            <state name="B"><Recorder/><to state="C"/></state>
            <state name="C"><Recorder/></state>
            <to state="A" when="Go=2"/><to state="B" when="Go=2"/><to state="C" when="Go=3"/>)");
        step();
        animator->set("Go", 1);
        // The overlap of 0.05 seconds is three steps long. B is entered while A plays on, so there
        // is no exit A yet.
        EXPECT_EQ(step(), "enter B, frame A");
    }
    Animator* animator = nullptr;
};

TEST_F(OverlapTest, PlaysBothAndReportsTheOldState) {
    EXPECT_EQ(step(2), "frame A, frame B, frame A, frame B");
    // Until the overlap ends, state() means the state that is being left.
    EXPECT_TRUE(animator->state().is("A"));
    // The third step ends the overlap. B has played along, so its time is already past 0, and its
    // own transition to C, open from the start, is taken only in the step after.
    EXPECT_EQ(step(), "frame A, frame B, exit A");
    EXPECT_TRUE(animator->state().is("B"));
    EXPECT_GT(animator->state().time, 0);
    EXPECT_EQ(step(), "exit B, enter C");
}

TEST_F(OverlapTest, IsEndedByPlaysAndTransitionsFromAnyState) {
    animator->set("Go", 2);  // into one of its two states: no
    EXPECT_EQ(step(), "frame A, frame B");
    animator->set("Go", 3);
    // A transition from any state into a third one cuts the overlap short and leaves both states,
    // the older one first.
    EXPECT_EQ(step(), "exit A, exit B, enter C");
    EXPECT_EQ(step(), "frame C");
}

TEST_F(OverlapTest, DeactivationLeavesBoth) {
    animator->object().setActive(false);
    EXPECT_EQ(taken(), "disable, exit A, exit B");
}

TEST_F(AnimatorTest, SwitchedOffItStandsStillAndKeepsWhatIsAsked) {
    Animator& animator = make(three);
    step(2);
    animator.setEnabled(false);
    // Both the request and the parameter outlast the time switched off, and the first step
    // afterwards acts on the request.
    animator.play("B");
    animator.set("Go", 7);
    float time = animator.state().time;
    EXPECT_EQ(step(3), "");
    EXPECT_EQ(animator.state().time, time);
    animator.setEnabled(true);
    EXPECT_EQ(step(), "exit A, enter B");
    EXPECT_EQ(animator.get("Go"), 7);
}

TEST_F(AnimatorTest, DeactivationLeavesTheStateOnceAndResets) {
    Animator& animator = make(three);
    step();
    animator.set("Go", 7);
    animator.setSpeed(3);
    animator.play("B");
    // This drops the request for B as well, so the next life begins in A. The parameters return to
    // their starting values and the speed to 1.
    animator.object().setActive(false);
    EXPECT_EQ(taken(), "disable, exit A");
    EXPECT_EQ(animator.get("Go"), 0);
    EXPECT_EQ(animator.speed(), 1);

    animator.setSpeed(2);  // counts for the next life
    animator.object().setActive(true);
    EXPECT_EQ(step(), "enter A");
    EXPECT_EQ(animator.speed(), 2);
}

TEST_F(AnimatorTest, DeactivatedByItsOwnBehaviour) {
    Animator& animator = make(three);
    step();
    Recorder::during["frame A"] = [](Animator& a) {
        // The exit and the reset happen right here, inside the frame call. The play below comes
        // after the reset and so belongs to the next life, which begins in C.
        a.object().setActive(false);
        a.play("C");  // the rest of the call runs on, and what it asks for counts
        note("end of frame A");
    };
    EXPECT_EQ(step(), "frame A, disable, exit A, end of frame A");
    animator.object().setActive(true);
    EXPECT_EQ(step(), "enter C");
}

TEST_F(AnimatorTest, SwapFromInsideACall) {
    Animator& animator = make(three);
    const AnimatorController& other = controller(R"(int="Go, New=4">
        <state name="X"><Recorder/></state><state name="Y"><Recorder/></state>)");
    animator.set("Go", 7);
    step();
    Recorder::during["frame A"] = [&](Animator& a) {
        a.play("Y");
        a.setController(&other);
        note("end of frame A");
    };
    EXPECT_EQ(step(), "frame A, end of frame A, exit A");  // the call finishes first
    // Go is carried over to the new controller by its name, while New, which the old one lacks,
    // gets its starting value.
    EXPECT_EQ(animator.get("Go"), 7);
    EXPECT_EQ(animator.get("New"), 4);
    EXPECT_EQ(step(), "enter X");  // a play from before the swap is dropped

    // Outside a call the swap happens at once, so exit X is noted without a step. The play comes
    // after the swap and therefore counts.
    animator.setController(&controller(three));
    animator.play("B");
    EXPECT_EQ(taken(), "exit X");
    EXPECT_EQ(step(), "enter B");
}

TEST_F(AnimatorTest, BehavioursBelongToOneStateAndKeepTheirFields) {
    Animator& animator = make(R"(>
        <state name="A"><VisitCounter visits="10" limit="3"/></state>
        <state name="B"><VisitCounter/></state>)");
    step();
    animator.play("B");
    step();
    // B has a counter of its own: one visit, and the default limit 0.
    EXPECT_EQ(step(), "B 1/0");
    animator.object().setActive(false);
    animator.object().setActive(true);
    step();
    taken();
    // A's counter starts at 10, is 11 after the first entry and 12 after the second. The behaviour
    // and its fields live on through the deactivation.
    EXPECT_EQ(step(), "A 12/3");
}

TEST_F(AnimatorTest, StepOnDemand) {
    Animator& animator = make(three);
    step();
    animator.play("B");
    // Carries out the request without advancing the time or running the other animators.
    animator.stepNow();
    EXPECT_EQ(taken(), "exit A, enter B");
    // From inside its own call it waits for that call's end.
    Recorder::during["frame B"] = [](Animator& a) {
        a.play("C");
        a.stepNow();
        note("end of frame B");
    };
    EXPECT_EQ(step(), "frame B, end of frame B, exit B, enter C");
}

TEST_F(AnimatorTest, EventsCallOperations) {
    make(R"x(>
        <state name="A" length="0.1" loop="true"><event at="0" call="Bell.ring(1)"/></state>
        <state name="B" length="0.1"><event at="0.1" call="ring(2)"/><event at="0.05" call="ring(x)"/></state>)x");
    // The clip loops every six steps, so eleven steps hold its start and one restart, and the
    // event at 0 rings twice.
    EXPECT_EQ(step(1 + 10), "ring 1, ring 1");
    World::find<Animator>()->play("B");
    // The event at 0.1 lies exactly on the clip's end and still has to ring. The one at 0.05 can't
    // turn x into a number, so it logs a line with the object's and the operation's name instead.
    EXPECT_EQ(step(30), "ring 2");  // once: a held clip stands at its end
    EXPECT_THAT(lines_, testing::ElementsAre(testing::HasSubstr("figure: ring: ")));
}

TEST_F(AnimatorTest, CallsMayChangeWhoRuns) {
    Animator& first = make(three);
    Animator& second = make(three);
    Animator& third = make(three);
    step();
    // Changes the set of animators while Animators::run is going through it: one is destroyed, one
    // deactivated, one added, and then the caller ends itself and throws.
    Recorder::during["frame A"] = [&](Animator& a) {
        if (&a != &first) return;
        second.object().destroy();
        third.object().setActive(false);
        make(three);
        a.object().destroy();
        throw std::runtime_error("lost");
    };
    // The three pairs come from the second, the third and the first figure, in that order. The
    // second and third get no frame any more, the new one is not entered yet, and the exception
    // ends up in the log without stopping the run.
    EXPECT_EQ(step(), "frame A, disable, exit A, disable, exit A, disable, exit A");
    EXPECT_THAT(lines_, testing::ElementsAre(testing::HasSubstr("Recorder.frame: lost")));
    World::bury();
    // The third is still inactive, so the figure made inside the call is the one that runs.
    EXPECT_EQ(step(), "enter A");
}

TEST_F(AnimatorTest, PosesMovePartsAndPutThemBack) {
    Object& root = World::create("root");
    Object& arm = World::create("Arm", root);
    arm.setLocalPosition({0, 1, 0});
    Object& sword = World::create("Sword", arm);
    Animator& animator = root.add<Animator>();
    // With blend 0 a new state's pose holds in full from its first step, which lets the test
    // compare positions right after a play.
    animator.setController(&controller(R"(float="Speed" blend="0">
        <state name="Stand"/>
        <state name="Strike" length="1">
          <pose Arm="-90"/><pose at="0.2" ease="Linear" Arm="90, move 0 1 0" Arm.Sword="off"/><pose ease="Linear" Arm="0"/>
        </state>
        <state name="Move" mix="Speed" clips="Low 0, High 2"/>
        <state name="Return"><pose like="High" Sword="off"/></state>
        <clip name="Low" length="1"><pose Arm="move 0 0 0"/></clip>
        <clip name="High" length="2"><pose Arm="move 0 4 0"/></clip>)"));
    step();
    animator.play("Strike");
    // Six steps after the entry are 0.1 seconds, midway from -90 at 0 to 90 at 0.2. The sword has
    // no value in between and stays on until the second pose is reached.
    step(1 + 6);
    EXPECT_NEAR(arm.localAngles().x, 0, 1e-3);  // halfway between the first two poses
    EXPECT_TRUE(sword.active());
    step(6);
    EXPECT_NEAR(arm.localAngles().x, 90, 0.1);
    // A move adds to the place where the part rests: 1 and 1 make 2.
    EXPECT_EQ(arm.localPosition(), vec3(0, 2, 0));
    EXPECT_FALSE(sword.active());
    animator.play("Stand");
    // Stand has no pose, so the parts Strike had changed go back to how they were.
    step();
    EXPECT_EQ(arm.localPosition(), vec3(0, 1, 0));
    EXPECT_TRUE(sword.active());

    // Speed 1 lies midway between Low at 0 and High at 2. The moves mix to 2, on top of the
    // resting 1, and the lengths 1 and 2 mix to 1.5.
    animator.set("Speed", 1);
    animator.play("Move");
    step();
    EXPECT_EQ(arm.localPosition(), vec3(0, 3, 0));
    EXPECT_EQ(animator.state().length, 1.5f);

    animator.play("Return");
    step();
    // The pose takes over High's move of 4, on top of the resting 1, and adds its own value for
    // the sword.
    EXPECT_EQ(arm.localPosition(), vec3(0, 5, 0));
    EXPECT_FALSE(sword.active());
}

}  // namespace
