/*
 * Forwards the settings' requests to KVOSDK and the questions about the SIM card to LPomvara,
 * keeping no state of its own.
 */
#include "sdk/LPaymentSDK.h"

#include "sdk/KVOSDK.h"
#include "sdk/LPomvara.h"

std::string LPaymentSDK::GetHelp() {
    return KVOSDK::user->getHelp();
}
std::string LPaymentSDK::GetAbout() {
    return KVOSDK::user->getAbout();
}
void LPaymentSDK::StartMoreGame() {
    KVOSDK::startMoreGame();
}
void LPaymentSDK::exitGame() {
    KVOSDK::ExitGame();
}

// This and the three below read LPomvara's Instance untested, so it must have woken.
bool LPaymentSDK::IsCTCard() {
    return LPomvara::Instance->mIsCTCardPC;
}
bool LPaymentSDK::IsCMCard() {
    return LPomvara::Instance->mIsCMUserPC;
}
bool LPaymentSDK::IsCUCard() {
    return LPomvara::Instance->mIsCUCardPC;
}
std::string LPaymentSDK::GetPhoneCardSymbol() {
    return LPomvara::Instance->phoneCardSymbl;
}
