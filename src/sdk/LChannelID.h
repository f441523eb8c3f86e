#pragma once
#include <string>

// Which store the game was published through, by its channel id.
class LChannelID {
public:
    static const std::string& Current();

    static bool IsCM();
    static bool IsCU();
    static bool IsCT();
    static bool IsCMMM();
    static bool IsOperators();  // one of the phone carriers above
    static bool Is7162();
    static bool IsQihoo();
    static bool IsBaidu();
    static bool IsOppo();
    static bool IsHuawei();
    static bool IsVIVO();
    static bool IsPPS();
    static bool IsAliOS();
};
