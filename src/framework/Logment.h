#pragma once
#include <string>

// Logs of what the player does, on their way to the publisher's log service.
class Logment {
public:
    // The player went from one page to another, or pressed a control of it. `beforePanel` is the page before.
    static void SetPageLog(bool isPage, const std::string& oriPage, const std::string& goalPage,
                           const std::string& beforePanel);
    // The end of a level; the distance counts where the goal is a place.
    static void SetDeathLog(bool beWin, int getCoins, float distance = 0);
};
