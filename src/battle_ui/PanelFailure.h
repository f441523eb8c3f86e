#pragma once
#include "battle_ui/GoalRow.h"
#include "battle_ui/LostLevel.h"
#include "engine/ui/Image.h"
#include "menus/heroes/StarRow.h"

// An older screen for a lost level, which no level opens. It tells of the current hero, and how far he came.
class PanelFailure : public LostLevel {
public:
    Ref<Label> textName;
    Ref<Image> imgProtrait, imgRect;
    std::vector<const Sprite*> spRect;  // frames: of the first three heroes, and of the others
    Ref<StarRow> tfStar;
    Ref<Object> objRedCoin;  // he can still gain levels
    std::vector<Ref<GoalRow>> target;
    Ref<Object> goStrong, btnRepeat;
    FIELDS(textName, imgProtrait, imgRect, spRect, tfStar, objRedCoin, target, goStrong, btnRepeat)

    void enable() override;
    void UpdateDisplay();
    void ShowTexts() override { UpdateDisplay(); }

protected:
    void InitDisplay() override;

private:
    Routine reveal();
};
