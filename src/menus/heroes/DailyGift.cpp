#include "menus/heroes/DailyGift.h"

#include "data/DataManager.h"

void watchDailyGift() {
    DataManager& data = *DataManager::Instance;
    if (data.curHaoLiEveryDayShowCnt >= data.haoLiEveryDayVideoCntConfig)
        data.showToast("VIDEO_OVER");
    else
        data.OnVideoGiftPackgeClick(VideoWatchPos::HaoLiEveryDayVideo,
                                    {&data, &DataManager::WatchVideoGetAward});
}
