#pragma once
#include "framework/Game.h"

// On an object around the hero: while it is shown, hits and debuffs take from its life instead of his.
class PetShield : public Component {
public:
    float curLife = 0;
    float ShieldContinueTm = 0;  // seconds it still lasts

    void enable() override;
    void frame() override;
    void disable() override;
};
