#include "level/road/Vehicle.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/ride/RideTurret.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Physics.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

COMPONENT(Vehicle, Component)

static RayHit roadBelow(const vec3& place, float deep) {
    return Physics::ray(place, {0, -1, 0}, deep, ConstData::GroundLayerMask);
}

// Also who comes aboard for one who has died: he hasn't chosen the moment.
static bool isHeroGettingUp() {
    const Ref<Player> hero = Player::Instance, other = GameSceneManager::otherHero();
    if (!hero) return false;
    const bool standsIn =
        hero->stateType == PlayerStateType::ComeIn && hero->isOnVehicle && other && other->curHp <= 0;
    return standsIn || hero->stateType == PlayerStateType::Relive;
}

// The point that leads the camera. It keeps the ride's speed, whatever the hero steers.
class TargetMove : public Component {
public:
    static constexpr int frameOrder = Vehicle::frameOrder;

    void frame() override {
        const Ref<Vehicle> vehicle = Vehicle::Instance;
        if (!vehicle || !vehicle->isCanMove || !Vehicle::isRideOn()) return;
        const CameraManager& camera = *CameraManager::Instance;
        object().setRotation(vehicle->object().rotation());
        const float way = camera.flyShootSpeed * camera.flyShootSpeedAddRate * Time::gameStep();
        object().setPosition(object().position() + object().forward() * way);
        // Up and down with the road. The leaps of the empty vehicle would bring the road below the controls.
        const float height = object().position().y, rise = vehicle->object().position().y - height;
        if (!vehicle->isDiscontrol) Tool::SetPositionY(object(), height + std::clamp(rise, -way, way));
    }
};
COMPONENT(TargetMove, Component)

void Vehicle::wake() {
    Instance = this;
    for (const Ref<Object>& seat : seats)
        seatPlaces.push_back(seat->position().z - object().position().z);
}

void Vehicle::frame() {
    if (state == VehicleStateType::ComeIn)
        rollIn();
    else if (state == VehicleStateType::Start && MyAni->state().is("Start") && MyAni->state().time > 1)
        start(bringHero());
    else if (isCanMove && !isDiscontrol && isRideOn())
        drive();
    else if (isCanMove && !isDiscontrol && isHeroGettingUp())
        backOff();
}

bool Vehicle::isRideOn() {
    const bool isCrashing = Instance && Instance->isWillDead;
    return GameManager::gamestate == GameState::GameRun && !isCrashing && !isHeroGettingUp();
}

void Vehicle::SetAnimation(VehicleStateType type) {
    state = type;
    PlayAnimation(std::string(enumName(type)));
    if (type != VehicleStateType::ComeIn) return;
    CameraManager::Instance->standBeside(*GameSceneManager::Instance->playerBitthPoint);
    if (StartCamera) StartCamera->setActive(true);
}

// ---------------------------------------------------------------- how a level begins

void Vehicle::rollIn() {
    constexpr float arrived = 0.1f;
    const vec3 goal = GameSceneManager::Instance->playerBitthPoint->position();
    const float z = object().position().z;
    if (std::abs(goal.z - z) >= arrived)
        return Tool::SetPositionZ(object(), glm::mix(z, goal.z, std::min(speed * Time::gameStep(), 1.f)));
    object().setPosition(goal);
    setPace();
    if (StartCamera) StartCamera->setActive(false);
    SetAnimation(VehicleStateType::Start);
}

Routine Vehicle::bringHero() {
    SetAnimation(VehicleStateType::Idle);
    co_await endOfFrame();  // he and his panel are ready for the next picture
    GameSceneManager::Instance->InitPlayer();
    UIManager::OpenUI(EnumUIType::GamePanel);
}

void Vehicle::setPace() {
    CameraManager& camera = *CameraManager::Instance;
    Object& pace = World::create("TargetMove");
    const float ahead = (0.5f - initPositionOfScreen) * camera.GetCameraView();
    pace.setPosition(object().position() + vec3(0, 0, ahead));
    pace.add<TargetMove>();
    camera.SetTargetMove(pace);
}

// ---------------------------------------------------------------- the ride

void Vehicle::SetCanMove() {
    if (std::exchange(isCanMove, true)) return;
    if (!CameraManager::Instance->ShootTypeTarget) setPace();
    SetNormalSpeed();
    SetAnimation(VehicleStateType::Run);
}

// With the view. A leap may have thrown it beyond an edge: then it comes back.
void Vehicle::SetNormalSpeed() {
    constexpr float leeway = 0.3f;
    const CameraManager& camera = *CameraManager::Instance;
    speed = camera.flyShootSpeed;
    if (camera.CheckIsOutOfCamera(end(), leeway)) return;
    speed *= isAhead() ? leftSpeedRate : rightSpeedRate;
}

void Vehicle::SetAddSpeed() {
    speed = CameraManager::Instance->flyShootSpeed * rightSpeedRate;
}

void Vehicle::SetReduceSpeed() {
    speed = CameraManager::Instance->flyShootSpeed * leftSpeedRate;
}

void Vehicle::drive() {
    // Where an end hangs over a gap it doesn't fall; without any road below, its rider's weight pulls it
    // down.
    constexpr float deep = 100, near = 1;
    const bool isOnRoad =
        roadBelow(VehicleFront->position(), deep) && roadBelow(VehicleBack->position(), deep);
    const Ref<Player> hero = Player::Instance;
    if (!isOnRoad && hero && hero->isOnVehicle && !roadBelow(object().position(), near))
        return SetWillBeDead();

    // On, along the slope
    object().setRotation(lookRotation(CameraManager::Instance->CurMoveForward));
    vec3 place = object().position() + object().forward() * speed * Time::gameStep();
    const RayHit road = isOnRoad ? roadBelow(place + vec3(0, near, 0), deep) : RayHit();
    if (road) {
        constexpr float gravity = 30;
        const float rest = road.point.y + height;
        fallSpeed = place.y > rest ? fallSpeed + gravity * Time::gameStep() : 0;
        place.y = std::max(place.y - fallSpeed * Time::gameStep(), rest);
    }
    object().setPosition(place);
    if (isOnRoad) bendTrain();
    stayInView();
}

// A stiff train would hang in the air over a crest, and dip into the road at the foot of a hill.
void Vehicle::bendTrain() {
    constexpr float high = 2, deep = 5, halfDeck = 1.2f, halfSeat = 0.5f;
    auto turnAlongRoad = [this](Object& part, float half) {
        const vec3 above = part.position() + vec3(0, high, 0), end(0, 0, half);
        const RayHit front = roadBelow(above + end, deep), back = roadBelow(above - end, deep);
        part.setRotation(lookRotation(front && back ? front.point - back.point : object().forward()));
    };
    turnAlongRoad(MyAni->object(), halfDeck);
    for (size_t i = 0; i < seatPlaces.size(); ++i) {
        vec3 place = object().position() + vec3(0, 0, seatPlaces[i]);
        if (const RayHit road = roadBelow(place + vec3(0, high, 0), deep)) place.y = road.point.y + height;
        seats[i]->setPosition(place);
        turnAlongRoad(*seats[i], halfSeat);
    }
}

// At an edge it goes on with the view, until it is steered the other way.
void Vehicle::stayInView() {
    if (!isColliderLeft && !isColliderRight) {
        if (CameraManager::Instance->CheckIsOutOfCamera(end())) return;
        (isAhead() ? isColliderRight : isColliderLeft) = true;
    }
    SetNormalSpeed();
}

// Whoever got up right before a gap would be lost at once: he gets a run-up, with all who keep pace.
void Vehicle::backOff() {
    constexpr float runUp = 1;                       // seconds of the ride
    constexpr float high = 3, deep = 100, step = 1;  // units: over a slope, below it, and from look to look
    if (!Player::Instance->isOnVehicle) return;
    const CameraManager& camera = *CameraManager::Instance;
    bool isGapAhead = false;
    for (float ahead = 0; ahead < runUp * camera.flyShootSpeed; ahead += step)
        isGapAhead |= !roadBelow(object().position() + vec3(0, high, ahead), deep);
    if (!isGapAhead) return;

    const vec3 way = object().forward() * -camera.flyShootSpeed * Time::gameStep();
    auto take = [&](Object& part) { part.setPosition(part.position() + way); };
    take(object());
    take(*camera.ShootTypeTarget);
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys)
        if (enemy && !enemy->object().get<RideTurret>()) take(enemy->object());
}

bool Vehicle::isAhead() const {
    return object().position().z >= CameraManager::Instance->object().position().z;
}

const Object& Vehicle::end() const {
    return isAhead() ? *VehicleFront : *VehicleBack;
}

void Vehicle::SetWillBeDead() {
    Player::Instance->SetMove(false);
    isDiscontrol = isWillDead = true;

    constexpr float reach = 1, deep = 10, fallTm = 10, tiltTm = 5;  // units and seconds
    const bool hasFront = bool(roadBelow(VehicleFront->position(), reach));
    const bool hasBack = bool(roadBelow(VehicleBack->position(), reach));
    Tweens::stop(object());
    Tweens::move(object(), object().position() - vec3(0, deep, 0), fallTm, Y);
    if (hasFront != hasBack) Tweens::rotate(object(), {hasBack ? 90 : -90, 0, 0}, tiltTm);
}

vec3 Vehicle::getPlayerPoint() const {
    constexpr float high = 100;
    const vec3 place = object().position();
    const RayHit bridge = Physics::ray(place, {0, 1, 0}, high, ConstData::BridgeLayerMask);
    return bridge ? bridge.point + vec3(0, 1, 0) : place;
}
