/*
 * Fills one row of a result screen: the star, the goal's text and, where the label exists, the
 * progress all follow one result.
 */
#include "battle_ui/GoalRow.h"

#include "level/GoalText.h"

COMPONENT(GoalRow, Component)

void GoalRow::Show(const LevelGoal& goal, const GoalResult& result) {
    imgLightStar->setActive(result.isReached);
    // Kinds without words keep what the screen says.
    if (std::string text = goalText(goal, GoalPlace::Result); !text.empty()) textTarget->text = text;
    if (textStatistics) textStatistics->text = resultText(goal, result);
    for (Ref<Label> label : {textTarget, textStatistics})
        if (label) label->color = result.isReached ? reachedColor : missedColor;
}
