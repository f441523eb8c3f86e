#include "enemies/Enemy.h"

// A coin monster. Kicks, homing shots and throws pay twice: whatever strikes it without a grab of its own.
class GoldEnemy : public Enemy {
public:
    using Enemy::ReceiveAttack;
    void ReceiveAttack(AttackParam attackParam) override {
        Enemy::ReceiveAttack(std::move(attackParam));
        dropCoins();
    }
};
COMPONENT(GoldEnemy, Enemy)
