#pragma once
#include <string>
#include <string_view>

// Saved values that belong to this device: their keys end with the device's id, and all are texts.
class LPlayerUtils {
public:
    // The device's id, made and saved at the first use.
    static std::string imei();

    static void Save(std::string_view key, std::string_view value);
    static void Save(std::string_view key, int value);
    static std::string GetString(std::string_view key, std::string_view otherwise);
    // A missing value, and a text that is no whole number, give the default.
    static int GetInt(std::string_view key, int otherwise);
};
