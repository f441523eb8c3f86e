#include "sdk/LPaymentSDK.h"

#include "sdk/KVOSDK.h"

std::string LPaymentSDK::GetHelp() {
    return KVOSDK::user->getHelp();
}
std::string LPaymentSDK::GetAbout() {
    return KVOSDK::user->getAbout();
}
void LPaymentSDK::StartMoreGame() {
    KVOSDK::push->startMoreGame();
}
