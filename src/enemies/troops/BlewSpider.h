#pragma once
#include "enemies/troops/SpiderMother.h"

// A spider that walks at the hero and bursts beside him; also when it is killed there.
class BlewSpider : public Enemy {
public:
    float explosionRadius = 3;  // so near to him, along the level, it begins to
    Template explosionEffect;   // the blast,
    vec3 pos{0};                // and where it goes off, from its feet, as it looks
    FIELDS(explosionRadius, explosionEffect, pos)

    Ref<SpiderMother> host;  // the queen that threw it, or none
    void SetHost(SpiderMother& queen) { host = queen; }

    void ExplosionHurt();

    void SubOnDisable() override;

    // It only walks and bursts: nothing holds, afflicts or frightens it.
    void GetDefense(AttackParam&) override { isDefense = false; }
    void SetRealHurt(AttackParam& hit) override;
    bool GetIsCanShowHurt(AttackParam&) override { return curStateType != StateType::Explosion; }
    void setDebuff(AttackParam&) override {}
    bool GetIsCanFlash(int) override { return false; }
    void GetHurtAnimation(AttackParam& hit) override;
    bool GetIsCanBeAdsorption() override { return false; }
    bool GetIsCanBeGrab() override { return false; }
    bool GetIsCanBeCorrect() override { return false; }
    void SetEnemyFear() override {}
    void SetIgnoreCd(bool) override {}
};
