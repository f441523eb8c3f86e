// The levels of a ride: a vehicle carries heroes and pets along.
#include "combat/TeamRole.h"
#include "config/ConstData.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/CameraManager.h"
#include "level/Vehicle.h"

void TeamRole::ride() {
    auto isOver = [&](uint32_t layers) {
        constexpr float reach = 0.15f;
        return bool(Physics::ray(groundPoint->position(), {0, -1, 0}, reach, layers));
    };
    isOnVehicle = isOver(ConstData::VehicleLayerMask);
    if (isOnVehicle && !vehicle && ::Vehicle::Instance) {
        vehicle = ::Vehicle::Instance;
        vehicle->SetCanMove();
        Tool::SetPositionZ(object(), vehicle->object().position().z);
    }
    isOnBridge = isOver(ConstData::BridgeLayerMask);

    if (vehicle) steer();
    flyShootSpeed = vehicle ? vehicle->speed : CameraManager::Instance->flyShootSpeed;
    bool isCarried = vehicle && (isOnVehicle || vehicle->isWillDead || (isGround && !isOnBridge));
    if (isCarried)
        object().setPosition(vehicle->object().position());
    else
        moveControl->move({0, 0, flyShootSpeed * Time::gameStep()});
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

void TeamRole::Shoot() {
    switch (stateType) {
        case PlayerStateType::Jump:
            return SetAnimation(PlayerStateType::JumpShoot);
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
