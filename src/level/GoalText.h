#pragma once
#include <string>

#include "level/LevelInfor.h"

// Where a goal of a level is told. The screens write lists of enemies in their own ways.
enum class GoalPlace {
    Banner,       // at a level's start, on the level list and on the classic screens: "Defeat 3×Spider"
    Preparation,  // "Defeat 3 × Spider"
    Result,       // "Defeat Spider×3"
};

// A goal in the player's words. Empty for kinds that a place has no words for.
std::string goalText(const LevelGoal& goal, GoalPlace place);
// Several, in one line.
std::string goalText(const std::vector<LevelGoal>& goals, GoalPlace place);
// How far the player came: "74 s", "Done".
std::string resultText(const LevelGoal& goal, const GoalResult& result);
