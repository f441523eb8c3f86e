/*
 * Adds to the general level preparation a text of the goals, a finger that points beginners to the
 * start, and the way back.
 */
#include "menus/front/PanelChapterGoal_new.h"

#include "data/DataManager.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"

COMPONENT(PanelChapterGoal_new, LevelPreparation)

void PanelChapterGoal_new::firstFrame() {
    constexpr int lastLesson = 2;    // index of the level after which nobody needs the finger
    constexpr float settled = 0.2f;  // seconds
    // Progress is compared inclusively: a saved 2 still brings the finger, a 3 doesn't. The short
    // wait comes before tipInfoStart is pointed at.
    if (DataManager::Instance->savePassChapterI <= lastLesson)
        Tool::SetCoroutine(
            *this, [this] { DataManager::Instance->ShowFinger(tipInfoStart); }, settled);
}

void PanelChapterGoal_new::UpdateGoal() {
    // Emptied first, so that no goals of an earlier level stay when nothing is selected.
    textGoal->text.clear();
    if (const LevelInfor* stars = LevelManger::Instance->selectedStars())
        textGoal->text = goalText(stars->levelGoals, GoalPlace::Preparation);
}

void PanelChapterGoal_new::OnClickBack() {
    SoundManager::self->playPress(SoundManager::self->exit_);
    Close();
    if (!UIManager::GetUIObject(EnumUIType::PanelSelectChapter_New))
        UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}

std::vector<EnumUIType> PanelChapterGoal_new::menus() const {
    return {EnumUIType::PanelChapterGoal_New, EnumUIType::PanelSelectChapter_New};
}
