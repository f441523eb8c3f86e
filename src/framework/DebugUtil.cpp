#include "framework/DebugUtil.h"

#include "engine/core/Log.h"
#include "framework/Clock.h"

using engine::Log;

int DebugUtil::CurrentLogLevels = 63;

static const auto programStart = std::chrono::steady_clock::now();

static void write(E_LogLevel level, Log::Level platformLevel, const char* name, const std::string& message) {
    if (DebugUtil::CurrentLogLevels & int(level))
        Log::write(platformLevel, fmt::format("{} [{}]: {}", Clock::now().text(), name, message));
}

void DebugUtil::Info(const std::string& message) {
    write(E_LogLevel::INFO, Log::Level::Info, "INFO", message);
}
void DebugUtil::Warning(const std::string& message) {
    write(E_LogLevel::WARNING, Log::Level::Warning, "WARNING", message);
}
void DebugUtil::Error(const std::string& message) {
    write(E_LogLevel::ERROR, Log::Level::Error, "ERROR", message);
}
void DebugUtil::Critical(const std::string& message) {
    write(E_LogLevel::CRITICAL, Log::Level::Error, "CRITICAL", message);
}

void DebugUtil::LaunchStep(const char* step) {
    std::chrono::duration<double> since = std::chrono::steady_clock::now() - programStart;
    Log::info("{}{:.3f}", step, since.count());
}
