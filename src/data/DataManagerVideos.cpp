#include "data/DataManager.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "framework/EnargyManager.h"
#include "framework/SoundManager.h"
#include "sdk/KVOSDK.h"

bool DataManager::HasAd(VideoWatchPos site) const {
    return isTestAd || KVOSDK::checkCanDisplayVideoEnter(int(site));
}

bool DataManager::OnVideoGiftPackgeClick(VideoWatchPos pos, Action<VideoWatchPos> callback,
                                         Action<> failueAct) {
    isLookSuccess = isTestAd;
    if (isLookSuccess) {
        Log::info("There is no advert service: the video at place {} counts as watched", int(pos));
        constexpr int scoreForVideo = 20;
        PlayerScoreManager::instance->AddPlayerScore(scoreForVideo);
        callback(pos);
    } else {
        failueAct();
    }
    return isLookSuccess;
}

void DataManager::OnClickVideoLevelUp(VideoWatchPos pos) {
    SoundManager::self->SetEffectAC(SoundManager::self->exit);
    OnVideoGiftPackgeClick(pos, {this, [this](VideoWatchPos watched) {
                                     constexpr int expForVideo = 1000;
                                     if (watched == VideoWatchPos::PanelSelectRole)
                                         AddCurPlayerExp(expForVideo);
                                 }});
}

void DataManager::WatchVideoGetAward(VideoWatchPos pos) {
    struct Reward {
        VideoWatchPos pos;
        ItemIdEnum itemId;
        int count;
        Stored<int, DailyStore> DataManager::*watched;  // today's count that it raises, or none
    };
    using Pos = VideoWatchPos;
    using Id = ItemIdEnum;
    static constexpr Reward rewards[] = {
        {Pos::HaoLiEveryDayVideo, Id::ZuanShi, 10, &DataManager::curHaoLiEveryDayShowCnt},
        {Pos::LackOfCoinVideo, Id::JinBi, 2000, &DataManager::curCoinVideoShowCnt},
        {Pos::LackOfDiamondVideo, Id::ZuanShi, 10, &DataManager::curDiamondVideoShowCnt},
        {Pos::LackofKejiShi, Id::Kejishi, 1, &DataManager::curKejiShiVideoShowCnt},
        {Pos::LackofJiJIn, Id::Jiejing, 1, &DataManager::curJieJinVideoShowCnt},
        {Pos::LackofXinZhiChen, Id::XingZhiChen, 5, &DataManager::curXinZhiChenVideoShowCnt},
        {Pos::LackofTili, Id::TiLi, 5, nullptr},
        {Pos::LackofKejiJiYin, Id::KeJiJiYin, 1, &DataManager::curKejiShiVideoShowCnt},
        {Pos::LackofPaper, Id::NomalLotteryPaper, 1, nullptr},
    };
    auto reward = std::ranges::find(rewards, pos, &Reward::pos);
    if (reward == std::end(rewards)) return;
    AddGameItem(reward->itemId, reward->count);
    if (reward->watched) this->*reward->watched += 1;
    AwardGetShow({{reward->itemId, reward->count}});
}
