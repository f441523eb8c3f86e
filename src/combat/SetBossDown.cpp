#include "combat/Player.h"
#include "enemies/Enemy.h"

// In a step of a skill: the boss of the hero's QTE may be knocked down from now on.
class SetBossDown : public Component {
public:
    void enable() override {
        if (Ref<Enemy> boss = Player::Instance->CurQTEs.CurQTEBoss) boss->isCanBossDown = true;
    }
};
COMPONENT(SetBossDown, Component)
