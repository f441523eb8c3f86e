/*
 * Throws the hero, or in other modes the vehicle, along a path that several springs can share.
 * Contacts and a position check in the frame step both lead to launch, which picks the flight by
 * game mode. The path's flying field marks who is in the air: it keeps a second touch from
 * starting another flight, and lets the pets follow the hero until he lands.
 */
#include "level/road/Spring.h"

#include "combat/PlaceOfPet.h"
#include "combat/Player.h"
#include "config/ConstData.h"
#include "engine/physics/Collider.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/road/Vehicle.h"
#include "pets/Pet.h"

COMPONENT(SpringPath, PathBase)
COMPONENT(Spring, SpringPad)

void Spring::wake() {
    SpringPad::wake();
    if (!springPath) springPath = object().getUpward<SpringPath>();
}

void Spring::firstFrame() {
    if (!springPath) Log::error("{}: a spring needs a SpringPath above it", object().path());
}

void Spring::frame() {
    Ref<Player> hero = Player::Instance;
    if (!hero || !leadsOn()) return;
    // Must come before the isEnter test, which ends this step during a flight that this spring
    // began.
    if (springPath->flying == &hero->object()) carryPets(*hero);
    // Catches a hero who got past without a contact: with the spring at z 40, he counts as passed
    // from 40 on. It fires once, since isEnter stays set.
    if (isEnter || hero->animator->object().position().z < object().position().z) return;
    isEnter = true;
    Ref<Vehicle> vehicle = Vehicle::Instance;
    if (LevelManger::Instance->curGameMode == GameMode::Attack)
        launch(hero->object());
    else if (vehicle)
        launch(vehicle->object());
}

void Spring::touch(const Contact& contact) {
    if (!leadsOn()) return;
    isEnter = true;
    launch(contact.object());
}

void Spring::launch(Object& visitor) {
    if (LevelManger::Instance->curGameMode != GameMode::Attack) return throwVehicle(visitor);
    if (visitor.layer() != ConstData::PlayerLayer && visitor.layer() != ConstData::PetLayer) return;
    bounce();
    Ref<Player> hero = visitor.get<Player>();
    // A pet makes the pad bounce but isn't thrown; it is carried along when the hero flies.
    if (hero && springPath->flying != &visitor) throwHero(*hero);
}

void Spring::startHere() const {
    auto& places = springPath->pathPointTFs;
    // The flight begins at this spring's own place: if it is third in the list, startPointI
    // becomes 2. A spring that isn't in the list starts from the first place. It is set before
    // each flight because the path is shared.
    auto own = std::ranges::find(places, &object(), [](const Ref<Object>& place) { return &*place; });
    springPath->startPointI = own == places.end() ? 0 : int(own - places.begin());
}

// ---------------------------------------------------------------- the hero

void Spring::throwHero(Player& hero) {
    // All of this state is set before SetPathMove, because a path with fewer than two places left
    // calls landHero at once, and that must find something to undo.
    springPath->flying = hero.object();
    hero.pathTF = springPath->object();
    hero.SetMove(false);
    hero.isOnMovePlane = true;
    hero.moveControl->setEnabled(false);
    hero.SetRollLoopState(springPath->rollLoopI);
    hero.isGravity = false;  // the end of a jump has switched it on
    // He faces the last place: true when it lies at his z or beyond.
    hero.ChangeRotation(springPath->pathPointTFs.back()->position().z >= hero.object().position().z);
    startHere();
    // An older tween would go on moving him against the new flight.
    Tweens::stop(hero.object());
    springPath->SetPathMove(hero.object(), {&hero, [this, &hero] { landHero(hero); }});
}

void Spring::landHero(Player& hero) {
    // Undoes throwHero, so a state that is added there needs its reverse here.
    springPath->flying = nullptr;
    hero.pathTF = nullptr;
    hero.moveControl->setEnabled(true);
    hero.isGravity = true;
    hero.curSpeedY = 0;  // what he jumped with is over
    hero.isOnMovePlane = false;
    hero.SetMove(true);
    hero.ChangeRotation(true);
    hero.SetAnimation(PlayerStateType::Move);
    LevelManger::Instance->InitLayerX(hero.object().position().x);
    object().setActive(false);
}

// They fly beside him.
void Spring::carryPets(const Player& hero) const {
    if (!GameSceneManager::Instance) return;
    for (const Ref<Pet>& pet : GameSceneManager::Instance->listGamePet) {
        // A negative curArrayIndex gives no place beside the hero, so such a pet is left where it
        // is.
        if (!pet || !pet->running() || pet->curArrayIndex < 0) continue;
        pet->object().setRotation(hero.object().rotation());
        pet->object().setPosition(placeOfPet(hero, pet->curArrayIndex));
        if (pet->stateType != PlayerStateType::Move) pet->SetAnimation(PlayerStateType::Move);
    }
}

// ---------------------------------------------------------------- the vehicle of a ride

// It leaps without its rider: he crosses on the bridge above.
void Spring::throwVehicle(Object& visitor) {
    Ref<Vehicle> vehicle = visitor.get<Vehicle>();
    if (!vehicle || visitor.layer() != ConstData::BoardLayer) return;
    // With the hero still aboard, the pad gives up its volume and the vehicle isn't thrown.
    if (Player::Instance && Player::Instance->isOnVehicle) {
        if (Ref<BoxCollider> volume = object().get<BoxCollider>()) volume->setEnabled(false);
        return;
    }
    bounce();
    // A further contact in mid-flight still bounces the pad, but the flight goes on undisturbed.
    if (springPath->flying == &visitor) return;
    springPath->flying = visitor;
    vehicle->isDiscontrol = true;
    startHere();
    Tweens::stop(visitor);
    springPath->SetPathMove(visitor, {&*vehicle, [this, vehicle] {
                                          springPath->flying = nullptr;
                                          vehicle->isDiscontrol = false;
                                          // The flight may have left it tilted, so it is set level
                                          // again.
                                          vehicle->object().setAngles(vec3(0));
                                      }});
}
