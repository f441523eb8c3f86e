#pragma once
#include <string>

// An account at the publisher.
struct SDKAccount {
    std::string uid, nickname;
    int userType = -2;          // -1 known from before, 1 guest, 2 account, 3 of another service, -2 unknown
    bool isUIDChanged = false;  // another player's account
    std::string archiveJson;    // what the publisher keeps of its game

    static SDKAccount Parse(const std::string& text);
};
