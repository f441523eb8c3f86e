/*
 * Passes the game's spending and granting of items on to LItemManager and adds what must happen
 * beside it. A spend first has to succeed there; only then do missions and achievements hear of
 * it. A grant is sorted by id, since experience and energy stones also concern DataManager. Prices
 * come from a table of their own, and the last two calls go to the publisher's services.
 */
#include "data/Payment.h"

#include "data/DataManager.h"
#include "data/DayMissionManager.h"
#include "data/LItemManager.h"
#include "engine/content/Rows.h"
#include "sdk/LogData.h"
#include "sdk/LPomvara.h"
#include "sdk/LSDKManager.h"

// Callers get a reference in any case: an unknown id is answered with one shared empty item
// instead of null.
const LItem& Payment::GetItem(int itemId) {
    static const LItem nothing;
    const LItem* item = LItemManager::Instance().GetItem(itemId);
    return item ? *item : nothing;
}

// Missions and achievements count what is spent.
static void countSpend(int itemId, int num) {
    struct Goal {
        int itemId;
        MissionEnum mission;
        AchievementType achievement;
    };
    static constexpr Goal goals[] = {
        {ItemIdEnum::ZuanShi, MissionEnum::CostDiamond, AchievementType::DIAMOND_COST},
        {ItemIdEnum::JinBi, MissionEnum::CostCoin, AchievementType::COIN_COST},
        {ItemIdEnum::NomalLotteryPaper, MissionEnum::AdvanceLotty, AchievementType::LOTTY_CUSTOM},
        {ItemIdEnum::AdvancedLotteryPaper, MissionEnum::AdvanceLotty, AchievementType::LOTTY_CUSTOM},
    };
    // Items outside the table are spent without counting for anything. Both lottery papers feed
    // the same mission and achievement.
    for (const Goal& goal : goals)
        if (goal.itemId == itemId) {
            DayMissionManager::Instance->SetMission(goal.mission, num);
            DataManager::Instance->RaiseAchievement(goal.achievement, num);
        }
}

bool Payment::UseItem(int itemId, int num, int forItemId) {
    constexpr int otherReason = 4;
    LogData record = LogData::Get(otherReason, forItemId, 1, -1);
    // Nothing may be counted before this succeeds, or a refused spend would still advance
    // missions.
    if (!LItemManager::Instance().UseItem(itemId, num, &record)) return false;
    // The price is paid: a fault while it is counted must not cost the goods.
    try {
        countSpend(itemId, num);
    } catch (const std::exception& error) {
        engine::Log::error("{} of item {} are spent, but count for no mission: {}", num, itemId,
                           error.what());
    }
    return true;
}

void Payment::AddItem(int itemId, int num) {
    // Experience is no counted item: it goes to DataManager alone and must return before
    // LItemManager is reached.
    if (itemId == ItemIdEnum::Role_Exp) {
        DataManager::Instance->AddCurPlayerExp(num);
        return;
    }
    if (isEnergyStone(itemId)) DataManager::Instance->AddStoneIndex(itemId, num);
    LItemManager::Instance().AddItem(itemId, num);
}

const LPayItem& Payment::GetPayConfigItem(int itemId) {
    // Read at the first call and kept, so returned references stay valid. If two rows share an id,
    // the first one counts.
    static const std::vector<LPayItem> prices = engine::readRows<LPayItem>("ConfigData/PayItems");
    static const LPayItem none;
    for (const LPayItem& price : prices)
        if (price.id == itemId) return price;
    return none;
}

void Payment::GameArchive() {
    LPomvara::Instance->GameArchive(
        LItemManager::Instance().GetItemDataString(),
        [](bool, const std::string& answer) { engine::Log::info("服务器返回数据:{}", answer); });
}

void Payment::ExitGame() {
    if (LSDKManager::Instance)
        LSDKManager::Instance->sdkInstance.ExitGame();
    else
        engine::Log::info("LSDKManager.Instance == null");
}
