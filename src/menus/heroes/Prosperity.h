#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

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

// The five stats of the current hero: life, attack, critical rate and damage, dodge rate. Or those of a pet,
// whose last one is the time for which it stays.
class Prosperity : public Component {
public:
    bool isPet = false;
    std::vector<Ref<StatRow>> stats;
    FIELDS(isPet, stats)

    void UpdataProsperity();
    void UpdataPetProsperity(int pet);

    void firstFrame() override;
};
