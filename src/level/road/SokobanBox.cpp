/*
 * Lets whoever pushes a box overlap it, and keeps it solid otherwise.
 */
#include "level/road/SokobanBox.h"

#include "combat/Player.h"
#include "engine/physics/Collider.h"
#include "level/GameSceneManager.h"
#include "pets/Pet.h"

COMPONENT(SokobanBox, Component)

void SokobanBox::wake() {
    bc = object().get<BoxCollider>();
    // Read once, so it holds as long as the box stays at this height.
    if (TheHighPoint) TheHighPointPos = TheHighPoint->position().y;
}

// The link is kept by the roles: each names the box it pushes, and the box looks for itself among
// them.
bool SokobanBox::isPushed() const {
    auto pushes = [this](const Ref<TeamRole>& role) { return role && role->SokobanBox == this; };
    if (pushes(Player::Instance)) return true;
    return GameSceneManager::Instance &&
           std::ranges::any_of(GameSceneManager::Instance->listGamePet,
                               [&](const Ref<Pet>& pet) { return pushes(pet); });
}

// Whoever pushes it reaches into it.
void SokobanBox::frame() {
    // Worked out anew each frame, so the box turns solid again when the push ends.
    if (bc) bc->isTrigger = !isNeedClimb && isPushed();
}

void SokobanBox::contactEnter(const Contact& contact) {
    if (contact.object().tag() == "Box") isNeedClimb = true;
}
