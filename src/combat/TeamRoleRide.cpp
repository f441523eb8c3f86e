// The levels of a ride: a vehicle carries heroes and pets along.
#include "combat/PlaceOfPet.h"
#include "combat/Player.h"
#include "config/ConstData.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"
#include "level/road/Vehicle.h"

void TeamRole::ride() {
    if (isPet()) return rideBehindHero();

    // What is underfoot. In slow motion one who leaps is still near it for some frames: he must get away
    const bool isRising = curSpeedY > 0;
    auto isOver = [&](uint32_t layers) {
        constexpr float reach = 0.15f;
        return bool(Physics::ray(groundPoint->position(), {0, -1, 0}, reach, layers));
    };
    isOnVehicle = !isRising && isOver(ConstData::VehicleLayerMask);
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
    const bool isOnRoad = isGround && !isOnBridge && !isRising;
    if (vehicle && (isOnVehicle || vehicle->isWillDead || isBelow || isOnRoad))
        object().setPosition(vehicle->object().position());
    else if (::Vehicle::isRideOn())
        moveControl->move({0, 0, flyShootSpeed * Time::gameStep()});
    stayInPicture();
}

// A second jump brings him to its upper edge from the vehicle, and would bring him out of it from a bridge.
void TeamRole::stayInPicture() {
    const vec3 edge(0, 0.77f, 0);  // of the view: his head is at its upper edge then
    const float highest = CameraManager::Instance->GetTargetPos(object(), edge).y;
    if (object().position().y <= highest) return;
    Tool::SetPositionY(object(), highest);
    curSpeedY = std::min(curSpeedY, 0.f);
}

void TeamRole::rideBehindHero() {
    const Ref<Player> hero = Player::Instance;
    const Ref<::Vehicle> carrier = ::Vehicle::Instance;
    if (!hero || curArrayIndex < 0) return;
    vec3 place = placeOfPet(*hero, curArrayIndex);
    if (carrier && hero->vehicle) {  // it stays aboard when he jumps off, or is put back
        const vec3 deck = carrier->object().position();
        const bool hasSeat = size_t(curArrayIndex) < carrier->seats.size();
        const vec3 seat = hasSeat ? carrier->seats[size_t(curArrayIndex)]->position()
                                  : deck + vec3(0, 0, place.z - hero->object().position().z);
        place = {place.x, seat.y, seat.z};
    }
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
    constexpr float wayTime = 1, aboveRide = 3;
    if (!isCanFlyMove) return;  // it is on its way
    isCanFlyMove = isGravity = false;
    isOnVehicle = isOnBridge = false;
    AfterJumpAttack = true;  // it falls, and doesn't leap
    SetAnimation(PlayerStateType::Jump);

    // Up at once, over what it hit, and along with the ride
    const vec3 place = object().position();
    const float ride = vehicle ? vehicle->object().position().y : place.y;
    const vec3 goal(place.x, ride + aboveRide, place.z + flyShootSpeed * wayTime);
    Tweens::move(object(), goal, wayTime, Y).ease(Ease::OutCubic);
    Tweens::move(object(), goal, wayTime, Z).ease(Ease::Linear);
    Tool::SetCoroutine(*this, Action<>(this, &TeamRole::comeBackToRide), wayTime);
}

void TeamRole::comeBackToRide() {
    isCanFlyMove = isGravity = true;
    jumpCount = 0;  // the bridge may have ended a jump
    SetAnimation(PlayerStateType::RaceRun);
}
