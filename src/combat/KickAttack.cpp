#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"

// The hero's kick: strikes the enemy that the hero has chosen for it.
class KickAttack : public RoleSpawn {
protected:
    void SubInit() override {
        Ref<Enemy> victim = Player::Instance ? Player::Instance->kickTarget : nullptr;
        if (!victim || !spawnParent || !damagePoint) return;
        victim->isKickTarget = false;
        victim->ReceiveAttack(Strike::of(*spawnParent, *damagePoint));
    }
};
COMPONENT(KickAttack, RoleSpawn)
