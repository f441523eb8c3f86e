#pragma once
#include "framework/Game.h"

class Enemy;

// In a skill: gathers enemies, and flings them all away at its end, each as far as chance wants.
class Suction : public Component {
public:
    float endAnimaEnd = 1;  // when it ends: see each kind
    // Between these lies the speed of each throw, in units a second: upward, and along the hero's facing.
    float minAdsorptionForceY = 10, maxAdsorptionForceY = 15;
    float minAdsorptionForceZ = 10, maxAdsorptionForceZ = 20;
    FIELDS(endAnimaEnd, minAdsorptionForceY, maxAdsorptionForceY, minAdsorptionForceZ, maxAdsorptionForceZ)

    void enable() override;
    void disable() override;

protected:
    bool has(Enemy& enemy) const;
    void flingAll();

    std::vector<Ref<Enemy>> adsorbEnemyList;  // those that it has caught
    float curTime = 0;                        // seconds since it was switched on
};
