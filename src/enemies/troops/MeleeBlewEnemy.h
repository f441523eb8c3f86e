#pragma once
#include "enemies/Enemy.h"

class XiaoDi;

// A bomber. It calls minions, and badly hurt it runs at the hero and bursts.
class MeleeBlewEnemy : public Enemy {
public:
    float CallCd = 5;           // seconds between two calls
    float explosionCd = 10;     // seconds until it may burst: from the start, and from a grab
    float explosionRadius = 3;  // so near to its target, along the level, it does
    SoundClip explosionAC;
    FIELDS(CallCd, explosionCd, explosionRadius, explosionAC)

    static constexpr int mostMinions = 3;

    // --- of its present life
    std::vector<Ref<XiaoDi>> xiaoDis;         // those that it called, while they live
    float curCallCd = 0, curExplosionCd = 0;  // seconds left
    bool isExplosionState = false;            // it runs to its end, whatever flinch comes between

    void Add(XiaoDi& minion);
    void Remove(XiaoDi& minion);
    void giveUpBursting();  // the hero has grabbed it

    void InitData() override;
    void SubOnDisable() override;
    void SubUpdate() override;
    bool GetIsCanBeAdsorption() override { return !isExplosionState && Enemy::GetIsCanBeAdsorption(); }
    StateType usualState() const override {
        return isExplosionState ? StateType::MoveToPlayer : StateType::Move;
    }
};
