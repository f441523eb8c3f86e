#pragma once
#include <source_location>
#include <string>

enum class E_LogLevel {
    NONE = 0,
    DEBUG = 1,
    INFO = 2,
    WARNING = 4,
    ERROR = 8,
    EXCEPTION = 16,
    CRITICAL = 32
};

// The developers' log: lines with date and level, written through the engine's log.
class DebugUtil {
public:
    static int CurrentLogLevels;  // sum of the enabled levels

    // With isShowStack the line ends with the caller's place.
    using Place = std::source_location;
    static void Info(const std::string& message, bool isShowStack = false, Place caller = Place::current());
    static void Warning(const std::string& message, bool isShowStack = false,
                        Place caller = Place::current());
    static void Error(const std::string& message, bool isShowStack = false, Place caller = Place::current());
    static void Critical(const std::string& message, bool isShowStack = false,
                         Place caller = Place::current());
    // A step of the game's start, with the seconds since the program began.
    static void LaunchStep(const char* step);
};
