#pragma once
#include <string>

// What the publisher's store tells the settings and the start of the game.
class LPaymentSDK {
public:
    static std::string GetHelp();
    static std::string GetAbout();
    static bool IsOpenMusic() { return true; }    // the game starts with its sound on
    static bool HaveMoreGame() { return false; }  // whether the settings offer more games
    static void StartMoreGame();
    static void exitGame();

    // Whose SIM card the device has: LPomvara's switches say.
    static bool IsCTCard();
    static bool IsCMCard();
    static bool IsCUCard();
    static std::string GetPhoneCardSymbol();
};
