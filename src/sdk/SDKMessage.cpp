/*
 * Turns a JSON object into a flat map of texts, which tryGet reads with a default for missing
 * keys. A nested object or list is kept as JSON text, so callers pass it to Parse or ParseList
 * again.
 */
#include "sdk/SDKMessage.h"

#include <nlohmann/json.hpp>

#include "data/Numbers.h"

static std::string textOf(const nlohmann::json& value) {
    if (value.is_string()) return value.get<std::string>();
    if (value.is_boolean()) return value.get<bool>() ? "1" : "0";
    // A null becomes the text "null", so tryGet doesn't fall back to its default for it.
    return value.dump();
}

SDKMessage SDKMessage::Parse(const std::string& text) {
    // With exceptions off, malformed text gives a discarded value, which isn't an object and so
    // reads empty.
    auto answer = nlohmann::json::parse(text, nullptr, false);
    SDKMessage message;
    if (!answer.is_object()) return message;
    for (auto& [key, value] : answer.items())
        message.values[key] = textOf(value);
    message.status = readWholeNumber(message.tryGet("status")).value_or(0);
    message.data = message.tryGet("data");
    return message;
}

std::optional<std::vector<std::string>> SDKMessage::ParseList(const std::string& text) {
    auto list = nlohmann::json::parse(text, nullptr, false);
    if (!list.is_array()) return {};
    std::vector<std::string> texts;
    for (auto& value : list)
        texts.push_back(textOf(value));
    return texts;
}

std::string SDKMessage::tryGet(std::string_view key, std::string_view otherwise) const {
    auto found = values.find(key);
    return found == values.end() ? std::string(otherwise) : found->second;
}
