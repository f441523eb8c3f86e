#pragma once
#include <memory>

#include "sdk/IAnaly.h"
#include "sdk/ILog.h"
#include "sdk/IPush.h"
#include "sdk/IUser.h"

// The publisher's services: account, adverts, logs and analytics. No publisher's platform exists here, so
// they answer themselves. Others may be put in their place.
class KVOSDK {
public:
    // None before Init.
    static std::unique_ptr<IUser> user;
    static std::unique_ptr<IPush> push;
    static std::unique_ptr<ILog> log;
    static std::unique_ptr<IAnaly> analys;

    static void Init();            // a second call changes nothing
    static bool isFirstOpenDay();  // the game was never played before today

    static void ExitGame() { user->exitGame(); }
    static void jumpToGP() { user->jumpToGP(); }  // the game's page in the store
    // Whether the publisher set something from afar under this key.
    static bool hasRemoteConfig(std::string_view key) { return !getRemoteStringParam(key, "").empty(); }
    static std::string getRemoteStringParam(std::string_view key, std::string_view otherwise) {
        return user ? user->getRemoteStringParam(key, otherwise) : std::string(otherwise);
    }
    static bool getRemoteBooleanParam(std::string_view key, bool otherwise) {
        return user ? user->getRemoteBooleanParam(key, otherwise) : otherwise;
    }
    static long getRemoteLongParam(std::string_view key, long otherwise) {
        return user ? user->getRemoteLongParam(key, otherwise) : otherwise;
    }
    static double getRemoteDoubleParam(std::string_view key, double otherwise) {
        return user ? user->getRemoteDoubleParam(key, otherwise) : otherwise;
    }

    // Adverts. Positions below 0 are rewarded videos; without the service all fail at once.
    static void ShowAdAndVideo(int position, AdResult resultCB);
    static bool hasAdType(PushType type) { return push && push->hasAdType(type); }
    static bool checkCanDisplayVideoEnter(int position) { return push && push->checkCanVideoShow(position); }
    static bool canPlayToday(int position, PushType type) {
        return push && push->canPlayToday(position, type);
    }
    static int videosLeft(int position) { return push ? push->videosLeft(position) : 0; }  // today
    static void checkIsVideoReady(engine::Action<bool> callback);
    static void checkIsScreenAdReady(int position, engine::Action<bool> callback);
    static std::vector<int> getVideoDisplayPosInfo();  // the positions that have a video

    static void ShowBanner(int position, engine::Action<bool> callback) {
        ShowBanner(position, true, std::move(callback));
    }
    static void ShowBanner(int position, bool isBottom, engine::Action<bool> callback) {
        ShowBanner(position, "", isBottom, std::move(callback));
    }
    static void ShowBanner(int position, const std::string& colour, bool isBottom,
                           engine::Action<bool> callback);
    static int GetBannerHeight() { return push ? push->GetBannerHeight() : 0; }
    static bool HasBannerShow() { return push && push->HasBannerShow(); }
    static void HideBanner() {
        if (push) push->HideBanner();
    }
    static void ShowNative(int position, int x, int y, int height, engine::Action<bool> callback,
                           int colour) {
        if (push) push->ShowNative(position, x, y, height, std::move(callback), colour);
    }
    static void ShowNativeHorizontalCenter(int position, int y, int height, engine::Action<bool> callback,
                                           int colour) {
        ShowNative(position, -1, y, height, std::move(callback), colour);
    }
    static void HideNative() {
        if (push) push->HideNative();
    }

    // The publisher's wall of other games.
    static bool canShowMoreGame() { return push && push->canShowMoreGame(); }
    static void startMoreGame() {
        if (push) push->startMoreGame();
    }

    // Analytics events.
    static void SendGPLog(const std::string& category, const std::string& action, const std::string& label);
    static void SendStreamEvent(const std::string& eventName, const std::string& param,
                                const std::string& newUserEvent);
};
