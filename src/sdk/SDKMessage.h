#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// An answer of the publisher's services: a JSON object, mostly {"status": 1, "data": ...}. Numbers, flags and
// texts read alike: 1, "1" and true. Lists and objects stay JSON.
struct SDKMessage {
    int status = 0;                                          // 1 reports success
    std::string data;                                        // what the answer brings
    std::map<std::string, std::string, std::less<>> values;  // of all its keys

    // Anything but an object reads empty.
    static SDKMessage Parse(const std::string& text);
    // The texts of a JSON list; none for anything else.
    static std::optional<std::vector<std::string>> ParseList(const std::string& text);

    std::string tryGet(std::string_view key, std::string_view otherwise = "") const;
};
