#pragma once
#include "engine/ui/Label.h"
#include "framework/Game.h"

// The hero's running combo. Digits that change pop.
class Combo : public Component {
public:
    static Ref<Combo> self;

    std::vector<Ref<Label>> imgNum;  // one for each digit, from the units up
    Ref<Object> goNum;               // all that shows
    FIELDS(imgNum, goNum)

    // 0: the combo is over.
    void SetConboNum(int num);

    void wake() override;
    void enable() override;
    void frame() override;

private:
    void pop(Label& digit);

    int oldNum = 0;      // shown now
    float leftTime = 0;  // seconds of game time until it hides, also where the level stops counting
};
