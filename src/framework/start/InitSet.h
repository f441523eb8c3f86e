#pragma once
#include "framework/Game.h"

// Switches for developers, set on the object in the scene "UI". All off for players.
class InitSet : public Component {
public:
    static Ref<InitSet> instance;

    bool isClearAll = false;         // every start begins with an empty save
    bool isPassAllChapter = false;   // all levels count as passed
    bool isPassSelectLevel = false;  // the levels up to unlockLevel do
    int unlockLevel = 0;
    bool isAllStar = false;    // the unlocked levels have three stars each
    bool hideEnemyLog = true;  // off: every state change of an enemy is logged
    bool isTestCode = false;   // redeem codes and keys for developers
    FIELDS(isClearAll, isPassAllChapter, isPassSelectLevel, unlockLevel, isAllStar, hideEnemyLog, isTestCode)

    void wake() override;
};
