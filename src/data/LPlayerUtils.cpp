#include "data/LPlayerUtils.h"

#include "data/Numbers.h"
#include "engine/services/Device.h"
#include "engine/services/Preferences.h"

using engine::Preferences;

static std::string deviceKey(std::string_view key) {
    return std::string(key) + LPlayerUtils::imei();
}

// Whether LItem keeps counts under this id.
static bool hasItems(const std::string& id) {
    constexpr std::string_view word = "itemNum";  // then the item's number, then the id
    return std::ranges::any_of(Preferences::keys(), [&](std::string_view key) {
        if (!key.starts_with(word) || key.size() < word.size() + id.size() || !key.ends_with(id))
            return false;
        return readWholeNumber(key.substr(word.size(), key.size() - word.size() - id.size())).has_value();
    });
}

std::string LPlayerUtils::imei() {
    static std::string known;  // looked through once
    std::string id = Preferences::getText("imei");
    if (!id.empty() && id == known) return id;
    // A save that came from another device keeps that one's id. With nothing under it, it is damaged, or new.
    std::string own = engine::Device::id();
    if (id != own && (id.empty() || hasItems(own) || !hasItems(id))) {
        id = own;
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
