#pragma once
#include "enemies/Enemy.h"

class Ombrekk;

// An arm out of the ground. A room may release it: then it stands and fights like others. The swallowing boss
// calls it for one blow, or to throw the hero into its mouth: then nothing reaches it.
class Tentacle : public Enemy {
public:
    Color normalColor, hideColor{1, 1, 1, 0};  // its tint when it shows, and when it is gone
    FIELDS(normalColor, hideColor)

    bool isAttackCall = false, isCatchCall = false;  // why the boss called it, if he did
    Ref<Ombrekk> ombrekk;                            // who waits for the hero

    void AttackCall();
    void CatchCall(Ref<Ombrekk> boss);
    bool isCalled() const { return isAttackCall || isCatchCall; }

    void InitData() override;
    void SetComeAnimation() override;
    void SpawnInit(const EnemyClass& enemyClass) override;

    // --- nothing moves it
    void AddForce(vec3 dir) override {}
    void SetIgnoreCd(bool isIgnore) override {}
    bool GetIsCanBeAdsorption() override { return false; }
    bool GetIsCanBeGrab() override { return false; }
    bool GetIsCanBeCorrect() override { return false; }
    void SetEnemyFear() override {}

    bool GetIsCanReceive(AttackParam& attackParam) override;
    void GetDefense(AttackParam& attackParam) override { isDefense = false; }
    void GetHurtAnimation(AttackParam& attackParam) override;
    void SetAwayWhenBite(bool isBite) override;
    void SetEnemyProvocative() override;

protected:
    void leaveState(StateType next) override;
};
