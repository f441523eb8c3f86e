#pragma once
#include "enemies/ride/RideEnemy.h"

// An eye that never looks away from the hero: it backs off before him, and follows when he has passed it.
class EyeEnemy : public RideEnemy {
public:
    StateType usualState() const override { return isHeroToRight() ? StateType::Move : StateType::Back; }

protected:
    void act() override;
};
