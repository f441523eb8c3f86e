#pragma once
#include <fmt/format.h>

#include <string>
#include <string_view>

#include "engine/core/Action.h"

namespace engine {

// The program's log: one line a message, on the standard error stream.
class Log {
public:
    enum class Level { Info, Warning, Error };

    template <class... Args>
    static void info(fmt::format_string<Args...> text, Args&&... args) {
        write(Level::Info, fmt::format(text, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void warning(fmt::format_string<Args...> text, Args&&... args) {
        write(Level::Warning, fmt::format(text, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void error(fmt::format_string<Args...> text, Args&&... args) {
        write(Level::Error, fmt::format(text, std::forward<Args>(args)...));
    }
    static void write(Level level, const std::string& message);

    // Raised for every message, after it was written.
    static Event<Level, const std::string&>& written();
    // Messages of a lower level are neither written nor announced.
    static void setLowest(Level level);
};

}  // namespace engine
