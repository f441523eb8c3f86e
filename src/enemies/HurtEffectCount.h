#pragma once
#include "framework/Game.h"

// On a hit effect: counts it as alive in DataManager.hurtEffectCount until it is hidden.
class HurtEffectCount : public Component {
public:
    void count();
    void disable() override;

private:
    bool isCounted = false;
};
