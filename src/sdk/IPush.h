#pragma once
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

// The advert service. Positions below 0 are rewarded videos, the others full-screen adverts.
class IPush {
public:
    static PushType typeAt(int position) { return position < 0 ? PushType::Video : PushType::AD; }

    virtual ~IPush() = default;
    virtual void ShowAdAndVideo(int position, AdResult callback) = 0;
    virtual bool hasAdType(PushType type) = 0;
    virtual bool checkCanVideoShow(int position) = 0;
    virtual void startMoreGame() = 0;
};

// Shows nothing; every advert succeeds at once.
class Push_Editor : public IPush {
public:
    void ShowAdAndVideo(int position, AdResult callback) override {
        callback(true, typeAt(position), AdPlayResultCode::成功, 0);
    }
    bool hasAdType(PushType) override { return true; }
    bool checkCanVideoShow(int) override { return true; }
    void startMoreGame() override {}
};
