#pragma once
#include <string>
#include <string_view>

#include "data/VideoWatchPos.h"

struct LogData;

// What the event bus carries. Handlers listen to a tag.
struct LGameEvent {
    explicit LGameEvent(std::string_view tag) : _TAG(tag) {}
    virtual ~LGameEvent() = default;
    std::string _TAG;
};

struct LItemCountChangeEvent : LGameEvent {
    static constexpr std::string_view EVENT_TAG = "LItemCountChangeEvent";
    LItemCountChangeEvent(int itemId, int nums, const LogData* logData)
        : LGameEvent(EVENT_TAG), itemId(itemId), nums(nums), isConsume(nums < 0), mLogData(logData) {}
    int itemId;
    int nums;  // the change of the count, below 0 for a spend
    bool isConsume;
    const LogData* mLogData;  // what a spend was for; may be none, and lives as long as the event
};

struct LItemUpgradeEvent : LGameEvent {
    static constexpr std::string_view EVENT_TAG = "LItemUpgradeEvent";
    explicit LItemUpgradeEvent(int itemId) : LGameEvent(EVENT_TAG), itemId(itemId) {}
    int itemId;
};

// For other data of the player, by a number that the sender and the handlers share.
struct LGameDataChanedEvent : LGameEvent {
    static constexpr std::string_view EVENT_TAG = "LGameDataChanedEvent";
    explicit LGameDataChanedEvent(int dataId) : LGameEvent(EVENT_TAG), dataId(dataId) {}
    int dataId;
};

// The player got a pack.
struct BuyGiftEvent : LGameEvent {
    static constexpr std::string_view EVENT_TAG = "BuyGiftEvent";
    explicit BuyGiftEvent(int itemId) : LGameEvent(EVENT_TAG), itemId(itemId) {}
    int itemId;  // the pack's
};

// The player got the usual reward of a watched video. The panel that offered it shows its counts again.
struct VideoAwardEvent : LGameEvent {
    static constexpr std::string_view EVENT_TAG = "VideoAwardEvent";
    explicit VideoAwardEvent(VideoWatchPos pos) : LGameEvent(EVENT_TAG), pos(pos) {}
    VideoWatchPos pos;
};
