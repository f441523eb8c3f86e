#include "enemies/troops/Dog.h"

#include "combat/Player.h"

COMPONENT(Dog, Enemy)

void Dog::InitData() {
    isFlutter = isFindTarget = false;
    DogInit();
}

void Dog::SetBiteHurt() {
    AddForce(object().forward() * hurtForce.z + vec3(0, hurtForce.y, 0));
    ChangeState(StateType::BiteHurt);
}

bool Dog::isHoldingHero() const {
    Ref<Player> hero = Player::Instance;
    return hero && hero->curSpecialType == SpecialType::BeBitten && hero->curSpecialAttack &&
           hero->curSpecialAttack->specialObj == &object();
}

// The record is shared by all dogs of its kind, so it can't name one of them.
SpecialAttackPtr Dog::grab(const SpecialAttack& like) const {
    auto own = std::make_shared<SpecialAttack>(like);
    own->specialObj = object();
    return own;
}

void Dog::leaveState(StateType next) {
    using enum StateType;
    Enemy::leaveState(next);
    if (curStateType == Skill && std::exchange(isFlutter, false)) isFindTarget = true;
    if (curStateType == Bite) ChoseNextSkill();  // he gets time before the next pounce
    // Torn away from him, or gone, it lets him go.
    if (curStateType == Bite && next != BiteHurt && next != BiteOver && isHoldingHero())
        Player::Instance->RemoveSpecialAttack();
    // Left on, they would move the camera when the pool uses it again.
    if (next == None)
        for (const Ref<Object>& look : {specialAttackCameraGoTf, specialAttackCameraBackTf})
            if (look) look->setActive(false);
}
