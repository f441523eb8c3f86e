/*
 * Joins the hero as his shield when it is shown, and leaves him when its time runs out or
 * something else hides it.
 */
#include "pets/PetShield.h"

#include "combat/Player.h"

COMPONENT(PetShield, Component)

void PetShield::enable() {
    Player::Instance->AddShield(this);
}

void PetShield::frame() {
    ShieldContinueTm -= Time::gameStep();
    if (ShieldContinueTm <= 0) object().setActive(false);
}

void PetShield::disable() {
    if (Player::Instance) Player::Instance->RemoveShield();
}
