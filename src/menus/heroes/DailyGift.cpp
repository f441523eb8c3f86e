#include "menus/heroes/DailyGift.h"

#include "data/DataManager.h"
#include "framework/PanelShowTips.h"

void watchDailyGift() {
    DataManager& data = *DataManager::Instance;
    if (data.curHaoLiEveryDayShowCnt >= data.haoLiEveryDayVideoCntConfig)
        data.panelShowTips->ShowWordTips(data.GetText("VIDEO_OVER"));
    else
        data.OnVideoGiftPackgeClick(VideoWatchPos::HaoLiEveryDayVideo,
                                    {&data, &DataManager::WatchVideoGetAward});
}
