/*
 * Writes controller XML into a temporary Controllers folder, lets AnimatorController::find read it
 * through the resource root, and checks the built controller and the log lines. One test covers a
 * controller that changes its base, the other a text full of faults. The fixture swaps the root
 * and listens to the log in SetUp and takes both back in TearDown.
 */
#include "engine/animation/AnimatorController.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include "engine/content/Resources.h"
#include "engine/core/Log.h"

using namespace engine;

namespace {

class AnimatorControllerTest : public testing::Test {
protected:
    void SetUp() override {
        std::filesystem::create_directories(folder_ / "Controllers");
        Resources::setRoot(folder_);
        Log::written().add(log_);
    }
    void TearDown() override {
        Log::written().remove(log_);
        Resources::setRoot(before_);
        std::filesystem::remove_all(folder_);
    }
    // The stream is a temporary that closes at the end of the statement, so the whole text is on
    // disk before find reads it.
    void write(const char* name, const char* text) {
        std::ofstream(folder_ / "Controllers" / (std::string(name) + ".xml")) << text;
    }
    std::vector<std::string> lines_;

private:
    // Members are set up before SetUp runs, so this still holds the old root.
    std::filesystem::path before_ = Resources::root();
    // The process number keeps test processes that run at once out of each other's folder.
    std::filesystem::path folder_ =
        std::filesystem::path(testing::TempDir()) / fmt::format("controllers-{}", getpid());
    Action<Log::Level, const std::string&> log_{
        [this](Log::Level, const std::string& line) { lines_.push_back(line); }};
};

TEST_F(AnimatorControllerTest, BuildsOnBasesAndWritesRowsOut) {
    write("TestFighter", R"(<controller int="StateI, HurtI">
        <state name="Stand"/>
        <state name="Hurt{1..3}" length="0.4" when="StateI=17, HurtI={0..2}"><to state="Stand" after="1"/></state>
    </controller>)");
    write("TestHero", R"(<controller base="TestFighter" int="StateI=-1">
        <state name="Hurt2" length="0.9"/>
        <state name="Win"/>
    </controller>)");
    const AnimatorController* hero = AnimatorController::find("TestHero");
    ASSERT_NE(hero, nullptr);
    std::string states;
    for (const auto& state : hero->states())
        states += fmt::format("{} {:.1f} {}; ", state.name, state.length, state.transitions.size());
    // The hero's Hurt2 changes just the length and keeps its inherited place and transition, while
    // Win is new and comes last.
    EXPECT_EQ(states, "Stand 0.0 0; Hurt1 0.4 1; Hurt2 0.9 1; Hurt3 0.4 1; Win 0.0 0; ");
    EXPECT_EQ(hero->parameters()[0].start, -1);
    // Each Hurt row's "when" makes one transition from any state. The ranges run together, so the
    // second row, Hurt2, asks for HurtI=1.
    ASSERT_EQ(hero->fromAnyState().size(), 3u);
    EXPECT_EQ(hero->fromAnyState()[1].conditions[1].value, 1);
    EXPECT_THAT(lines_, testing::IsEmpty());
}

TEST_F(AnimatorControllerTest, NamesThePlaceOfEachFault) {
    write("TestFaults", R"(<controller base="TestFaults">
        <state name="A"><Nobody/></state>
        <state name="B" clip="None"><to state="C"/></state>
        <to state="A" when="Speed=1"/>
        <clip name="X" length="0"/>
        <sate/>
    </controller>)");
    AnimatorController::find("TestFaults");
    using testing::HasSubstr;
    EXPECT_THAT(lines_, testing::UnorderedElementsAre(HasSubstr("xml:1: its base TestFaults"),
                                                      HasSubstr("xml:2: there is no state behaviour Nobody"),
                                                      HasSubstr("xml:3: there is no clip None"),
                                                      HasSubstr("xml:3: there is no state C"),
                                                      HasSubstr("xml:4: there is no parameter Speed"),
                                                      HasSubstr("xml:5: a clip's length"),
                                                      HasSubstr("xml:6: a controller has no <sate>")));
}

}  // namespace
