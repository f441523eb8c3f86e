#pragma once
#include <string>
#include <string_view>

#include "level/LevelInfor.h"

// Where a goal of a level is told. The screens write lists of enemies in their own ways.
enum class GoalPlace {
    Banner,       // at a level's start, on the level list and on the classic screens: "Defeat 3×Spider"
    Preparation,  // "Defeat 3 × Spider"
    Result,       // "Defeat Spider×3"
};

// Text key of a kind of enemies, as goals and bosses' bars show it; empty for kinds that neither names.
std::string_view enemyNameKey(EnemyType enemyType);

// A goal in the player's words. Empty for kinds that a place has no words for.
std::string goalText(const LevelGoal& goal, GoalPlace place);
// Several, in one line.
std::string goalText(const std::vector<LevelGoal>& goals, GoalPlace place);
// How far the player came: "74 s", "Done".
std::string resultText(const LevelGoal& goal, const GoalResult& result);
