/*
 * Carries out on the player data what the publisher's SDK asks for: reporting the inventory,
 * changing items and unlocking levels. For items isBasicDataAlreadyChanged decides how much is
 * left to do. OpenLevel changes the progress through AllUnLock, saves it and then shows the player
 * the level reached.
 */
#include "data/DefaultSDKInfImpl.h"

#include "data/DataManager.h"
#include "data/LItemManager.h"
#include "framework/DebugUtil.h"
#include "framework/UIManager.h"

void DefaultSDKInfImpl::ShowAlertTip(const std::string&) {}

std::string DefaultSDKInfImpl::getPackageData() {
    return LItemManager::Instance().GetItemDataString();
}

bool DefaultSDKInfImpl::ChangeItemCount(int itemId, int count, bool isBasicDataAlreadyChanged) {
    DataManager& data = *DataManager::Instance;
    DebugUtil::Info(fmt::format("isBasicDataAlreadyChanged {} itemId {}", isBasicDataAlreadyChanged, itemId));
    if (!isBasicDataAlreadyChanged) {
        data.AddGameItem(itemId, count);
        return true;
    }
    // The count stands; what follows from it does not.
    if (isKeptInRecords(itemId))
        data.ChangeItemCount(itemId, count);
    else if (itemId == ItemIdEnum::Role_Exp)
        data.AddCurPlayerExp(count);
    else if (isEnergyStone(itemId))
        data.AddStoneIndex(itemId, count);
    // Items of no kind named above need nothing more, and that counts as done too.
    return true;
}

void DefaultSDKInfImpl::UpgradeItem(int itemId, int changeLevel, bool isBasicDataAlreadyChanged) {
    // There are no follow-up steps here, so nothing is done if the data has already changed.
    if (!isBasicDataAlreadyChanged) LItemManager::Instance().UpgradeItem(itemId, changeLevel);
}

int DefaultSDKInfImpl::GetGameLevel(bool isMaxLevel) {
    const DataManager& data = *DataManager::Instance;
    if (isMaxLevel) return data.savePassChapterI;
    // Far below any level index, so it can't be mistaken for one.
    constexpr int notInLevel = -9999;
    // The two result panels count as being in the level, just as the game panel does.
    for (EnumUIType panel :
         {EnumUIType::GamePanel, EnumUIType::PanelSuccess_New, EnumUIType::PanelFailure_New})
        if (UIManager::GetUIObject(panel)) return data.selectChapterI;
    return notInLevel;
}

void DefaultSDKInfImpl::OpenLevel(int levelCount, LOpenLevelType type) {
    DataManager& data = *DataManager::Instance;
    constexpr int levels = DataManager::ChapterMaxNum;
    auto unlockUpTo = [&](int index) { data.AllUnLock(std::clamp(index, 0, levels - 1)); };
    levelCount = std::min(levelCount, levels);
    int shown = 0;
    switch (type) {
        case LOpenLevelType::解锁到指定关卡:
            // Levels are numbered from 1 but indexed from 0, and one opens when the level before
            // it is passed. To open level 5, index 3 must be passed. Progress that is already
            // there is left alone, since AllUnLock would lower it.
            if (data.savePassChapterI < levelCount - 2) unlockUpTo(levelCount - 2);
            shown = levelCount;
            break;
        case LOpenLevelType::解锁后面关卡:
            unlockUpTo(data.savePassChapterI + levelCount);
            // Uses the progress after unlocking: with index 7 passed, level 9 is the highest open,
            // unless the game has fewer levels.
            shown = std::min(data.savePassChapterI + 2, levels);
            break;
        case LOpenLevelType::开启全关卡:
            unlockUpTo(levels - 1);
            shown = levels;
            break;
    }
    // AllUnLock changes only the fields, so the progress is saved before the panel opens.
    data.SetSaveData();
    data.AwardGetShow({{ItemIdEnum::GuanKa, shown}});
}

void DefaultSDKInfImpl::OnGotServerItemReward(const std::string& serverData) {
    DebugUtil::Info("获取到服务器的奖励信息:" + serverData);
}
