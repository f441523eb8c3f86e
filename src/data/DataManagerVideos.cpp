/*
 * Plays reward videos and hands out what they earn. OnVideoGiftPackgeClick silences the game,
 * starts the video and runs one of two actions according to its result, with isLookSuccess keeping
 * the last outcome. WatchVideoGetAward finds the reward for a position in a table, adds it, raises
 * the day's count and announces it. HasAd and CheckChanelIsDianXing answer beforehand what the SDK
 * can offer.
 */
#include "data/DataManager.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "data/VideoOffer.h"
#include "framework/EnargyManager.h"
#include "framework/SoundManager.h"
#include "sdk/KVOSDK.h"
#include "sdk/LPaymentSDK.h"

bool DataManager::HasAd(VideoWatchPos site) const {
    // With isTestAd set the SDK isn't asked at all.
    return isTestAd || KVOSDK::checkCanDisplayVideoEnter(int(site));
}

bool DataManager::CheckChanelIsDianXing() const {
    // Also true when the SDK has no video ads, whatever the card.
    return LPaymentSDK::IsCTCard() || !KVOSDK::hasAdType(PushType::Video);
}

// The text that tells why a video gives nothing.
static const char* refusalOf(AdPlayResultCode code) {
    switch (code) {
        case AdPlayResultCode::VIP跳过:
            return "VIP_SKIP";
        case AdPlayResultCode::CD:
            return "VIDEO_CD";
        case AdPlayResultCode::上限:
            return "TODAY_MOST_PLAY";
        case AdPlayResultCode::其他广告播放中:
            return "OTHER_AD_PLAY";
        case AdPlayResultCode::无数据:
            return "No_data";
        case AdPlayResultCode::跳过:
            return "VIDEO_PLAY_SKIP";
        // Takes in every code without a text of its own.
        default:
            return "UNKONW_DATA";
    }
}

bool DataManager::OnVideoGiftPackgeClick(VideoWatchPos pos, Action<VideoWatchPos> callback,
                                         Action<> failueAct) {
    SoundManager& sound = *SoundManager::self;
    // Remembered so that the sound comes back only for a player who had it on.
    bool wasSoundOn = sound.beAllSoundPlay;
    if (wasSoundOn) sound.SetAllSoundStop();
    KVOSDK::ShowAdAndVideo(int(pos), {this, [=, this](bool, PushType type, AdPlayResultCode code, int) {
                                          // Stands before the check of the type, so that the sound
                                          // returns whatever kind of ad was reported.
                                          if (wasSoundOn) SoundManager::self->SetAllSoundPlay();
                                          if (type != PushType::Video) return;
                                          // Set before callback and failueAct run, so both can
                                          // already read the outcome of this video.
                                          isLookSuccess = code == AdPlayResultCode::成功;
                                          if (isLookSuccess) {
                                              constexpr int scoreForVideo = 20;
                                              PlayerScoreManager::instance->AddPlayerScore(scoreForVideo);
                                              callback(pos);
                                          } else {
                                              showToast(refusalOf(code));
                                              failueAct();
                                          }
                                      }});
    return isLookSuccess;
}

void DataManager::OnClickVideoLevelUp(VideoWatchPos pos) {
    SoundManager::self->playPress(SoundManager::self->exit);
    constexpr int expForVideo = 1000;
    // Only this position earns hero experience, by way of the heroExp offer; the others play a
    // video without a reward action.
    if (pos == VideoWatchPos::PanelSelectRole)
        VideoOffer::heroExp.Take({this, [this] { AddCurPlayerExp(expForVideo); }});
    else
        OnVideoGiftPackgeClick(pos, {});
}

void DataManager::WatchVideoGetAward(VideoWatchPos pos) {
    struct Reward {
        VideoWatchPos pos;
        ItemIdEnum itemId;
        int count;
        // A pointer to a member lets the constant table name a counter without having a
        // DataManager; it is applied to this when the reward is given. Rows may share a counter,
        // as LackofKejiShi and LackofKejiJiYin do.
        Stored<int, DailyStore> DataManager::*watched;  // today's count that it raises, or none
    };
    using Pos = VideoWatchPos;
    using Id = ItemIdEnum;
    static constexpr Reward rewards[] = {
        {Pos::HaoLiEveryDayVideo, Id::ZuanShi, 10, nullptr},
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
    // A position without a row gives nothing and sends no event.
    if (reward == std::end(rewards)) return;
    AddGameItem(reward->itemId, reward->count);
    if (reward->watched) this->*reward->watched += 1;
    AwardGetShow({{reward->itemId, reward->count}});
    // Sent last, so that listeners find the item and the count already changed.
    LGameEventDispatcher::dispatcherEvent(VideoAwardEvent(pos));
}
