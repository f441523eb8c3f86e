/*
 * Switches a wall's collider and its visible look together. The wall starts switched off and is
 * registered with LevelManger from waking until it is disabled.
 */
#include "level/road/BlockCollider.h"

#include "level/LevelManger.h"

COMPONENT(BlockCollider, Component)

void BlockCollider::wake() {
    boxCollider = object().get<Collider>();
    SetBlock(false);
    LevelManger::Instance->AddToColliders(*this);
}

void BlockCollider::SetBlock(bool isBlock) {
    boxCollider->setEnabled(isBlock);
    if (solidLook) solidLook->setActive(isBlock);
}

void BlockCollider::disable() {
    if (LevelManger::Instance) LevelManger::Instance->RemoveCollider(*this);
}
