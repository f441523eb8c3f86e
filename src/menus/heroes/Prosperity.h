#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"
#include "menus/heroes/StarRow.h"

// One stat: its value, and what comes next.
class StatRow : public Component {
public:
    Ref<Label> textProsperity;         // the value
    Ref<Label> textProsperityAfter;    // what the next training adds
    Ref<Image> picFill, picFillAfter;  // bars of the value now, and at the next level
    // --- its training, where a screen offers it
    Ref<Label> textProptyLevel, textCostNum;
    Ref<Image> img_costIcon;
    Ref<Object> obj_proptyBtn;
    Ref<Object> obj_point;  // the player can afford it
    FIELDS(textProsperity, textProsperityAfter, picFill, picFillAfter)
    OPTIONAL_FIELDS(textProptyLevel, textCostNum, img_costIcon, obj_proptyBtn, obj_point)
};

// The five stats of the current hero: life, attack, critical rate and damage, dodge rate. Those of a pet,
// whose last one is the time for which it stays. Or the four bonuses of a holy item.
class Prosperity : public Component {
public:
    enum Kind { Hero = 0, Pet = 1, Holy = 2 };
    int kind = Hero;
    std::vector<Ref<StatRow>> stats;
    std::vector<Ref<Object>> effectLine;  // show that there is a next level
    Ref<StarRow> star;                    // the hero's or the pet's. The screen around it keeps them
    FIELDS(kind, stats, effectLine)
    OPTIONAL_FIELDS(star)

    void UpdataProsperity();
    void UpdataPetProsperity(int pet);
    void UpdataHolyProsperity(int holy);

    // Lights the stars that came after the first `beforeStageI` one after the other, then acts: at once when
    // another hero or pet is looked at. The caller runs them.
    Routine MaxStar(int beforeStageI, Action<> act);
    Routine MaxPetStar(int beforeStageI, Action<> act);
    // Celebrates the star that the current hero or pet has just got. When the player has seen it, it lights
    // up, and `act` runs.
    void CelebrateStar(Action<> act);

    void firstFrame() override;

private:
    void IfMax(bool isMax);
    Routine lightStars(int from, int to, std::function<bool()> isStillShown, Action<> act);
    Routine CloseEnlarge(int i);

    bool isFilled = false;
};
