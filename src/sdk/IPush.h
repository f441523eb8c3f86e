#pragma once
#include <string>

#include "engine/core/Action.h"

enum class PushType { AD = 0, Video = 1, KVOWall = 3 };

// How an advert ended.
enum class AdPlayResultCode {
    成功,            // shown to its end
    VIP跳过,         // skipped for a member
    CD,              // too soon after the last one
    上限,            // the day's limit is reached
    其他广告播放中,  // another one is running
    无数据,          // there is none to show
    跳过,            // skipped by the player
    未知
};
// Success, kind, code, and a number that the code adds: seconds to wait, or an amount.
using AdResult = engine::Action<bool, PushType, AdPlayResultCode, int>;

// The advert service. Positions below 0 are rewarded videos, the others full-screen adverts. What stands here
// is the answer of a game without a publisher's platform: it has no adverts, and every video counts as
// watched, some times a day.
class IPush {
public:
    static PushType typeAt(int position) { return position < 0 ? PushType::Video : PushType::AD; }

    virtual ~IPush() = default;
    virtual void ShowAdAndVideo(int position, AdResult callback);
    virtual bool hasAdType(PushType) { return true; }
    virtual bool canPlayToday(int position, PushType type) {
        return type != PushType::Video || videosLeft(position) > 0;
    }
    virtual bool checkCanVideoShow(int position) { return videosLeft(position) > 0; }
    virtual int videosLeft(int position);  // today
    // Forgets which videos were watched.
    static void startNewDay();
    virtual void isVideoReady(engine::Action<bool> callback) { callback(true); }
    virtual void isAdReady(int position, engine::Action<bool> callback) { callback(true); }
    virtual std::string getVideoPosInfo() { return ""; }  // a JSON list of the positions that have a video

    // A banner in this colour, at the lower edge or the upper one.
    virtual void ShowBanner(int position, const std::string& colour, bool isBottom,
                            engine::Action<bool> callback) {
        callback(false);
    }
    virtual int GetBannerHeight() { return 0; }
    virtual bool HasBannerShow() { return false; }
    virtual void HideBanner() {}
    // An advert that looks like a part of the game's own screen, at this place; x -1 is the middle.
    virtual void ShowNative(int position, int x, int y, int height, engine::Action<bool> callback,
                            int colour) {}
    virtual void HideNative() {}

    virtual bool canShowMoreGame() { return true; }
    virtual void startMoreGame() {}
};
