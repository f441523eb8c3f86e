/*
 * Declares the game's side of the SDK interface, which asks about items and levels and orders
 * changes to them.
 */
#pragma once
#include "sdk/LSDKInf.h"

// What the publisher's services may do in the game.
class DefaultSDKInfImpl : public LSDKInf {
public:
    void ShowAlertTip(const std::string& tip) override;
    std::string getPackageData() override;
    // With isBasicDataAlreadyChanged set, only the effects of the new count are applied.
    bool ChangeItemCount(int itemId, int count, bool isBasicDataAlreadyChanged) override;
    void UpgradeItem(int itemId, int changeLevel, bool isBasicDataAlreadyChanged) override;
    int GetGameLevel(bool isMaxLevel) override;
    void OpenLevel(int levelCount, LOpenLevelType type) override;
    void OnGotServerItemReward(const std::string& serverData) override;
};
