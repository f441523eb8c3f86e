#pragma once
#include <functional>
#include <map>
#include <string>
#include <string_view>

// The kind of store that the build is for.
enum class LGameChannel {
    默认 = 0,
    奇虎360 = 1,
    腾讯 = 2,
    腾讯专版 = 3,
    百度 = 4,
    移动 = 5,
    移动MM = 7,
    联通 = 9,
    电信 = 10,
    悠悠村 = 12,
    PPS = 13,
    小米纯净包 = 14,
    安智包 = 15,
    陌陌包 = 16,
    乐视 = 17
};

// Facts of the build, and the switches that the publisher sets from afar.
class LBaseData {
public:
    static int appId;  // the build's number at the publisher, -1 before the game starts
    static LGameChannel gameChannel;

    // --- from the publisher's package list
    static std::map<std::string, std::string, std::less<>> serverDynamicData;  // its parameters
    static std::string serverControlData;  // the whole of the last list that reported success
    static bool isNeedCurrencyConfirm;     // a spend is to be confirmed: until a list says otherwise
    static bool isOpenChannelIcon;         // the store's icon is to be shown

    // The switch as the account service knows it, else as the package list has it, else the default, which
    // also stands in for a text that is no such value. A flag is on above 0.
    static bool GetServerParamB(std::string_view key, bool defaultVal);
    static int GetServerParamI(std::string_view key, int defaultVal);
    static float GetServerParamF(std::string_view key, float defaultVal);
    static std::string GetServerParamS(std::string_view key, std::string_view defaultVal);
};
