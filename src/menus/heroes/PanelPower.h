#pragma once
#include "framework/Panel.h"
#include "menus/heroes/PowerRoll.h"

// Shows for a moment what a change has made of the current hero's power.
class PanelPower : public Panel {
public:
    Ref<PowerRoll> power;
    float life = 1.5f;  // seconds of game time that it stays open, from the last change on
    FIELDS(power, life)

    // After a step: once its tip has risen. `before` is the hero's power before it.
    static void ShowLater(Component& host, int before);
    void SwitchPower(int Num);  // his power before the change
    CALLABLE(SwitchPower)

    void enable() override;
    void frame() override;

private:
    float left = 0;
};
