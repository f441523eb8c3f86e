/*
 * Hands the offer a callback that grants the award before it runs `taken`; with no video left,
 * only a toast appears.
 */
#include "menus/heroes/DailyGift.h"

#include "data/VideoOffer.h"

void watchDailyGift(Action<> taken) {
    const VideoOffer& gift = VideoOffer::dailyGift;
    if (gift.left() == 0) return DataManager::Instance->showToast("VIDEO_OVER");
    gift.Take([=] {
        DataManager::Instance->WatchVideoGetAward(VideoWatchPos::HaoLiEveryDayVideo);
        taken();
    });
}
