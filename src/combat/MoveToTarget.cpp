#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "level/LevelManger.h"

// Steps of a skill that lead the hero's chain of kicks.

// The first one: takes him to the enemy that he kicks.
class MoveToTarget : public Component {
public:
    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        hero.GetLeastHpEnemy();
        hero.curKickNum = 0;
        if (hero.kickTarget)
            hero.goToKickTarget();
        else
            hero.SetAnimation(PlayerStateType::SpecialSkill);
    }
};
COMPONENT(MoveToTarget, Component)

// After each kick: on to the next enemy. The chain ends when nobody is left, or when it was long enough and
// its last target still lives.
class BatterSkill : public Component {
public:
    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        bool isStopped = hero.kickTarget && hero.kickTarget->curHp > 0 && hero.curKickNum >= hero.minKickNum;
        if (!isStopped) hero.GetLeastHpEnemy();
        if (isStopped || !hero.kickTarget)
            hero.SetAnimation(PlayerStateType::BackFly);
        else
            hero.goToKickTarget();
    }
};
COMPONENT(BatterSkill, Component)
