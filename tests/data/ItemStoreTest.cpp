/*
 * Checks the item counts behind Payment: adding, spending, the upper limit, unknown ids and what
 * the save keeps. The fixture listens to the count events and collects their amounts in changes,
 * so a test can also tell which calls were announced. Spending and adding also reach the missions
 * and the energy stones.
 */
#include "data/LItemManager.h"
#include "data/LPlayerUtils.h"
#include "PlayerFixture.h"

using testing::ElementsAre;

namespace {

class ItemStoreTest : public PlayerFixture {
protected:
    ItemStoreTest() {
        // Registered after the base constructor has started the game, so changes made during that
        // start are not in the list.
        LGameEventDispatcher::addListener(LItemCountChangeEvent::EVENT_TAG, [this](const LGameEvent& event) {
            changes.push_back(static_cast<const LItemCountChangeEvent&>(event).nums);
        });
    }
    std::vector<int> changes;  // as the events told them
};

constexpr int most = std::numeric_limits<int>::max();

TEST_F(ItemStoreTest, RefusesToSpendMoreThanThereIs) {
    constexpr int item = ItemIdEnum::Kejishi;
    Payment::AddItem(item, 50);
    EXPECT_FALSE(Payment::UseItem(item, 51, item));
    EXPECT_EQ(count(item), 50);
    EXPECT_TRUE(Payment::UseItem(item, 50, item));
    EXPECT_EQ(count(item), 0);
    EXPECT_TRUE(Payment::UseItem(item, 0, item));
    // The refused 51 raises no event, while spending 0 succeeds and is announced as 0.
    EXPECT_THAT(changes, ElementsAre(50, -50, 0));
}

TEST_F(ItemStoreTest, CountsStopAtTheGreatestNumber) {
    Payment::AddItem(ItemIdEnum::JinBi, most);
    Payment::AddItem(ItemIdEnum::JinBi, 10);
    // The sum would overflow an int, so it stays at the greatest value instead of turning
    // negative.
    EXPECT_EQ(count(ItemIdEnum::JinBi), most);
}

TEST_F(ItemStoreTest, AnUnknownItemIsNeitherCountedNorFatal) {
    Payment::AddItem(9999, 1);
    EXPECT_EQ(count(9999), 0);
    // Refused even for an amount of 0, which a known item allows.
    EXPECT_FALSE(Payment::UseItem(9999, 0, 1));
    EXPECT_TRUE(changes.empty());
}

TEST_F(ItemStoreTest, TheSaveKeepsCountsAndLevels) {
    Payment::AddItem(ItemIdEnum::ZuanShi, 30);
    LItemManager::Instance().UpgradeItem(ItemIdEnum::ZuanShi, 2);
    Payment::AddItem(ItemIdEnum::JinBi, 7);
    // Damages the stored count of JinBi, so its 7 must be missing from the text below.
    LPlayerUtils::Save("itemNum2", "rubbish");
    LItemManager::Instance().LoadConfig();
    // Each entry is id, count and level: 30 pieces, raised by 2 from level 1 to 3.
    EXPECT_EQ(LItemManager::Instance().GetItemDataString(), "1_30_3,");
}

TEST_F(ItemStoreTest, EveryEnergyStoneIsRegisteredOnce) {
    Payment::AddItem(ItemIdEnum::AttackStone05, 2);
    EXPECT_EQ(count(ItemIdEnum::AttackStone05), 2);
    // One add must give two stones, neither none nor a second pair.
    EXPECT_EQ(data->GetAllStone(false, false).size(), 2u);
}

TEST_F(ItemStoreTest, OnlyRealSpendsCountForMissions) {
    auto& missions = DayMissionManager::Instance->listMissions;
    missions = {{MissionEnum::CostCoin, "", 1000, {}}, {MissionEnum::AdvanceLotty, "", 5, {}}};
    Payment::AddItem(ItemIdEnum::JinBi, 30);
    Payment::AddItem(ItemIdEnum::NomalLotteryPaper, 2);
    // One more than there is: the refused purchase must not move the mission, which ends at 30 and
    // not at 61.
    Payment::UseItem(ItemIdEnum::JinBi, 31, ItemIdEnum::Kejishi);
    Payment::UseItem(ItemIdEnum::JinBi, 30, ItemIdEnum::Kejishi);
    Payment::UseItem(ItemIdEnum::NomalLotteryPaper, 2, ItemIdEnum::Kejishi);
    EXPECT_EQ(missions[0].curCompeteNum(), 30);
    EXPECT_EQ(missions[1].curCompeteNum(), 2);
}

}  // namespace
