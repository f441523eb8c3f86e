/*
 * Runs an enemy's frame on the moving ride: first the check whether it stays at all, then the
 * hill, then act(), which subclasses fill in. Speed and climb are both read from CameraManager, so
 * it moves as the view does and gets no speed when no vehicle is ridden. A hit costs hit points
 * and shows a flash and blood, but the answers given here keep it from going further.
 */
#include "enemies/ride/RideEnemy.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"
#include "level/road/Vehicle.h"

COMPONENT(RideEnemy, Enemy)

void RideEnemy::SpawnInit(const EnemyClass& enemyClass) {
    Enemy::SpawnInit(enemyClass);
    isBorned = true;
    Tool::SetPositionX(object(), object().position().x - behindLane);  // out of the vehicle's way
    faceHero();
    HaveToChange();
}

void RideEnemy::SubUpdate() {
    goWhenLeftBehind();
    // goWhenLeftBehind() may have killed it just now, so the state is read after that call.
    if (!running() || curStateType == StateType::Dead) return;
    if (hovers()) climbAlong();
    act();
}

void RideEnemy::goWhenLeftBehind() {
    constexpr float deadly = 10001;
    // On foot the hero would never catch up with it.
    if (LevelManger::Instance->curGameMode == GameMode::Attack) return ChangeState(StateType::Dead);
    Ref<CameraManager> camera = CameraManager::Instance;
    if (!camera || camera->CheckDeath(object(), camera->flyShootSpeed)) return;
    AttackParam hit = Strike::plain(deadly);
    if (GetIsCanReceive(hit)) SetRealHurt(hit);  // without a number: nobody struck it
}

// ---------------------------------------------------------------- in the view

float RideEnemy::rideSpeed() {
    return Vehicle::isRideOn() && CameraManager::Instance ? CameraManager::Instance->flyShootSpeed : 0;
}

void RideEnemy::keepPace() {
    // The sign undoes the facing: looking left it goes backwards, and so still toward higher z
    // with the view.
    moveSpeed = IsLookRight() ? rideSpeed() : -rideSpeed();
    DoMove(moveSpeed);
}

// Over hills, as the view does.
void RideEnemy::climbAlong() {
    if (Vehicle::isRideOn() && CameraManager::Instance) move({0, CameraManager::Instance->curMoveV3.y, 0});
}

bool RideEnemy::isHeroToRight() const {
    // Without a hero the answer is its present facing, so faceHero() turns nothing.
    if (!Player::Instance) return IsLookRight();  // another one takes over
    return Player::Instance->object().position().z > object().position().z;
}

void RideEnemy::faceHero() {
    Rotate(vec3(0, 0, isHeroToRight() ? 1 : -1));
}

// ---------------------------------------------------------------- hits

bool RideEnemy::GetIsCanReceive(AttackParam&) {
    // Out of hit points it can still be struck until deadTm; from then on even the hit of
    // goWhenLeftBehind() is refused.
    return isBorned && !isDead && (!isNoHp || Time::game() < deadTm);
}

bool RideEnemy::GetIsCanShowHurt(AttackParam& hit) {
    if (hit.damage > 0 && !IsFrozen()) Flash();
    ShowBlood();
    return false;
}
