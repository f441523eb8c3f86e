#pragma once
#include <string>

// The log lines of the publisher's services and of the item store. Each level has a switch.
class LLog {
public:
    static bool isShownDebug, isShownWarning, isShowError;

    static void d(const std::string& message);
    static void w(const std::string& message);
    static void e(const std::string& message);
    static void e(const std::exception& error) { e(std::string(error.what())); }
    // The sum of the levels to show: 1 debug, 2 warnings, 4 errors.
    static void SetPrintLogTypes(int mask);
};
