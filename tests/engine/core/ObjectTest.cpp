/*
 * Checks the life of objects and components: the order of their callbacks, what destruction does
 * while callbacks still run, when references turn to none, how routines wait, and how placement
 * survives a new parent. Most tests build objects with a recording component, whose calls all land
 * in one shared list. A test acts, reads and empties that list, and compares it, so each check
 * covers only what happened since the last one. Hooks let a test act from inside a callback.
 * Frames are mostly driven by hand, with the world reset after each test.
 */
#include "engine/core/Object.h"

#include <gmock/gmock.h>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/Frame.h"

using namespace engine;

namespace {

// One list for all objects, so that the order between parent and child can be checked too. It
// outlives a test, hence the clearing in SetUp.
std::vector<std::string> calls;

// Writes down the calls it gets, and does what the test asks for inside them.
class Witness : public Component {
public:
    // May stay empty: the calls are then only written down.
    std::function<void(std::string_view call)> during;
    int strength = 0;
    FIELDS(strength)

    void wake() override { note("wake"); }
    void enable() override { note("enable"); }
    void firstFrame() override { note("firstFrame"); }
    void frame() override { note("frame"); }
    void disable() override { note("disable"); }
    void hidden() override { note("hidden"); }
    void destroyed() override { note("destroyed"); }

private:
    // The entry goes in before the hook runs, so calls set off by the hook are listed behind the
    // one that caused them, and a hook that throws still leaves its entry.
    void note(const char* call) {
        calls.push_back(object().name() + "." + call);
        if (during) during(call);
    }
};

// Counts its living instances, so that a test can tell memory that was really freed from a
// component that is merely marked as destroyed.
struct Caller : Component {
    static inline int alive = 0;
    Event<> pressed;
    FIELDS(pressed)
    Caller() { ++alive; }
    ~Caller() override { --alive; }
    void answer() {}
};
COMPONENT(Caller, Component)

class ObjectTest : public testing::Test {
protected:
    void SetUp() override { calls.clear(); }
    void TearDown() override { World::reset(); }

    // The order matters: first frames run before frames, so a new component gets both in one pass.
    // Burying comes last, because what a callback or routine destroys must stay in memory until
    // the frame is over.
    static void frame() {
        Time::advance();
        World::runFirstFrames();
        World::runFrames();
        Routines::run();
        World::bury();
    }
    // Empties the list as it hands it out. Called for its own sake, it drops the entries of the
    // setup.
    static std::vector<std::string> taken() { return std::exchange(calls, {}); }
    // A parent with one child, each with a witness, built but not active yet.
    Object& family() {
        // The child is switched on, yet gets no calls as long as its parent is inactive.
        // Activating the parent is then enough to start both.
        Object& parent = World::createInactive("parent");
        parent.add<Witness>();
        Object& child = World::createInactive("child", parent);
        child.add<Witness>();
        child.setActive(true);
        return parent;
    }
    // The object must have a Witness, since the result is dereferenced unchecked here.
    static Witness& witness(const Object& object) { return *object.get<Witness>(); }
};

using Calls = std::vector<std::string>;

TEST_F(ObjectTest, WakesAndEnablesParentsFirstInsideTheCall) {
    Object& parent = family();
    EXPECT_EQ(taken(), Calls());
    parent.setActive(true);
    EXPECT_EQ(taken(), (Calls{"parent.wake", "parent.enable", "child.wake", "child.enable"}));
    frame();
    // Every first frame comes before any frame call, rather than each object getting its two calls
    // in a row.
    EXPECT_EQ(taken(), (Calls{"parent.firstFrame", "child.firstFrame", "parent.frame", "child.frame"}));
    parent.setActive(false);
    EXPECT_EQ(taken(), (Calls{"parent.disable", "parent.hidden", "child.disable", "child.hidden"}));
    parent.setActive(true);
    frame();
    // Neither wake nor firstFrame comes a second time: they belong to the first activation only.
    EXPECT_EQ(taken(), (Calls{"parent.enable", "child.enable", "parent.frame", "child.frame"}));
}

TEST_F(ObjectTest, SwitchedOnDuringFrameCallsWaitsForTheNextFrame) {
    Object& parent = family();
    parent.setActive(true);
    Object& sleeper = World::createInactive("sleeper");
    sleeper.add<Witness>();
    sleeper.setActive(true);
    // Uses up the sleeper's firstFrame, so that the later lists show frame calls alone.
    frame();
    sleeper.setActive(false);
    taken();
    witness(parent).during = [&](std::string_view call) {
        if (call == "frame") sleeper.setActive(true);
    };
    frame();
    // Enabling happens at once, in the middle of the parent's frame call, but the sleeper's own
    // frame call waits until the next pass.
    EXPECT_EQ(taken(), (Calls{"parent.frame", "sleeper.enable", "child.frame"}));
    frame();
    EXPECT_EQ(taken(), (Calls{"parent.frame", "child.frame", "sleeper.frame"}));
}

TEST_F(ObjectTest, WhatCameInAFrameIsReadyBeforeItIsDrawn) {
    Object& opener = World::create("opener");
    opener.add<Witness>().during = [](std::string_view call) {
        if (call == "frame") World::create("guest").add<Witness>();
    };
    // Runs the engine's own step, not the helper above. The opener's calls are in the list too, so
    // only the guest's two are asked for.
    Frame::step();
    EXPECT_THAT(taken(), testing::IsSupersetOf({"guest.enable", "guest.firstFrame"}));
}

TEST_F(ObjectTest, ChildCarriedAwayInDisableLivesOn) {
    Object& parent = family();
    parent.setActive(true);
    Ref<Object> child = parent.child("child");
    taken();
    witness(parent).during = [&](std::string_view call) {
        // Makes the child a root while its parent is being taken down. It must then get no disable
        // call and stay active.
        if (call == "disable") child->setParent({});
    };
    parent.destroy();
    EXPECT_EQ(taken(), (Calls{"parent.disable", "parent.hidden", "parent.destroyed"}));
    frame();
    EXPECT_TRUE(child && child->activeInWorld());
}

TEST_F(ObjectTest, WhatItsDisableCallSwitchesOnAgainStaysWhole) {
    Object& object = World::create("object");
    Witness& first = object.add<Witness>();
    Witness& second = object.add<Witness>();
    // Switches the object on while it is still being switched off, with a second component on it.
    // Neither may be left stopped.
    first.during = [&](std::string_view call) {
        if (call == "disable") object.setActive(true);
    };
    object.setActive(false);
    EXPECT_TRUE(first.running() && second.running());
}

TEST_F(ObjectTest, WhatIsDestroyedDoesNotComeBackInItsDisableCall) {
    Object& pool = World::create("pool");
    Object& object = World::create("object");
    Witness& part = object.add<Witness>();
    part.during = [&](std::string_view call) {
        // Tries three ways back to life from inside the disable call: toggling the component,
        // toggling the object, and moving under a living parent. None may add a call or stop the
        // destruction.
        if (call != "disable") return;
        part.setEnabled(false);
        part.setEnabled(true);
        object.setActive(false);
        object.setActive(true);
        object.setParent(pool);
    };
    taken();
    object.destroy();
    EXPECT_EQ(taken(), (Calls{"object.disable", "object.hidden", "object.destroyed"}));
    frame();
    frame();  // the sanitizer would tell of a call to freed memory

    Witness& alone = World::create("other").add<Witness>();
    alone.during = [&](std::string_view call) {
        if (call != "disable") return;
        alone.setEnabled(false);
        alone.setEnabled(true);
    };
    taken();
    Object::destroyComponent(alone);
    // No hidden call here: the component goes, but its object stays active.
    EXPECT_EQ(taken(), (Calls{"other.disable", "other.destroyed"}));
    frame();
    frame();
}

TEST_F(ObjectTest, DestroyedInItsOwnCallbackRunsOnAndReadsAsNone) {
    Object& parent = family();
    parent.setActive(true);
    Ref<Object> kept = parent;
    Ref<Witness> component = parent.get<Witness>();
    bool ranOn = false, referenceHeld = false;
    component->during = [&](std::string_view call) {
        // While disable runs, references and lookup by name still find the object. They turn to
        // none only once destroy() has returned.
        if (call == "disable") referenceHeld = bool(kept) && World::find("parent") == kept;
        if (call != "frame") return;
        parent.destroy();
        // A second destroy must do nothing.
        parent.destroy();
        // The plain reference still reads the name, since the memory stays until the frame's
        // burial, though every Ref already reads as none.
        ranOn = !kept && !component && !World::find("parent") && parent.name() == "parent";
        component->strength = 3;  // harmless until the frame ends
    };
    frame();
    EXPECT_TRUE(referenceHeld);
    EXPECT_TRUE(ranOn);
    // Access through an empty Ref throws instead of touching freed memory.
    EXPECT_THROW(component->strength = 1, NoneError);
}

TEST_F(ObjectTest, AComponentMayDestroyItselfInItsLastCalls) {
    Object& object = World::create("object");
    Witness& part = object.add<Witness>();
    taken();
    // The hook answers every call, so destruction is asked for again in both disable and
    // destroyed. Each may still be listed only once.
    part.during = [&](std::string_view) { Object::destroyComponent(part); };
    Object::destroyComponent(part);
    EXPECT_EQ(taken(), (Calls{"object.disable", "object.destroyed"}));
    frame();  // frees it once; the sanitizer would tell
    EXPECT_FALSE(object.get<Witness>());
}

TEST_F(ObjectTest, AnActionRunsAfterItsObjectIsGone) {
    Object& parent = family();
    parent.setActive(true);
    int ran = 0;
    Witness& self = witness(parent);
    // The action names the component as its owner and keeps its memory, so the call two frames
    // after the destruction still works: strength goes from 0 to 1, and 1 is added to ran.
    Action<> retry(&self, [&self, &ran] { ran += ++self.strength; });
    parent.destroy();
    frame();
    frame();
    retry();
    EXPECT_EQ(ran, 1);
    retry = {};
    frame();  // now the memory goes; the sanitizer would tell
}

TEST_F(ObjectTest, WhoListensToItsOwnPartsIsFreedWithThem) {
    // Must come before the count is read, so that the sample is part of both numbers.
    typeOf<Caller>().sample();  // lives on
    int before = Caller::alive;
    Object& panel = World::create("panel");
    auto& self = panel.add<Caller>();
    // The button below the panel holds an action owned by the panel's component, so a part points
    // back at its parent. That must not keep either alive: the count rises by two and has to fall
    // back.
    World::create("button", panel).add<Caller>().pressed.add(Action<>(&self, &Caller::answer));
    panel.destroy();
    frame();
    EXPECT_EQ(Caller::alive, before);
}

TEST_F(ObjectTest, AFaultInACallbackIsLoggedAndTheFrameGoesOn) {
    Object& parent = family();
    parent.setActive(true);
    frame();
    taken();
    std::string logged;
    Action<Log::Level, const std::string&> listener(
        [&](Log::Level, const std::string& line) { logged = line; });
    Log::written().add(listener);
    // Dereferencing an empty Ref throws out of the frame call. The child's frame call must still
    // follow.
    witness(parent).during = [](std::string_view) { Ref<Object>()->setActive(true); };
    frame();
    // The listener writes to a local string, so it has to be taken off before the test ends.
    Log::written().remove(listener);
    EXPECT_EQ(taken(), (Calls{"parent.frame", "child.frame"}));
    EXPECT_THAT(logged, testing::HasSubstr("parent"));
    EXPECT_THAT(logged, testing::HasSubstr("Witness.frame"));
}

TEST_F(ObjectTest, KeptObjectsOutliveTheirScene) {
    Object& parent = family();
    parent.setActive(true);
    Ref<Object> child = parent.child("child");
    // Only the child is kept. It survives the loss of its parent without a disable call.
    child->keepAcrossScenes();
    taken();
    World::clearScene();
    frame();
    EXPECT_FALSE(World::find("parent"));
    EXPECT_EQ(World::find("child"), child);
    EXPECT_EQ(taken(), (Calls{"parent.disable", "parent.hidden", "parent.destroyed", "child.firstFrame",
                              "child.frame"}));
}

TEST_F(ObjectTest, NothingIsCarriedOutOfASceneThatEnds) {
    Object& parent = family();
    parent.setActive(true);
    Ref<Object> child = parent.child("child");
    // The same move that saves the child from destroy() must fail when the whole scene ends, and
    // without waiting for a frame.
    witness(parent).during = [=](std::string_view call) {
        if (call == "disable") child->setParent({});
    };
    World::clearScene();
    EXPECT_FALSE(child);
}

TEST_F(ObjectTest, PoolInstancesWakeWithoutBeingEnabled) {
    Object& parent = family();
    // Wakes the still inactive family ahead of time, so the later activation brings only the
    // enable calls.
    World::wakeOnly(parent);
    EXPECT_EQ(taken(), (Calls{"parent.wake", "child.wake"}));
    parent.setActive(true);
    EXPECT_EQ(taken(), (Calls{"parent.enable", "child.enable"}));
}

TEST_F(ObjectTest, ARoutineThatClosesItsOwnHostFinishesItsStretch) {
    Object& parent = family();
    parent.setActive(true);
    std::vector<int> steps;
    auto routine = [&]() -> Routine {
        steps.push_back(1);
        co_await nextFrame();
        steps.push_back(2);
        parent.destroy();
        steps.push_back(3);
        co_await nextFrame();
        steps.push_back(4);
    };
    RoutineHandle handle = witness(parent).start(routine);
    // The routine runs up to its first wait inside start().
    EXPECT_EQ(steps, std::vector{1});
    for (int i = 0; i < 3; ++i)
        frame();
    // Step 3 follows the destruction because a stretch runs on to its next wait. Step 4 never
    // comes, as the host is gone by then.
    EXPECT_EQ(steps, (std::vector{1, 2, 3}));
    EXPECT_TRUE(handle.done());
}

TEST_F(ObjectTest, RoutineWaits) {
    Object& host = World::create("host");
    Witness& component = host.add<Witness>();
    struct Case {
        const char* name;
        std::function<Wait()> wait;
        bool pausedGame;
        int frames;
    };
    // Each number is how many frames pass before the routine is done. A wait of no game seconds
    // still takes one frame, one of no real seconds takes none, and a full second takes 60. An
    // empty handle counts as finished.
    for (const Case& c : std::vector<Case>{
             {"frame", nextFrame, false, 1},
             {"no game seconds", [] { return gameSeconds(0); }, false, 1},
             {"no real seconds", [] { return realSeconds(0); }, false, 0},
             {"a real second in a pause", [] { return realSeconds(1); }, true, 60},
             {"a game second", [] { return gameSeconds(1); }, false, 60},
             {"something finished", [] { return RoutineHandle().operator co_await(); }, false, 0}}) {
        Time::reset();
        Time::setPaused(c.pausedGame);
        RoutineHandle handle = component.start([&]() -> Routine { co_await c.wait(); });
        int frames = 0;
        // The limit keeps a wait that never ends from hanging the test.
        for (; !handle.done() && frames < 100; ++frames)
            frame();
        EXPECT_EQ(frames, c.frames) << c.name;
    }
}

TEST_F(ObjectTest, ReparentingKeepsTheWorldPlacement) {
    Object& a = World::create("a");
    a.setPosition({1, 2, 3});
    a.setAngles({0, 90, 0});
    // A negative scale mirrors the parent, so the conversion has to undo a mirroring as well as a
    // turn and a shift.
    a.setLocalScale({-2, 2, 2});
    Object& b = World::create("b");
    b.setPosition({4, 5, 6});
    b.setParent(a);
    EXPECT_LT(glm::length(b.position() - vec3(4, 5, 6)), 1e-5f);
    // Keeps the local numbers instead of the place: height 5 under a parent at 2 with scale 2 was
    // stored as (5 - 2) / 2 = 1.5, and that is now the world height.
    b.setParent({}, Keep::Local);
    EXPECT_GT(glm::length(b.position() - vec3(4, 5, 6)), 0.1f);
}

TEST_F(ObjectTest, FacingAlongTheLevelIsExact) {
    Object& object = World::create("hero");
    // The directions are not of length one, and the results are compared exactly, without
    // tolerance.
    object.setRotation(lookRotation({0, 0, 5}));
    EXPECT_EQ(object.angles(), vec3(0));
    EXPECT_EQ(object.forward().z, 1);
    object.setRotation(lookRotation({0, 0, -0.1f}));
    EXPECT_EQ(object.forward().z, -1);
    // A camera at +x that looks back at the level has +z on its right.
    object.setRotation(lookRotation({-1, 0, 0}));
    EXPECT_NEAR(object.right().z, 1, 1e-6);
}

}  // namespace
