// The levels of a ride: a vehicle carries heroes and pets along.
#include "combat/Player.h"
#include "config/ConstData.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/CameraManager.h"
#include "level/LevelManger.h"
#include "level/Vehicle.h"

void TeamRole::ride() {
    if (isPet()) return rideBehindHero();

    // What is underfoot
    auto isOver = [&](uint32_t layers) {
        constexpr float reach = 0.15f;
        return bool(Physics::ray(groundPoint->position(), {0, -1, 0}, reach, layers));
    };
    isOnVehicle = isOver(ConstData::VehicleLayerMask);
    if (isOnVehicle && !vehicle && ::Vehicle::Instance) {
        vehicle = ::Vehicle::Instance;
        vehicle->SetCanMove();
        curGroundBoard = nullptr;  // whoever drives beside him may strike him
        Tool::SetPositionZ(object(), vehicle->object().position().z);
    }
    isOnBridge = isOver(ConstData::BridgeLayerMask);

    // Along with the ride: in the air and on bridges by himself, else on the vehicle, also after a fall
    // beside it
    if (vehicle) steer();
    flyShootSpeed = vehicle ? vehicle->speed : CameraManager::Instance->flyShootSpeed;
    jumpMoveZ = 0;
    const bool isBelow = vehicle && object().position().y < vehicle->object().position().y;
    bool isCarried = vehicle && (isOnVehicle || vehicle->isWillDead || isBelow || (isGround && !isOnBridge));
    if (isCarried)
        object().setPosition(vehicle->object().position());
    else
        moveControl->move({0, 0, flyShootSpeed * Time::gameStep()});
}

void TeamRole::rideBehindHero() {
    const Ref<Player> hero = Player::Instance;
    const Ref<::Vehicle> carrier = ::Vehicle::Instance;
    if (!hero || curArrayIndex < 0) return;
    vec3 place = hero->PetTF.at(size_t(curArrayIndex))->position();
    if (carrier && hero->vehicle) place.y = carrier->object().position().y;  // it doesn't jump with him
    object().setPosition(place);
}

void TeamRole::steer() {
    if (vehicle->isDiscontrol) return;
    if (isRaceModeNoEnter || !isOnVehicle) return vehicle->SetNormalSpeed();
    if (isRaceModeRight && !vehicle->isColliderRight) {
        vehicle->isColliderLeft = false;
        vehicle->SetAddSpeed();
    } else if (!isRaceModeRight && !vehicle->isColliderLeft) {
        vehicle->isColliderRight = false;
        vehicle->SetReduceSpeed();
    }
}

// Shots and beams pass over one who ducks.
void TeamRole::duck(bool isLow) {
    constexpr float share = 0.55f;
    const float full = characterControllerHeight / object().localScale().x;
    const float middle = characterControllerCenter.y / object().localScale().x;
    moveControl->height = isLow ? full * share : full;
    moveControl->center.y = isLow ? middle * share : middle;
}

void TeamRole::Shoot() {
    if (!isAble()) return;
    switch (stateType) {
        case PlayerStateType::Jump:
            if (!isGround) SetAnimation(PlayerStateType::JumpShoot);  // he has left the ground
            return;
        case PlayerStateType::Down:
            return SetAnimation(PlayerStateType::DownShoot);
        case PlayerStateType::Stand:
            return SetAnimation(PlayerStateType::Shoot);
        case PlayerStateType::RaceRun:
            return SetAnimation(PlayerStateType::RunShoot);
        default:
            return;
    }
}

void TeamRole::SetDeliver() {
    constexpr float hiddenTime = 1, aboveRide = 3;
    if (!isCanFlyMove) return;  // it is on its way
    isCanFlyMove = isGravity = false;
    SetBody(false);
    vec3 place = object().position();
    float ride = vehicle ? vehicle->object().position().y : place.y;
    object().setPosition({place.x, ride + aboveRide, place.z + flyShootSpeed});
    Tool::SetCoroutine(*this, Action<>(this, &TeamRole::comeBackToRide), hiddenTime);
}

void TeamRole::comeBackToRide() {
    SetBody(true);
    isCanFlyMove = isGravity = true;
    SetAnimation(PlayerStateType::RaceRun);
}
