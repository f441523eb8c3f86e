/*
 * Starts the game's central data object and fills its remote switches. Waking publishes the shared
 * instance, takes over the interface root's objects, loads the save, turns counted skins into
 * grants, applies developer unlocks and saves. Switches and language come last. The order matters:
 * conversion and unlocks work on loaded fields.
 */
#include "data/DataManager.h"

#include "data/Payment.h"
#include "data/ShowGiftBox.h"
#include "engine/core/Type.h"
#include "engine/services/Device.h"
#include "framework/DebugUtil.h"
#include "framework/PanelShowTips.h"
#include "framework/start/InitSet.h"
#include "framework/UIStart.h"
#include "sdk/LBaseData.h"
#include "sdk/LChannelID.h"
#include "sdk/LPaymentSDK.h"

COMPONENT(DataManager, Component)

Ref<DataManager> DataManager::Instance;

// One skin was once an item that is counted.
static void grantCountedSkin(DataManager& data) {
    constexpr int skin = ItemIdEnum::Role05_2;
    constexpr int most = 100;  // more are none that anybody won
    int counted = Payment::GetItem(skin).Count;
    // The whole count is used up before the first grant, so a failed use grants nothing. Of 250,
    // all are used and 100 granted.
    if (counted == 0 || !Payment::UseItem(skin, counted, skin)) return;
    for (int i = 0; i < std::min(counted, most); ++i)
        data.ChangeItemCount(skin, 1);
}

void DataManager::wake() {
    DebugUtil::LaunchStep("EnterData");
    Instance = this;
    Device::keepAwake(true);
    // Without an interface root these three references stay as they were.
    if (UIStart::instance) {
        panelShowTips = UIStart::instance->panelShowTips;
        circlePanel = UIStart::instance->circlePanel;
        UIPool = UIStart::instance->UIPool;
    }
    curPetI = 0;
    LoadGiftConfig();

    DebugUtil::LaunchStep("StartLoadData");
    SetLoadData();
    grantCountedSkin(*this);
    DebugUtil::LaunchStep("EndLoadData");

    const InitSet& developer = *InitSet::instance;
    // Takes an index, so 40 levels give 39. AllUnLock leaves saving to its caller, hence the place
    // before SetSaveData.
    if (developer.isPassAllChapter) AllUnLock(ChapterMaxNum - 1);
    if (developer.isPassSelectLevel) AllUnLock(developer.unlockLevel);

    DebugUtil::LaunchStep("StartSaveData");
    SetSaveData();
    DebugUtil::LaunchStep("EndSaveData");

    DebugUtil::LaunchStep("StartInitServerData");
    InitServerData();
    DebugUtil::LaunchStep("EndInitServerData");

    initLanguage();
    DebugUtil::LaunchStep("OutData");
}

void DataManager::InitServerData() {
    GeneralControl = LBaseData::GetServerParamB("GeneralControl", false);
    bool isOpen = GeneralControl && !LChannelID::IsOperators();
    isCGGift = isOpen && LBaseData::GetServerParamB("isCGGift", false);
    isTwoRoleChoose = isOpen && LBaseData::GetServerParamB("isTwoRoleChoose", false);
    isCanChapterBuy = isOpen && LBaseData::GetServerParamB("isCanChapterBuy", false);
    isThreePetChoose = isOpen && LBaseData::GetServerParamB("isThreePetChoose", false);
    // Works the other way round from the switches above: it is false only when isOpen holds and
    // the server parameter says false.
    isShowSecondPopup = !isOpen || LBaseData::GetServerParamB("isShowSecondPopup", true);
    isShopShowOnePercent = LPaymentSDK::IsCMCard() && !LChannelID::IsCM() && !LChannelID::IsCU();
    isjsGiftShowNewImage = LBaseData::GetServerParamB("isjsGiftShowNewImage", true);
    if (isOpen && ShowGiftBox::self)
        ShowGiftBox::self->GetShowGiftBoxData(LBaseData::GetServerParamS("ShowGiftsbox", ""));
}
