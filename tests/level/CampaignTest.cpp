#include "../GameRun.h"
#include "data/StageProgress.h"
#include "playtest/Visit.h"

// All levels and boss stages, from start to end, by keys: each with another team, whose player presses
// anything at any moment. `./playtest --wild` plays them again and again; how hard they are it tells, too.
class Campaign : public GameRun, public testing::WithParamInterface<Visit> {};

TEST_P(Campaign, every_level_ends) {
    const Visit::Result result = GetParam().play();
    EXPECT_TRUE(result.isWon) << GetParam().name() << ": up to " << result.place << ", " << result.seconds
                              << " s";
}

static std::vector<Visit> allLevels() {
    constexpr int levels = StageProgress::levelsPerChapter * StageProgress::chapters;
    Visit visit;
    visit.kind = Playtester::Kind::Wild;
    visit.isImmortal = true;
    std::vector<Visit> all;
    for (visit.index = 0; visit.index < levels; ++visit.index)
        all.push_back(visit);
    visit.mode = BossDungeon;
    for (visit.index = 0; visit.index < StageProgress::chapters; ++visit.index)
        all.push_back(visit);
    return all;
}

// "3_2", "boss_3"
static std::string nameOf(const testing::TestParamInfo<Visit>& test) {
    std::string name = test.param.name();
    std::ranges::replace_if(
        name, [](char letter) { return !std::isalnum(letter); }, '_');
    return name;
}

INSTANTIATE_TEST_SUITE_P(Levels, Campaign, testing::ValuesIn(allLevels()), nameOf);
