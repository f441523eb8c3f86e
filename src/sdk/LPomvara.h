#pragma once
#include "engine/core/Type.h"
#include "engine/services/Clipboard.h"
#include "framework/Game.h"
#include "sdk/LSDKInf.h"

struct GRewardItem;

// The way from the game to the publisher's services, and from their answers into the game. It must wake
// before the player's data, which needs the item store and the remote switches.
class LPomvara : public Component {
public:
    static Ref<LPomvara> Instance;

    std::string chanelId;        // the store's channel id, as far as it is known: see getChannelID
    bool testInternetPC = true;  // false plays as without a network
    FIELDS(chanelId, testInternetPC)

    // --- start
    // The action runs once all services stand; at once when they do already.
    static void OnInit(Action<> action);
    void RegisterSDKInf(std::unique_ptr<LSDKInf> inf) { mInf = std::move(inf); }
    // Takes in the parameters of a package list, for LBaseData. Its first one may stand in
    // content/ConfigData/PackageList.json: {"status": 1, "param": {"isCGGift": "1"}}
    void onGotPackageListData(const std::string& list);

    // --- facts
    std::string UID();  // the player's id
    const std::string& getChannelID();
    bool IsHaveInternet() const { return testInternetPC; }
    // The level being played, or the highest passed one.
    int GetGameLevel(bool isMaxLevel) { return mInf ? mInf->GetGameLevel(isMaxLevel) : 0; }

    // --- redeem codes and rewards
    // The callback learns, in a later frame, whether the code counted, and the reply.
    void GetCDKeyData(const std::string& code, Action<bool, const std::string&> callback);
    void OnGotCDKeyData(const std::string& reply);
    // Gives the player what a reply lists: {"status": 1, "data": ["1_2_500"]}, each entry a GRewardItem.
    // False, with nothing given, when any part of the reply is wrong.
    bool giveUserReward(const std::string& reply);

    // --- mail, customer service, activities
    void SetMailCountListener(Action<int> listener);  // hears the count of unread mails at once
    void ShowMailDialog(const std::string& linkType);
    void OpenKefu() {}                            // no customer service here
    bool ShowActivityPage(int) { return false; }  // none: the main menu says so
    void GetAdPage() {}

    // --- other programs
    void GetClipboardContent(Action<const std::string&> callback) { callback(Clipboard::text()); }
    bool IsPackageInstalled(const std::string&) const { return false; }  // no store's apps here
    void OpenApp(const std::string&) {}

    Event<bool> OnChannelLoginListener;  // hears how a login at the store ended

    // Answers come as messages to these operations.
    CALLABLE(onGotPackageListData, OnGotCDKeyData, giveUserReward)

    void wake() override;
    void firstFrame() override;
    void destroyed() override;

private:
    std::string give(const GRewardItem& reward);  // returns what to tell the player

    std::unique_ptr<LSDKInf> mInf;                   // what the game lets the services do
    Action<bool, const std::string&> codeCallback_;  // of the last code asked for
};
