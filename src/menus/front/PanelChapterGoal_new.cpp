#include "menus/front/PanelChapterGoal_new.h"

#include "level/GoalText.h"
#include "level/LevelManger.h"

COMPONENT(PanelChapterGoal_new, LevelPreparation)

void PanelChapterGoal_new::UpdateGoal() {
    textGoal->text.clear();
    if (const LevelInfor* stars = LevelManger::Instance->selectedStars())
        for (const LevelGoal& goal : stars->levelGoals)
            textGoal->text += goalText(goal, GoalPlace::Preparation);
}

std::vector<EnumUIType> PanelChapterGoal_new::menus() const {
    return {EnumUIType::PanelChapterGoal_New, EnumUIType::PanelSelectChapter_New};
}
