/*
 * Fills a screen for a lost level with the current hero, his stars and the goals. InitDisplay sets
 * the contents and starts reveal, which brings in rows and buttons step by step; UpdateDisplay
 * holds the part that ShowTexts can refresh later, the stars and the coin mark.
 */
#include "battle_ui/PanelFailure.h"

#include "battle_ui/HeroTitle.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "data/ShowGiftBox.h"
#include "level/LevelManger.h"

COMPONENT(PanelFailure, LostLevel)

void PanelFailure::enable() {
    LostLevel::enable();
    ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::Path_GameFalied);
}

void PanelFailure::InitDisplay() {
    constexpr int plainFrames = 3;
    int hero = DataManager::Instance->curPlayerI;
    textName->text = heroName(hero);
    imgProtrait->sprite = heroPortrait(hero);
    // Heroes 0 to 2 get frame 0, those from 3 on frame 1.
    imgRect->sprite = spRect.at(hero < plainFrames ? 0 : 1);
    UpdateDisplay();

    const LevelManger& level = *LevelManger::Instance;
    if (const LevelInfor* stars = level.selectedStars())
        for (size_t i = 0; i < std::min(target.size(), stars->levelGoals.size()); ++i) {
            const LevelGoal& goal = stars->levelGoals[i];
            // The goal is shown as missed, yet with the count that judge finds for it.
            target[i]->Show(goal, {.isReached = false, .count = level.judge(goal).count});
        }
    start(reveal());
}

void PanelFailure::UpdateDisplay() {
    const DataManager& data = *DataManager::Instance;
    tfStar->Show(data._savePlayers.at(size_t(data.curPlayerI)).stageI);
    objRedCoin->setActive(isHeroBelowLimit());
}

Routine PanelFailure::reveal() {
    for (auto& row : target)
        row->object().setActive(false);
    goStrong->setActive(false);
    btnRepeat->setActive(false);
    for (auto& row : target) {
        row->object().setActive(true);
        co_await gameSeconds(0.25f);
    }
    co_await gameSeconds(0.1f);
    goStrong->setActive(true);
    co_await gameSeconds(0.2f);
    btnRepeat->setActive(true);
}
