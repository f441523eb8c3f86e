#pragma once
#include "data/Stored.h"

struct AchievementData;

// How far the player is with one achievement. All of it is kept in the store itself.
struct AchievementSaveData {
    explicit AchievementSaveData(const AchievementData& row);
    AchievementSaveData(AchievementSaveData&&) = default;

    int ID;
    Stored<int> Level;         // tier, from 0
    Stored<int> CurrentValue;  // compared with the tier's target
    Stored<int> Reached;       // 1: the tier's target is reached and not yet paid
    Stored<int> Completed;     // 1: the last tier is paid
};
