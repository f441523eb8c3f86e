#pragma once
#include "engine/core/Type.h"
#include "framework/Game.h"
#include "sdk/LSDKInf.h"

class LSDK_StringCallback;
struct GRewardItem;
struct SDKAccount;

// The way from the game to the publisher's services, and from their answers into the game. It must wake
// before the player's data, which needs the item store and the remote switches.
class LPomvara : public Component {
public:
    static Ref<LPomvara> Instance;

    std::string chanelId;        // the store's channel id, as far as it is known: see getChannelID
    int appId = 0;               // the build's number at the publisher
    bool testInternetPC = true;  // the network's state where nobody plays: in tests and offscreen
    // Whose SIM card the device counts as having, and that card's name.
    bool mIsCTCardPC = false, mIsCMUserPC = false, mIsCUCardPC = false;
    std::string phoneCardSymbl;
    FIELDS(chanelId, appId, testInternetPC, mIsCTCardPC, mIsCMUserPC, mIsCUCardPC, phoneCardSymbl)

    // --- start
    // The action runs once all services stand; at once when they do already.
    static void OnInit(Action<> action);
    void RegisterSDKInf(std::unique_ptr<LSDKInf> inf) { mInf = std::move(inf); }
    // Takes in the parameters of a package list, for LBaseData. Its first one may stand in
    // content/ConfigData/PackageList.json: {"status": 1, "param": {"isCGGift": "1"}}
    void onGotPackageListData(const std::string& list);
    Action<> onGotPackageData;  // runs after each package list

    // --- facts
    std::string UID();  // the player's id
    std::string NickName();
    bool isLandscape() const;
    const std::string& getChannelID();
    bool IsHaveInternet() const;
    // The level being played, or the highest passed one.
    int GetGameLevel(bool isMaxLevel) { return mInf ? mInf->GetGameLevel(isMaxLevel) : 0; }
    // What the publisher's activities want to know: {"score": 900, "dropCount": ITEMS, "level": 3}
    std::string GetActivityNeedDataJson();
    void ShowAlertTip(const std::string& tip) {
        if (mInf) mInf->ShowAlertTip(tip);
    }

    // --- redeem codes and rewards
    // The callback learns, in a later frame, whether the code counted, and the reply.
    void GetCDKeyData(const std::string& code, Action<bool, const std::string&> callback);
    void OnGotCDKeyData(const std::string& reply);
    // Gives the player what a reply lists: {"status": 1, "data": ["1_2_500"]}, each entry a GRewardItem.
    // False, with nothing given, when any part of the reply is wrong.
    bool giveUserReward(const std::string& reply);

    // --- mail, customer service, activities
    // Hears the count of unread mails: at once, and whenever it may have changed.
    void SetMailCountListener(Action<int> listener);
    int GetUnReadMailNum();
    void GetNeverReadMailNum();  // tells the listener
    void ShowMailDialog(const std::string& linkType);
    void OpenKefu() {}                            // no customer service here
    bool ShowActivityPage(int) { return false; }  // none: the main menu says so
    void GetAdPage() {}

    // --- other programs
    void GetClipboardContent(Action<const std::string&> callback);
    void OnGotClipboardResult(const std::string& text) { clipboardCallback_(text); }
    bool IsPackageInstalled(const std::string&) const { return false; }  // no store's apps here
    void OpenApp(const std::string&) {}

    // --- accounts
    Event<bool> OnChannelLoginListener;  // hears how a login at the store ended
    void OnChannelLoginResult(bool ok) { OnChannelLoginListener(ok); }
    void LeShiLoginStatus(const std::string& status) { OnChannelLoginListener(status == "1"); }
    void LoginQHSuccess() { OnChannelLoginListener(true); }
    void LoginAZSuccess() { OnChannelLoginListener(true); }

    Event<const SDKAccount&, const SDKAccount&> OnAccountChangedListener;  // hears the old and the new one
    void OnUIDChanged(const std::string& accounts);                        // {"old": {…}, "new": {…}}

    // Has the publisher keep a copy of the game. Nobody does so far; the callback would learn how it went.
    void GameArchive(const std::string&, Action<bool, const std::string&> callback);
    void OnGameArchiveResult(const std::string& answer);

    // --- all else
    // A receiver for one answer, on an object of its own; none without a callback.
    Ref<LSDK_StringCallback> createCallback(const std::string& prefix, Action<const std::string&> callback);
    // Asks the platform for something by name. Its answer names the method, too: {"method": …}
    void CallCommonMethod(const std::string& method, const std::string& parameters,
                          Action<const std::string&> callback);
    void CallCommonMethodCallback(const std::string& answer);
    void onGotInitLog(const std::string& answer);  // for LLogSender

    // Answers come as messages to these operations.
    CALLABLE(onGotPackageListData, OnGotCDKeyData, giveUserReward, OnGotClipboardResult, OnChannelLoginResult,
             LeShiLoginStatus, LoginQHSuccess, LoginAZSuccess, OnUIDChanged, OnGameArchiveResult,
             CallCommonMethodCallback, onGotInitLog)

    void wake() override;
    void firstFrame() override;
    void destroyed() override;

private:
    std::string give(const GRewardItem& reward);  // returns what to tell the player

    std::unique_ptr<LSDKInf> mInf;  // what the game lets the services do
    Action<bool, const std::string&> codeCallback_, archiveCallback_;
    Action<int> mailListener_;
    Action<const std::string&> clipboardCallback_;
    std::map<std::string, Action<const std::string&>> callbacks_;  // of common methods, by their names
};
