/*
 * Breaks a building by playing one of its clips and showing an effect partway through. Until then
 * frame() keeps calling join(), which makes the building known to the level or to the current hero
 * and picks the clip through destoryI. Once it is broken, frame() waits for the clip to reach
 * showTm, shows the effect and switches the component off.
 */
#include "level/road/DynamicBuilding.h"

#include "combat/Player.h"
#include "combat/RolesId.h"
#include "engine/physics/Collider.h"
#include "level/LevelManger.h"

COMPONENT(DynamicBuilding, Component)

void DynamicBuilding::wake() {
    if (!animator) animator = object().getBelow<Animator>(true);
    if (animator) animator->play("Normal");
}

void DynamicBuilding::frame() {
    if (isBroken) {
        // The clip begins a frame later.
        if (animator && (animator->state().is("Normal") || animator->state().time < showTm)) return;
        if (effect) effect->setActive(true);
        setEnabled(false);
        return;
    }
    constexpr float untilKnown = 2;  // seconds. Bosses know theirs at once
    delayTime += Time::gameStep();
    if (isForBoss || delayTime >= untilKnown) join();
}

// Whoever is in control has them all, also one who takes over later.
void DynamicBuilding::join() {
    if (isForBoss) {
        // join() runs again on each frame, so the negative start value lets only the first call
        // register.
        if (destoryI < 0) LevelManger::Instance->RegisterTodb(*this);
        destoryI = 1;
    } else if (Ref<Player> hero = Player::Instance; hero && breaker != hero) {
        breaker = hero;
        destoryI = hero->GetRoleID() == int(RolesId::Felqua) ? 1 : 0;
        hero->SetDynamicBuilding(this);
    }
}

void DynamicBuilding::DestoryBuilding(float radius) {
    const Ref<Player> hero = Player::Instance;
    // Only the distance along z counts: with the hero at 10, the building at 14 and a radius of 3,
    // nothing breaks.
    if (!hero || std::abs(hero->object().position().z - object().position().z) > radius) return;
    hero->DestroyDynamicBuilding(this);
    DestoryBuilding();
}

void DynamicBuilding::DestoryBuilding() {
    // A second call must not start the clip again.
    if (std::exchange(isBroken, true)) return;
    // A building broken before join() has chosen still holds -1 and plays "Destory0".
    if (animator) animator->play(fmt::format("Destory{}", std::max(destoryI, 0)));
}

void DynamicBuilding::contactEnter(const Contact& contact) {
    Ref<RoleBase> role = contact.object().get<RoleBase>();
    if (!isForBoss || !role || role->roleBaseType != RoleBaseType::Boss) return;
    if (Ref<BoxCollider> volume = object().get<BoxCollider>()) volume->setEnabled(false);
    DestoryBuilding();
}
