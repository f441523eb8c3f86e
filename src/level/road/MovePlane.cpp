/*
 * Moves platforms to a goal and lets the hero ride by making him a child of the platform.
 * SetMove() takes him aboard and closes the doors, go() starts the tween after delayTm, and
 * arrive() sets him down and opens the second door; SetPlayerParent does the boarding by contact
 * instead. board() and leave() belong together: what one sets on the hero, the level's attack
 * plane and the particle carrier, the other takes back.
 */
#include "level/road/MovePlane.h"

#include "combat/Player.h"
#include "engine/animation/Tween.h"
#include "engine/draw/Particles.h"
#include "engine/physics/Collider.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(MovePlane, Component)
COMPONENT(SetPlaneMove, Component)

// Under the hero's feet: dust, sparks and stars that fly free around him go along.
class ParticleCarrier : public Component {
public:
    // Taken anew at each switching on: otherwise the way covered while it was off would shift the
    // particles in one leap.
    void enable() override { place = object().position(); }
    void lateFrame() override {
        // A platform that went from z 5 to z 7 since the last frame shifts them by 2. The hero is
        // its child during the ride, so particles below him are found as well.
        const vec3 way = object().position() - place;
        place += way;
        if (way == vec3(0)) return;
        for (const Ref<Particles>& particles : object().allBelow<Particles>())
            particles->shift(way);
    }

private:
    vec3 place{0};  // in the last frame
};
COMPONENT(ParticleCarrier, Component)

static void board(Player& hero, Object& platform) {
    LevelManger::Instance->curAttackPlane = AttackPlane::MovePlane;
    hero.object().setParent(platform);
    hero.movePlaneTF = hero.effectParent = platform;
    // The carrier stays on the platform after the first ride and is only switched on and off, so
    // that there is never a second one to shift the particles twice.
    if (Ref<ParticleCarrier> carrier = platform.get<ParticleCarrier>())
        carrier->setEnabled(true);
    else
        platform.add<ParticleCarrier>();
}

static void leave(Player& hero) {
    // The platform is kept here because its carrier must still be found after the hero has let go
    // of it.
    const Ref<Object> platform = std::exchange(hero.movePlaneTF, nullptr);
    hero.effectParent = nullptr;
    hero.object().setParent({});
    if (Player::Instance != hero) return;  // the other one has taken his place there
    LevelManger::Instance->curAttackPlane = AttackPlane::StaticPlane;
    if (Ref<ParticleCarrier> carrier = platform ? platform->get<ParticleCarrier>() : nullptr)
        carrier->setEnabled(false);
}

void MovePlane::SetMove() {
    if (isSetPlayerMove && Player::Instance) {
        board(*Player::Instance, *moveTf);
        for (auto& door : movePlaneDoors)
            door->setActive(true);
    }
    Tool::SetCoroutine(*this, Action<>(this, &MovePlane::go), delayTm);
}

void MovePlane::go() {
    if (isSetPlayerMove && Player::Instance) {
        board(*Player::Instance, *moveTf);  // the other hero may have come meanwhile
        Player::Instance->isOnMovePlane = true;
    }
    Tweens::moveLocal(*moveTf, GoalPositon, moveTm).onDone(Action<>(this, &MovePlane::arrive));
}

void MovePlane::arrive() {
    if (!isSetPlayerMove) return;
    if (Ref<Player> hero = Player::Instance) {
        hero->isOnMovePlane = false;
        leave(*hero);
    }
    // The first door stays active, and so does a door that is the only one.
    if (movePlaneDoors.size() > 1) movePlaneDoors[1]->setActive(false);
}

void SetPlaneMove::SetMove() {
    for (auto& plane : movePlaneTfs)
        plane->SetMove();
}

// Carries the hero as long as he stands in its volume.
class SetPlayerParent : public Component {
public:
    Ref<Object> moveTf;  // the platform
    FIELDS(moveTf)

    void contactEnter(const Contact& contact) override {
        if (Ref<Player> hero = contact.object().get<Player>()) board(*hero, *moveTf);
    }
    void contactExit(const Contact& contact) override {
        if (Ref<Player> hero = contact.object().get<Player>()) leave(*hero);
    }
};
COMPONENT(SetPlayerParent, Component)
