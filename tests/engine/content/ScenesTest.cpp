/*
 * Loads scenes defined as templates and checks when they replace one another and what their
 * objects are told. step() plays the end of a frame, and stepsUntilDone() repeats it until a load
 * reports that it is done. SceneWitness components write their calls into one static list, which
 * the test clears between its two halves.
 */
#include "engine/content/Scenes.h"

#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/core/World.h"

using namespace engine;

namespace {

struct SceneWitness : Component {
    static inline std::vector<std::string> calls;
    // A scene's objects find one another from their first call on.
    void wake() override { note("wake", World::find("second") ? "with second" : "alone"); }
    void firstFrame() override { note("firstFrame"); }
    void destroyed() override { note("destroyed"); }
    void note(const char* call, const char* more = "") {
        calls.push_back(fmt::format("{} {} {}", object().name(), call, more));
    }
};
COMPONENT(SceneWitness, Component)

void step() {
    // First frames come before the change, so objects of a new scene get theirs in a later step
    // than the one that made them.
    World::runFirstFrames();
    World::bury();
    Scenes::change();
}
int stepsUntilDone(const SceneLoad& load) {
    int steps = 0;
    // The limit turns a load that never ends into a failed expectation instead of a hang.
    for (; !load.done() && steps < 100; ++steps)
        step();
    return steps;
}

}  // namespace

TEST(Scenes, ChangeAtTheEndOfAFrame) {
    SceneWitness::calls.clear();
    Template::define("Scenes/One", R"(<scene>
        <object name="first"><SceneWitness/></object>
        <object name="second"><object name="kept" keep="true"><SceneWitness/></object></object>
        <object name="hidden" active="false"><SceneWitness/></object>
    </scene>)");
    Template::define("Scenes/Two", "<scene><object name='other'/></scene>");

    SceneLoad load = Scenes::load("One");
    EXPECT_FALSE(load.done());
    stepsUntilDone(load);
    EXPECT_EQ(load.progress(), 1);
    // Both wake before either gets its first frame. The hidden object is inactive and gets neither
    // call.
    EXPECT_THAT(SceneWitness::calls, testing::ElementsAre("first wake with second", "kept wake with second",
                                                          "first firstFrame ", "kept firstFrame "));

    SceneWitness::calls.clear();
    // The loads take turns. The first one fails and leaves One standing, and Two has not replaced
    // it by then.
    SceneLoad missing = Scenes::load("None"), next = Scenes::load("Two");
    stepsUntilDone(missing);
    EXPECT_TRUE(missing.failed());
    EXPECT_EQ(Scenes::current(), "One");
    EXPECT_TRUE(World::find("first"));

    stepsUntilDone(next);
    EXPECT_FALSE(next.failed());
    EXPECT_EQ(Scenes::current(), "Two");
    EXPECT_FALSE(World::find("first"));
    EXPECT_TRUE(World::find("kept"));
    EXPECT_TRUE(World::find("other"));
    // The kept object outlives its scene although its parent belonged to it, and the hidden one,
    // which never woke, is not told of its end.
    EXPECT_THAT(SceneWitness::calls, testing::ElementsAre("first destroyed "));
    Scenes::reset();
    World::reset();
}
