#pragma once
#include "engine/ui/Label.h"
#include "level/LevelInfor.h"

// The goal of a star, on the screens that end a level.
class GoalRow : public Component {
public:
    Ref<Object> imgLightStar;   // lit once it was reached
    Ref<Label> textTarget;      // the goal
    Ref<Label> textStatistics;  // and how far the player came, where the screen tells that
    Color reachedColor{1, 1, 1, 1}, missedColor{1, 1, 1, 1};
    FIELDS(imgLightStar, textTarget, reachedColor, missedColor)
    OPTIONAL_FIELDS(textStatistics)

    void Show(const LevelGoal& goal, const GoalResult& result);
};
