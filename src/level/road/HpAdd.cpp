#include "combat/Player.h"
#include "engine/content/Template.h"
#include "engine/physics/Collider.h"
#include "framework/Pool.h"
#include "framework/ResourcePool.h"

// Healing that lies in the level until the hero touches it.
class HpAdd : public Component {
public:
    int hpAdd = 200;  // hit points
    Template hpAddEffect;
    FIELDS(hpAdd, hpAddEffect)

    void contactEnter(const Contact& contact) override {
        if (!running() || contact.object().tag() != "Player") return;
        Player::Instance->SetAddHp(hpAdd);
        if (hpAddEffect)
            ResourcePool::Instance().Spawn(hpAddEffect, Player::Instance->object().position(), {1, 0, 0, 0},
                                           contact.object());
        Pool::SetRecycleOrDestroy(object());
    }
};
COMPONENT(HpAdd, Component)

// Heals the fighter it belongs to, each time it is switched on.
class AddHp : public Component {
public:
    float addHp = 0.1f;  // share of all his hit points
    FIELDS(addHp)

    void enable() override {
        if (Ref<RoleBase> parent = object().getUpward<RoleBase>()) parent->AddHp(addHp);
    }
    // It is over for one who leaves the field: he isn't healed again when he comes back.
    void disable() override { object().setActive(false); }
};
COMPONENT(AddHp, Component)
