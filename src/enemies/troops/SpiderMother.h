#pragma once
#include "enemies/Enemy.h"

class BlewSpider;
class GuardsSpider;

// The spider queen. She nests at the door that is farther from the hero and throws exploding spiders from
// there, while guards patrol before her. A hit from near drives her out to fight; left alone, she nests anew.
class SpiderMother : public Enemy {
public:
    float callCD = 10;         // seconds between two calls
    float attackStateCD = 10;  // so long she fights after the last hit
    FIELDS(callCD, attackStateCD)

    // --- of her present life
    std::vector<Ref<BlewSpider>> blewSpiders;  // those that she threw, while they live
    std::vector<Ref<GuardsSpider>> guardsSpiders;
    bool isFindTarget = false;           // she is on her way to a nest,
    float spawnPosZ = 0;                 // which is there,
    Ref<GroundBoard> spawnBoard;         // on this platform
    bool isSpawn = false;                // she nests
    int canSpawnNum = 0;                 // spiders that she may throw
    bool isCanCall = true;               // from callTm on
    bool isAttackState = false;          // she fights, until attackEndTm
    double callTm = 0, attackEndTm = 0;  // game time

    void AddToBlew(BlewSpider& spider);
    void RemoveFromBlew(BlewSpider& spider);
    void AddToGuards(GuardsSpider& guard);
    void RemoveFromGuards(GuardsSpider& guard);
    void SetIgnoreAttack();  // sends the guards at the hero

    void chooseNest();
    void settle();  // in the nest
    float GetSpawnPos() const;
    Ref<GroundBoard> GetTargetBoard() const;

    void InitData() override;
    void SubOnDisable() override;
    void SubUpdate() override;
    StateType usualState() const override {
        return isSpawn ? StateType::Spawn : isFindTarget ? StateType::FindTarget : StateType::Move;
    }

    // --- hits and commands
    bool AttackToSet(AttackParam& hit) override;
    void SetRealHurt(AttackParam& hit) override;
    void HpReduceToSet(AttackParam& hit) override;
    void GetHurtAnimation(AttackParam& hit) override;
    void SetHurtAnimation(AttackParam& hit) override;
    bool GetIsCanBeAdsorption() override;
    bool GetIsCanBeGrab() override { return false; }
    void SetAwayWhenBite(bool isBite) override;
    void SetProvokeWhenDead(bool isDead) override { isPlayerDead = isDead; }
    void SetEnemyFear() override {}
    void SetEnemyProvocative() override;

protected:
    bool isUntouchable() const override;

private:
    bool isHeroNear() const { return std::abs(DistanceToPlayer) < minSearchTargetDistance; }
};
