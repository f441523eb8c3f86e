/*
 * Tells the stores apart by comparing the current channel id with fixed lists of ids. Each
 * question asks LPomvara again, so none may be put before its Instance is set.
 */
#include "sdk/LChannelID.h"

#include <algorithm>

#include "sdk/LPomvara.h"

// The reference is to LPomvara's own text, which the first call may still have to fetch.
const std::string& LChannelID::Current() {
    return LPomvara::Instance->getChannelID();
}

// Ids are compared as text, so leading zeros count: "2160" does not match "0002160".
static bool isOneOf(std::initializer_list<std::string_view> ids) {
    return std::ranges::find(ids, LChannelID::Current()) != ids.end();
}

bool LChannelID::IsCM() {
    return isOneOf({"1000000"});
}
bool LChannelID::IsCU() {
    return isOneOf({"2000000"});
}
bool LChannelID::IsCT() {
    return isOneOf({"3000000", "0002160"});
}
bool LChannelID::IsCMMM() {
    return isOneOf({"0001582"});
}
bool LChannelID::IsOperators() {
    return IsCT() || IsCM() || IsCMMM() || IsCU();
}
bool LChannelID::Is7162() {
    return isOneOf({"0001062"});
}
bool LChannelID::IsQihoo() {
    return isOneOf({"0000843"});
}
bool LChannelID::IsBaidu() {
    return isOneOf({"0001214", "0002150", "0000700"});
}
bool LChannelID::IsOppo() {
    return isOneOf({"0002275", "0001142"});
}
bool LChannelID::IsHuawei() {
    return isOneOf({"0000699"});
}
bool LChannelID::IsVIVO() {
    return isOneOf({"0002427"});
}
bool LChannelID::IsPPS() {
    return isOneOf({"0002195", "0002196", "0002197", "0002341", "0002343"});
}
bool LChannelID::IsAliOS() {
    return isOneOf({"0002490"});
}
