/*
 * Shows a row of free daily rewards that must be taken in order. One counter in DataManager,
 * curGiftVideoTime, says how many were taken and so also which step is next; the display and the
 * check on a press both read it.
 */
#include "menus/shop/PanelGift_Video.h"

#include "data/DataManager.h"
#include "menus/shop/GrantGoods.h"

COMPONENT(PanelGift_Video, Panel)

void PanelGift_Video::enable() {
    Panel::enable();
    for (size_t i = 0; i < steps.size(); ++i)
        steps[i].reward->SetInit(rewards.at(i).rewardId, rewards.at(i).rewardNum);
    RefreshPage();
}

void PanelGift_Video::RefreshPage() {
    int taken = DataManager::Instance->curGiftVideoTime;
    for (int i = 0; i < int(steps.size()); ++i) {
        const Step& step = steps[size_t(i)];
        // With two taken, steps 0 and 1 show as taken, step 2 has the button, and later steps show
        // neither.
        step.obj_btn->setActive(i == taken);
        step.img_Bg->setActive(i < taken);
        step.obj_haveGet->setActive(i < taken);
    }
}

void PanelGift_Video::OnclickGetReward(int i) {
    DataManager& data = *DataManager::Instance;
    if (i != data.curGiftVideoTime) return RefreshPage();  // a second press within a frame, or midnight
    data.OnVideoGiftPackgeClick(VideoWatchPos::HaoLiEveryDayVideo,
                                {this, [this, i](VideoWatchPos) {
                                     const RewardItem& reward = rewards.at(size_t(i));
                                     grantGoods({{ItemIdEnum(reward.rewardId), reward.rewardNum}});
                                     DataManager::Instance->curGiftVideoTime += 1;
                                     RefreshPage();
                                 }});
}
