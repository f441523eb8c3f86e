/*
 * Hands page changes and level results on to LLogSender.
 */
#include "framework/Logment.h"

#include "data/DataManager.h"
#include "sdk/LLogSender.h"

void Logment::SetPageLog(bool isPage, const std::string& oriPage, const std::string& goalPage,
                         const std::string& beforePanel) {
    LLogSender::SendPageLog(isPage, oriPage, goalPage, beforePanel);
}

void Logment::SetDeathLog(bool beWin, int getCoins, float distance) {
    // Revives and time used are read at the moment of the call, so call this before they are
    // reset.
    const DataManager& data = *DataManager::Instance;
    LLogSender::sendPlayLog(beWin, data.curReviveNum, distance, 0, data.passGameUseTime, getCoins);
}
