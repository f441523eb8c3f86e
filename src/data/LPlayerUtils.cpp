#include "data/LPlayerUtils.h"

#include "data/Numbers.h"
#include "engine/services/Device.h"
#include "engine/services/Preferences.h"

using engine::Preferences;

static std::string deviceKey(std::string_view key) {
    return std::string(key) + LPlayerUtils::imei();
}

std::string LPlayerUtils::imei() {
    static std::string known;  // looked through once
    std::string id = Preferences::getText("imei");
    if (!id.empty() && id == known) return id;
    // An id with nothing under it is damaged, or new.
    auto isUsed = [&](std::string_view key) { return key.size() > id.size() && key.ends_with(id); };
    if (id.empty() || std::ranges::none_of(Preferences::keys(), isUsed)) {
        id = engine::Device::id();
        Preferences::setText("imei", id);
        Preferences::flush();
    }
    return known = id;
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
