#include "sdk/LBaseData.h"

#include "data/Numbers.h"
#include "engine/core/Fields.h"
#include "sdk/KVOSDK.h"

LGameChannel LBaseData::gameChannel = LGameChannel::默认;
std::map<std::string, std::string, std::less<>> LBaseData::serverDynamicData;

std::string LBaseData::GetServerParamS(std::string_view key, std::string_view defaultVal) {
    if (KVOSDK::user)
        if (std::string remote = KVOSDK::user->getRemoteStringParam(key, ""); !remote.empty()) return remote;
    auto found = serverDynamicData.find(key);
    return found == serverDynamicData.end() ? std::string(defaultVal) : found->second;
}

float LBaseData::GetServerParamF(std::string_view key, float defaultVal) {
    try {
        return float(engine::readNumber(GetServerParamS(key, "")));
    } catch (const engine::FieldError&) {
        return defaultVal;
    }
}

int LBaseData::GetServerParamI(std::string_view key, int defaultVal) {
    return readWholeNumber(GetServerParamS(key, "")).value_or(defaultVal);
}

bool LBaseData::GetServerParamB(std::string_view key, bool defaultVal) {
    return GetServerParamI(key, defaultVal) > 0;
}
