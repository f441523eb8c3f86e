#include "data/LPlayerUtils.h"

#include "data/Numbers.h"
#include "engine/services/Device.h"
#include "engine/services/Preferences.h"

using engine::Preferences;

static std::string deviceKey(std::string_view key) {
    return std::string(key) + LPlayerUtils::imei();
}

std::string LPlayerUtils::imei() {
    std::string id = Preferences::getText("imei");
    if (id.empty()) {
        id = engine::Device::id();
        Preferences::setText("imei", id);
        Preferences::flush();
    }
    return id;
}

void LPlayerUtils::Save(std::string_view key, std::string_view value) {
    Preferences::setText(deviceKey(key), value);
    Preferences::flush();
}

void LPlayerUtils::Save(std::string_view key, int value) {
    Save(key, std::to_string(value));
}

std::string LPlayerUtils::GetString(std::string_view key, std::string_view otherwise) {
    return Preferences::getText(deviceKey(key), otherwise);
}

int LPlayerUtils::GetInt(std::string_view key, int otherwise) {
    return readWholeNumber(GetString(key, "")).value_or(otherwise);
}
