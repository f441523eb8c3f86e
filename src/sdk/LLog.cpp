/*
 * Passes messages on to the engine's log while the switch of their level is on; debug lines go out
 * as Info.
 */
#include "sdk/LLog.h"

#include "engine/core/Log.h"

using engine::Log;

bool LLog::isShownDebug = true;
bool LLog::isShownWarning = true;
bool LLog::isShowError = true;

void LLog::d(const std::string& message) {
    if (isShownDebug) Log::write(Log::Level::Info, message);
}
void LLog::w(const std::string& message) {
    if (isShownWarning) Log::write(Log::Level::Warning, message);
}
void LLog::e(const std::string& message) {
    if (isShowError) Log::write(Log::Level::Error, message);
}

// Sets all three switches at once: 5 shows debug and errors and hides warnings.
void LLog::SetPrintLogTypes(int mask) {
    isShownDebug = mask & 1;
    isShownWarning = mask & 2;
    isShowError = mask & 4;
}
