/*
 * Shows a notice and, unless it was shown as the VIP one, pays 200 gold when it is confirmed on a
 * new day. Show must come first, as it sets the kind that GetRewards goes by.
 */
#include "menus/front/PaneOnline.h"

#include "data/Payment.h"
#include "menus/Menus.h"

COMPONENT(PaneOnline, Component)

void PaneOnline::enable() {
    backKey.push(*this, [this] {
        playClick();
        Back();
    });
}

void PaneOnline::Show(const std::string& text, bool isVip) {
    isVipReward = isVip;
    txt_des->text = text;
    object().setActive(true);
}

void PaneOnline::GetRewards() {
    if (!isVipReward) {
        DataManager& data = *DataManager::Instance;
        Stored<DateTime, DeviceStore> lastGetRewardTime("lastGetRewardTime");
        constexpr int dailyGold = 200;
        if (Clock::isNewDay(lastGetRewardTime)) {
            // Stored on the device with the payment, so another press on the same day ends in the
            // toast.
            lastGetRewardTime = Clock::now();
            Payment::AddItem(ItemIdEnum::JinBi, dailyGold);
        } else {
            data.showToast("Received_today");
        }
        data.SetSaveData();
    }
    Back();
}
