#pragma once
#include <string>

enum class LOpenLevelType {
    解锁到指定关卡,  // up to the given level
    解锁后面关卡,    // a number of further levels
    开启全关卡       // all levels
};

// What the game lets the publisher's services do. It registers one with LPomvara.
class LSDKInf {
public:
    virtual ~LSDKInf() = default;
    virtual void ShowAlertTip(const std::string& tip) = 0;
    virtual std::string getPackageData() = 0;  // the player's items, as text
    // Grants an item. The flag says that the item store holds the change already.
    virtual bool ChangeItemCount(int itemId, int count, bool isBasicDataAlreadyChanged) = 0;
    virtual void UpgradeItem(int itemId, int changeLevel, bool isBasicDataAlreadyChanged) = 0;
    // The highest passed level, or the level being played.
    virtual int GetGameLevel(bool isMaxLevel) = 0;
    virtual void OpenLevel(int levelCount, LOpenLevelType type) = 0;
    // After a reward answer was handled; the text is the whole answer.
    virtual void OnGotServerItemReward(const std::string& serverData) = 0;
};
