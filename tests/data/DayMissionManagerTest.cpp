/*
 * Checks the daily missions: how progress is counted and capped, how the list is ordered, and what
 * a new day resets. The fixture swaps the game's missions for three small ones, and the tests feed
 * them through SetMission and read the list back. The last test works on the game's own content
 * instead. SetMission may reorder the list, so an index is only good until the next call.
 */
#include "PlayerFixture.h"

using testing::ElementsAre;

namespace {

// The targets are 3, 1000 and 1. The list is replaced after start(), so a test that started the
// game again would lose it.
class DayMissionManagerTest : public PlayerFixture {
protected:
    DayMissionManagerTest() {
        missions->listMissions = {{MissionEnum::ProptyUp, "", 3, {}},
                                  {MissionEnum::CostCoin, "", 1000, {}},
                                  {MissionEnum::HardLevel, "", 1, {}}};
        missions->curActiveConfigs = {{1, {}, 20}};
    }
    // Initialized after the base constructor has run start(), which creates the manager.
    Ref<DayMissionManager> missions = DayMissionManager::Instance;

    std::vector<MissionEnum> order() const {
        std::vector<MissionEnum> kinds;
        for (const DayMission& mission : missions->listMissions)
            kinds.push_back(mission.curMission);
        return kinds;
    }
};

TEST_F(DayMissionManagerTest, ProgressStopsAtTheTargetAndSortsTheList) {
    missions->SetMission(MissionEnum::CostCoin, 900);
    // 900 of 1000 is not yet reached, so nothing moves.
    EXPECT_THAT(order(), ElementsAre(MissionEnum::ProptyUp, MissionEnum::CostCoin, MissionEnum::HardLevel));
    // Added plainly to the 900, this would overflow an int; the count has to stop at 1000.
    missions->SetMission(MissionEnum::CostCoin, std::numeric_limits<int>::max());
    EXPECT_EQ(missions->listMissions[0].curCompeteNum(), 1000);
    EXPECT_THAT(order(), ElementsAre(MissionEnum::CostCoin, MissionEnum::ProptyUp, MissionEnum::HardLevel));

    // The mark is set directly, so the list is sorted by hand. Reached missions come first, then
    // open ones, and those with their reward taken go last; equal ones keep their order.
    missions->listMissions[0].isGet() = true;
    missions->SortList();
    EXPECT_THAT(order(), ElementsAre(MissionEnum::ProptyUp, MissionEnum::HardLevel, MissionEnum::CostCoin));
}

TEST_F(DayMissionManagerTest, ANewDayStartsEverythingAgain) {
    missions->SetMission(MissionEnum::HardLevel, 1);
    // HardLevel needs just 1, so it is reached and has moved to the front: it is the mission
    // marked here.
    missions->listMissions[0].isGet() = true;
    missions->curActiveConfigs[0].isGet() = true;
    Payment::AddItem(ItemIdEnum::DayActivePoint, 25);
    Clock::set(DateTime{2026, 5, 11});
    missions->SetMission(MissionEnum::ProptyUp, 1);  // the game runs on: this is the new day's first deed
    for (const DayMission& mission : missions->listMissions) {
        // The comparison counts as 1 or 0: the new day's first deed is kept, the rest is back at
        // nothing.
        EXPECT_EQ(mission.curCompeteNum(), mission.curMission == MissionEnum::ProptyUp);
        EXPECT_FALSE(mission.isGet());
    }
    EXPECT_FALSE(missions->curActiveConfigs[0].isGet());
    EXPECT_EQ(count(ItemIdEnum::DayActivePoint), 0);
}

// Hard levels come late: a day without them must still open every box.
TEST_F(PlayerFixture, ThePointsOfADayOpenEveryBox) {
    auto& manager = *DayMissionManager::Instance;
    int points = 0;
    for (const DayMission& mission : manager.listMissions)
        for (const RewardItem& reward : mission.listReward)
            if (reward.rewardId == ItemIdEnum::DayActivePoint && mission.curMission != MissionEnum::HardLevel)
                points += reward.rewardNum;
    // back() needs at least one box.
    ASSERT_FALSE(manager.curActiveConfigs.empty());
    // The last box is taken as the one that needs most points.
    EXPECT_GE(points, manager.curActiveConfigs.back().needNum);
}

}  // namespace
