#pragma once
#include <string>
#include <string_view>
#include <vector>

enum class GRewardType {
    添加物品,        // adds `count` of an item
    升级物品,        // raises an item by `count` levels
    解锁到指定关卡,  // unlocks up to level `count`
    解锁后面关卡,    // unlocks the next `count` levels
    开启全关卡,      // unlocks all levels
    类型未知         // another kind: gives nothing
};

// One line of a reward reply.
struct GRewardItem {
    GRewardType type = GRewardType::类型未知;
    int itemId = 0;
    int count = 0;

    // From "kind_item_count". Kind 1 adds, 2 upgrades, and 3 unlocks levels: all for item -1, the next ones
    // for 0, up to a level for 1. Throws engine::FieldError for anything but three numbers that make sense.
    static GRewardItem Parse(std::string_view line);
    // From a whole reply: {"status": 1, "data": ["1_2_500"]}. Throws unless it is sound from end to end.
    static std::vector<GRewardItem> ParseReply(const std::string& reply);
};
