#pragma once
#include "framework/Game.h"

// Something that bursts out of an enemy and flies to the hero.
class Drop : public Component {
public:
    // Whoever spawned it calls this once.
    virtual void Explode() = 0;
};
