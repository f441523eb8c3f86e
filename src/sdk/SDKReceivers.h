#pragma once
#include "engine/core/Type.h"
#include "framework/Game.h"
#include "sdk/IPush.h"

// Where the answers of a publisher's platform arrive: it sends texts to these components by the names of
// their object and operation (see Messages). What only leaves a log line means nothing in this game.

// Rewards that the publisher gives unasked.
class RewardReceiver : public Component {
public:
    void giveUserReward(const std::string& reply);  // as LPomvara reads it
    void reduceUserItems(const std::string& item);  // "id_count": takes nothing
    CALLABLE(giveUserReward, reduceUserItems)
};

// On "JavaCallback11".
class SDKCallbackInf : public RewardReceiver {
public:
    void onMailCountChanged(int count);
    void onGotPackListData(const std::string& list);
    void onGotCDKey(const std::string& reply);
    void commonMethod(const std::string& call);  // {"method": …, "param": …}
    void jumpPage(const std::string& page);
    void UseUIMode(int mode);
    CALLABLE(onMailCountChanged, onGotPackListData, onGotCDKey, commonMethod, jumpPage, UseUIMode)
};

// On "SDKLinkUI".
class SDKLinkUI : public RewardReceiver {
public:
    static Ref<SDKLinkUI> Instance;

    // For the answers about ranks; the account service that asks for them sets these.
    Action<const std::string&> uploadRankCB, getRanksDataCB;

    void AddItem(const std::string& reply) { giveUserReward(reply); }
    void getNeverReadMailNum();
    void OnUploadRankScoreResultReceiver(const std::string& answer) { uploadRankCB(answer); }
    void OnGetRankDataResultReceiver(const std::string& answer) { getRanksDataCB(answer); }
    CALLABLE(AddItem, getNeverReadMailNum, OnUploadRankScoreResultReceiver, OnGetRankDataResultReceiver)

    void wake() override;
};

// Hears one text, then goes: with its object, unless that is SDKLinkUI's.
class LSDK_StringCallback : public Component {
public:
    // On an object of its own, whose name begins with the prefix.
    static Ref<LSDK_StringCallback> create(const std::string& prefix, Action<const std::string&> callback);

    Action<const std::string&> callback;
    bool autoDestroy = true;  // false: it hears more of them

    void OnResult(const std::string& text);
    CALLABLE(OnResult)
};

// Hears how an advert ended, then goes. Each text is the advert's kind, and with "_" behind it a number: the
// seconds to wait, or the amount of a reward.
class HirvAdResultCallback : public Component {
public:
    // On an object of its own. `kind` is what was asked for.
    static Ref<HirvAdResultCallback> create(PushType kind, AdResult callback);

    PushType kind = PushType::Video;
    AdResult OnResultEvt;
    bool autoDestroy = true;  // false for banners, which answer several times

    void OnSuccess(const std::string& text) { end(true, AdPlayResultCode::成功, text); }
    void OnVIPSkip(const std::string& text) { end(true, AdPlayResultCode::VIP跳过, text); }
    void OnFail(const std::string& text) { end(false, AdPlayResultCode::未知, text); }
    void OnSkip(const std::string& text) { end(false, AdPlayResultCode::跳过, text); }
    void OnNoData(const std::string& text) { end(false, AdPlayResultCode::无数据, text); }
    void OnPlaying(const std::string& text) { end(false, AdPlayResultCode::其他广告播放中, text); }
    void OnLimit(const std::string& text) { end(false, AdPlayResultCode::上限, text); }
    void OnCD(const std::string& text) { end(false, AdPlayResultCode::CD, text); }
    void OnKVOWallReward(const std::string& text) { end(true, AdPlayResultCode::成功, text); }
    CALLABLE(OnSuccess, OnVIPSkip, OnFail, OnSkip, OnNoData, OnPlaying, OnLimit, OnCD, OnKVOWallReward)

private:
    void end(bool ok, AdPlayResultCode code, const std::string& text);
};
