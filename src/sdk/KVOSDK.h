#pragma once
#include <memory>

#include "sdk/ILog.h"
#include "sdk/IPush.h"
#include "sdk/IUser.h"

// The publisher's services: account, adverts and logs. No publisher's platform exists here, so each is served
// by its editor implementation.
class KVOSDK {
public:
    // None before Init.
    static std::unique_ptr<IUser> user;
    static std::unique_ptr<IPush> push;
    static std::unique_ptr<ILog> log;

    static void Init();  // a second call changes nothing

    static void ExitGame() { user->exitGame(); }
    static void jumpToGP() { user->jumpToGP(); }  // the game's page in the store

    // Adverts. Positions below 0 are rewarded videos; without the service all fail at once.
    static void ShowAdAndVideo(int position, AdResult resultCB);
    static bool hasAdType(PushType type) { return push && push->hasAdType(type); }
    static bool checkCanDisplayVideoEnter(int position) { return push && push->checkCanVideoShow(position); }
};
