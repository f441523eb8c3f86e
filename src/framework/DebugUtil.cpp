/*
 * Writes log lines with time, level and, if wanted, the caller's file and line. The four level
 * methods share `write`, which drops a message whose level has no bit in the mask. `LaunchStep`
 * goes straight to the log, so the mask doesn't silence it.
 */
#include "framework/DebugUtil.h"

#include "engine/core/FieldTypes.h"
#include "engine/core/Log.h"
#include "framework/Clock.h"

using engine::Log;

// A mask with its six lowest bits set.
int DebugUtil::CurrentLogLevels = 63;

// Taken while the program's static data is set up. A steady clock isn't moved by changes to the
// system's time.
static const auto programStart = std::chrono::steady_clock::now();

static void write(E_LogLevel level, Log::Level platformLevel, const std::string& message, bool isShowStack,
                  const std::source_location& caller) {
    if (!(DebugUtil::CurrentLogLevels & int(level))) return;
    // The time comes from `Clock`, so a clock that was set for a test shows in the log too.
    std::string line = fmt::format("{} [{}]: {}", Clock::now().text(), engine::enumName(level), message);
    if (isShowStack) line += fmt::format(" ({}:{})", caller.file_name(), caller.line());
    Log::write(platformLevel, line);
}

void DebugUtil::Info(const std::string& message, bool isShowStack, Place caller) {
    write(E_LogLevel::INFO, Log::Level::Info, message, isShowStack, caller);
}
void DebugUtil::Warning(const std::string& message, bool isShowStack, Place caller) {
    write(E_LogLevel::WARNING, Log::Level::Warning, message, isShowStack, caller);
}
void DebugUtil::Error(const std::string& message, bool isShowStack, Place caller) {
    write(E_LogLevel::ERROR, Log::Level::Error, message, isShowStack, caller);
}
void DebugUtil::Critical(const std::string& message, bool isShowStack, Place caller) {
    // Goes out at the platform's Error level, like `Error`; the level's name in the line tells
    // them apart.
    write(E_LogLevel::CRITICAL, Log::Level::Error, message, isShowStack, caller);
}

void DebugUtil::LaunchStep(const char* step) {
    std::chrono::duration<double> since = std::chrono::steady_clock::now() - programStart;
    Log::info("{}{:.3f}", step, since.count());
}
