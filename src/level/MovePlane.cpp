/*
 * Moves a platform to its goal after a delay and, if isSetPlayerMove is set, takes the hero along.
 * SetMove() starts it, go() follows when delayTm is over, and arrive() when the tween is done.
 * Boarding and leaving run through board() and leave(), which SetPlayerParent uses as well for a
 * hero who enters or leaves its volume.
 */
#include "level/MovePlane.h"

#include "combat/Player.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(MovePlane, Component)
COMPONENT(SetPlaneMove, Component)

static void board(Player& hero, Object& platform) {
    LevelManger::Instance->curAttackPlane = AttackPlane::MovePlane;
    // As its child, the hero is carried by the platform's movement. leave() undoes each step here,
    // so a change needs its counterpart there.
    hero.object().setParent(platform);
    hero.movePlaneTF = platform;
}

static void leave(Player& hero) {
    LevelManger::Instance->curAttackPlane = AttackPlane::StaticPlane;
    hero.object().setParent({});
    hero.movePlaneTF = nullptr;
}

void MovePlane::SetMove() {
    if (isSetPlayerMove && Player::Instance) {
        board(*Player::Instance, *moveTf);
        for (auto& door : movePlaneDoors)
            door->setActive(true);
    }
    // The hero is aboard during this wait already, but isOnMovePlane is set in go(), when the
    // movement begins.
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
    // SetMove() switched all doors on; here just the second goes off, and the size check covers a
    // platform with fewer.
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
