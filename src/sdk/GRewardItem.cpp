/*
 * Turns the reward text of a reply into typed rewards. ParseReply unwraps the message and hands
 * each listed line to Parse, which splits it at the underscores and lets typeOf choose the kind. A
 * bad line throws out of the loop, so a caller gets the whole list or none of it.
 */
#include "sdk/GRewardItem.h"

#include "data/Numbers.h"
#include "engine/core/Fields.h"
#include "sdk/SDKMessage.h"

using engine::FieldError;

static GRewardType typeOf(int kind, int itemId) {
    if (kind == 1) return GRewardType::添加物品;
    if (kind == 2) return GRewardType::升级物品;
    if (kind == 3 && itemId == -1) return GRewardType::开启全关卡;
    if (kind == 3 && itemId == 0) return GRewardType::解锁后面关卡;
    if (kind == 3 && itemId == 1) return GRewardType::解锁到指定关卡;
    // An unknown kind is no error here: "9_4_1" parses, with this type and count 1.
    return GRewardType::类型未知;
}

GRewardItem GRewardItem::Parse(std::string_view line) {
    std::optional<std::vector<int>> numbers = readNumberList(line, '_');
    if (!numbers || numbers->size() != 3) throw FieldError("is not kind_item_count");
    int kind = (*numbers)[0], itemId = (*numbers)[1], count = (*numbers)[2];
    GRewardType type = typeOf(kind, itemId);
    // Only the unlocking of all levels needs no count: "3_-1_0" passes, while "1_2_0" throws.
    if (count < 1 && type != GRewardType::开启全关卡) throw FieldError("gives nothing");
    return {type, itemId, count};
}

std::vector<GRewardItem> GRewardItem::ParseReply(const std::string& reply) {
    SDKMessage answer = SDKMessage::Parse(reply);
    if (answer.values.empty()) throw FieldError("is no answer");
    if (answer.status != 1) throw FieldError("reports a failure");
    std::optional<std::vector<std::string>> lines = SDKMessage::ParseList(answer.data);
    if (!lines) throw FieldError("lists nothing");
    std::vector<GRewardItem> rewards;
    for (const std::string& line : *lines)
        rewards.push_back(Parse(line));
    return rewards;
}
