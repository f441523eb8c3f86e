/*
 * Looks up a switch in two places in turn: the remote configuration of KVOSDK and, if that lacks
 * the key, serverDynamicData. The map holds plain texts that are converted at each read, so the
 * getter decides the type.
 */
#include "sdk/LBaseData.h"

#include "data/Numbers.h"
#include "engine/core/Fields.h"
#include "sdk/KVOSDK.h"

int LBaseData::appId = -1;
LGameChannel LBaseData::gameChannel = LGameChannel::默认;
std::map<std::string, std::string, std::less<>> LBaseData::serverDynamicData;
std::string LBaseData::serverControlData;
bool LBaseData::isNeedCurrencyConfirm = false;
bool LBaseData::isOpenChannelIcon = false;

// The map's std::less<> lets find take the string_view without building a string for the key.
static std::string inPackageList(std::string_view key, std::string_view otherwise = "") {
    auto found = LBaseData::serverDynamicData.find(key);
    return found == LBaseData::serverDynamicData.end() ? std::string(otherwise) : found->second;
}

std::string LBaseData::GetServerParamS(std::string_view key, std::string_view defaultVal) {
    if (KVOSDK::hasRemoteConfig(key)) return KVOSDK::getRemoteStringParam(key, defaultVal);
    return inPackageList(key, defaultVal);
}

float LBaseData::GetServerParamF(std::string_view key, float defaultVal) {
    if (KVOSDK::hasRemoteConfig(key)) return float(KVOSDK::getRemoteDoubleParam(key, defaultVal));
    try {
        // A text that is no number comes back as a thrown FieldError here, where readWholeNumber
        // returns an empty optional.
        return float(engine::readNumber(inPackageList(key)));
    } catch (const engine::FieldError&) {
        return defaultVal;
    }
}

int LBaseData::GetServerParamI(std::string_view key, int defaultVal) {
    if (KVOSDK::hasRemoteConfig(key)) return int(KVOSDK::getRemoteLongParam(key, defaultVal));
    return readWholeNumber(inPackageList(key)).value_or(defaultVal);
}

bool LBaseData::GetServerParamB(std::string_view key, bool defaultVal) {
    if (KVOSDK::hasRemoteConfig(key)) return KVOSDK::getRemoteBooleanParam(key, defaultVal);
    // The default takes part as a number: true becomes 1 and passes the test, false becomes 0. A
    // text of "2" is on, "0" and "-1" are off.
    return readWholeNumber(inPackageList(key)).value_or(defaultVal) > 0;
}
