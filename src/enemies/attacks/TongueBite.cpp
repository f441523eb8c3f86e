#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/troops/Dog.h"

// In a step of a dog's skill: bites the hero whom its tongue has caught, unless he has got away meanwhile.
class TongueBite : public Component {
public:
    AnimaPointPtr damagePoint = std::make_shared<AnimaPoint>();  // its damageR is the reach
    SpecialAttack specialAttack;
    FIELDS(damagePoint, specialAttack)

    void enable() override {
        Ref<Dog> dog = object().getUpward<Dog>();
        Ref<Player> hero = Player::Instance;
        if (!dog || !hero || !dog->isFlutter) return;
        vec3 gap = hero->object().position() - dog->object().position();
        dog->isFlutter = std::abs(gap.z) <= damagePoint->damageR && std::abs(gap.y) <= damagePoint->damageR;
        if (dog->isFlutter) hero->ReceiveAttack(Strike::of(*dog, *damagePoint), dog->grab(specialAttack));
    }
};
COMPONENT(TongueBite, Component)
