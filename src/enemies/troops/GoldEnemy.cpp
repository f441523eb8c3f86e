#include "data/DataManager.h"
#include "enemies/Enemy.h"

// A coin monster: it pays for every hit. Kicks, homing shots and throws pay twice: whatever strikes it
// without a grab of its own.
class GoldEnemy : public Enemy {
public:
    using Enemy::ReceiveAttack;
    void ReceiveAttack(AttackParam attackParam) override {
        Enemy::ReceiveAttack(std::move(attackParam));
        dropCoins();
    }
    bool runsAway() const override { return true; }

protected:
    void payForHit(const AttackParam& hit) override {
        DataManager::Instance->damageCount += hit.damage;
        dropCoins();
    }
};
COMPONENT(GoldEnemy, Enemy)
