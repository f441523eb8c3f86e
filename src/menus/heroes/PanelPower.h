#pragma once
#include "framework/Panel.h"
#include "menus/heroes/PowerRoll.h"

// Shows for a moment what a change has made of the current hero's power.
class PanelPower : public Panel {
public:
    Ref<PowerRoll> power;
    float life = 1.5f;  // seconds that it stays open, from the last change on; a pause doesn't stop them
    FIELDS(power, life)

    // After a step on the host's screen: once its tip has gone, nothing lies over the screen, and it shows
    // the same hero. `before` is his power before it.
    static void ShowLater(Component& host, int before);
    void SwitchPower(int Num);  // the current hero's power before the change
    CALLABLE(SwitchPower)

    void enable() override;
    void lateFrame() override;

private:
    float left = 0;
    int hero = 0;       // whose power it shows
    Ref<Object> below;  // what it opened over: in menus the top bar, over a level the page
};
