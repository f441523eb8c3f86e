#include "combat/Player.h"
#include "engine/physics/Collider.h"
#include "level/drops/Drop.h"

// An orb that heals. It finds the hero wherever he is.
class ItemoMoveFly : public Drop {
public:
    int HpAdd = 20;  // hit points for each level of the hero
    FIELDS(HpAdd)

    ItemoMoveFly() {
        AttractRadius = std::numeric_limits<float>::max();
        flySpeed = 10;
        takeDistance = 0.1f;
        isLasting = true;
    }
    void contactEnter(const Contact& contact) override {
        if (contact.object().tag() == "Player") take();
    }

protected:
    bool collect() override {
        Player::Instance->SetAddHp(HpAdd * Player::Instance->level);
        return true;
    }
};
COMPONENT(ItemoMoveFly, Drop)
