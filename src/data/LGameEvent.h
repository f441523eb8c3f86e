#pragma once
#include <string_view>

struct LogData;

// What the event bus carries. Handlers listen to a tag.
struct LGameEvent {
    explicit LGameEvent(std::string_view tag) : _TAG(tag) {}
    virtual ~LGameEvent() = default;
    std::string_view _TAG;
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
