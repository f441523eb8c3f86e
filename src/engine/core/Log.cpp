/*
 * Writes messages to one spdlog logger on the standard error stream and then announces them to
 * listeners. write drops what lies below the lowest level before either step.
 */
#include "engine/core/Log.h"

#include <spdlog/sinks/stdout_sinks.h>
#include <spdlog/spdlog.h>

namespace engine {
namespace {

Log::Level lowest = Log::Level::Info;

spdlog::logger& logger() {
    // Made once: spdlog registers loggers by name and refuses a second "game".
    static auto made = [] {
        auto log = spdlog::stderr_logger_mt("game");
        log->set_pattern("%H:%M:%S.%e %L %v");
        return log;
    }();
    return *made;
}

}  // namespace

void Log::write(Level level, const std::string& message) {
    if (level < lowest) return;
    switch (level) {
        case Level::Info:
            // Passed as a finished text, not as a format, so braces in it are printed as they are.
            logger().info(message);
            break;
        case Level::Warning:
            logger().warn(message);
            break;
        case Level::Error:
            logger().error(message);
            break;
    }
    // A listener that logs must not be called for its own line again.
    static bool announcing = false;
    // A line logged by a listener is written, but not announced.
    if (announcing) return;
    announcing = true;
    try {
        written()(level, message);
    } catch (const std::exception& e) {
        // Goes straight to the logger, past the listeners.
        logger().error("a log listener failed: {}", e.what());
    }
    announcing = false;
}

Event<Log::Level, const std::string&>& Log::written() {
    static Event<Level, const std::string&> event;
    return event;
}

void Log::setLowest(Level level) {
    lowest = level;
}

}  // namespace engine
