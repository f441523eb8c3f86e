#include "level/camera/CameraManager.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "engine/draw/ScreenEffect.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/camera/CameraSwing.h"
#include "level/LevelManger.h"
#include "level/road/Road.h"
#include "level/road/Vehicle.h"

COMPONENT(CameraManager, CameraShaker)

Ref<CameraManager> CameraManager::Instance;

void CameraManager::wake() {
    Instance = this;
    MainCamera = object().getBelow<Camera>(true);
    tempDistance = originDistance;
    tempHeigh = originHeight;
    tempWidth = originWidth;
    tempSpeed = Speed;
    lastPositonV3 = object().position();
}

void CameraManager::enable() {
    // After a cutscene in a locked room it still knows the level's ends.
    if (LevelManger::Instance && OriDoorTFs.empty()) SetOriDoors(LevelManger::Instance->doorTFs);
    setCameraShow(true);
    isStop = isAway = isOnRide = false;
    SetCameraMoveType(ShootCameraMoveType::ParallelMove, 0);
}

// What runs on the rig ends with it: it must not leave the picture shifted, or the game slow.
void CameraManager::disable() {
    endShake();
    if (isNearScale) endCloseUp();
}

// ---------------------------------------------------------------- each frame

void CameraManager::frame() {
    curMoveV3 = object().position() - lastPositonV3;
    lastPositonV3 = object().position();
    if (!Player::Instance || isStop || isAway) return;
    if (!isNearScale || !LookTargetTF) LookTargetTF = Player::Instance->object();
    if (LevelManger::Instance->curGameMode == GameMode::FlyShoot) return followRide();
    isOnRide = false;

    // At first it stands beside him at once, also when he appears in a room that locks.
    const bool isFirst = !std::exchange(hasFollowed, true);
    if (isFirst || followType == CameraFollowType::None) {
        object().setPosition(rest());
        lastPositonV3 = object().position();  // backdrops don't jump along
        if (followType == CameraFollowType::None) followType = CameraFollowType::NormalFollw;
    } else if (followType != CameraFollowType::SkillFollow) {
        stepTo(goal());
    }
}

vec3 CameraManager::rest() const {
    return LookTargetTF->position() + vec3(tempDistance, tempHeigh, tempWidth);
}

// It glides to its place beside the point that leads the ride, and stops where the vehicle crashes.
void CameraManager::followRide() {
    constexpr float glideTm = 0.4f;  // seconds
    const Ref<Vehicle> vehicle = Vehicle::Instance;
    if (!ShootTypeTarget || (vehicle && vehicle->isWillDead) || GameManager::gamestate != GameState::GameRun)
        return;
    // As high above the road as elsewhere: below it lie the controls.
    const float deck = vehicle ? vehicle->height : 0;
    const vec3 place = ShootTypeTarget->position() + vec3(tempDistance, tempHeigh - deck, tempWidth);
    if (!std::exchange(isOnRide, true)) rideLag = object().position() - place;
    rideLag *= std::exp(-Time::gameStep() / glideTm);
    object().setPosition(place + rideLag);
}

vec3 CameraManager::goal() const {
    vec3 place = object().position(), goal = rest();
    // Along the level the hero may go a little to either side before the rig follows.
    float gap = goal.z - place.z;
    goal.z = std::abs(gap) > sceenXoffset ? goal.z - std::copysign(sceenXoffset, gap) : place.z;
    goal.z = withinLimits(goal.z);
    // A platform that carries him carries the picture, too: his jumps don't shake it.
    const Player& hero = *Player::Instance;
    if (hero.isOnMovePlane && hero.movePlaneTF) {
        goal.y = hero.movePlaneTF->position().y + tempHeigh;
        return goal;
    }
    // It rises only with the road, or a hero who climbs far, and sinks back with him: a jump leaves the floor
    // in sight.
    const float onRoad = std::min(goal.y, Road::heightAt(LookTargetTF->position().z) + tempHeigh);
    if (goal.y > place.y) goal.y = std::max({goal.y - sceenYoffset, place.y, onRoad});
    return goal;
}

// In a locked room it doesn't look past the doors. A boss may lead it his own way.
float CameraManager::withinLimits(float z) const {
    bool isLocked = followType == CameraFollowType::LockScreen && !LevelManger::Instance->isSpecialBoss;
    if (!isLocked || !LimitminZ || !LimitmaxZ) return z;
    float half = GetCameraView() / 2;
    return std::max(std::min(z, LimitmaxZ->position().z - half), LimitminZ->position().z + half);
}

// The same share of the way each frame, as a critically damped spring goes from rest. Along the level it
// gathers speed softly and never outruns the hero much: a door that opens beside him must not whip the
// picture.
void CameraManager::stepTo(const vec3& goal) {
    if (Time::gameStep() <= 0) return;
    const Player& hero = *Player::Instance;
    if (followType == CameraFollowType::LockScreen && hero.isOnMovePlane && !hero.movePlaneTF) {
        vec3 carried = rest();  // a spring throws both
        object().setPosition({carried.x, carried.y, withinLimits(carried.z)});
        return;
    }
    float left = 0;
    if (tempSpeed > 0) {
        float k = 2 / tempSpeed;
        left = (1 + k) / (1 + k + 0.48f * k * k + 0.235f * k * k * k);
    }
    constexpr float fastest = 10;      // units a second
    constexpr float speedUp = 0.015f;  // units a frame, each frame
    vec3 place = object().position(), next = glm::mix(goal, place, left);
    float most = std::max(fastest * Time::realStep(), std::abs(hero.curMoveV3.z));
    most = std::min(most, std::abs(curMoveV3.z) + speedUp);
    next.z = std::clamp(next.z, place.z - most, place.z + most);
    constexpr float climbs = 5;  // units a second, beside what the hero does
    next.y = std::min(next.y, place.y + std::max(hero.curMoveV3.y, 0.f) + climbs * Time::realStep());
    object().setPosition(next);
}

// ---------------------------------------------------------------- following

void CameraManager::SetMoveLimit(Ref<Object> left, Ref<Object> right) {
    LimitminZ = left;
    LimitmaxZ = right;
}

void CameraManager::SetOriDoors(const std::vector<Ref<Object>>& oriDoors) {
    OriDoorTFs = oriDoors;
    if (oriDoors.size() >= 2) SetMoveLimit(oriDoors[0], oriDoors[1]);
}

void CameraManager::standBeside(Object& place) {
    LookTargetTF = place;
    object().setPosition(rest());
}

void CameraManager::SetCameraMoveType(ShootCameraMoveType moveType, float titleAngle) {
    curCameraMoveType = moveType;
    RampMoveTitle = titleAngle;
    const float slope = glm::radians(moveType == ShootCameraMoveType::ParallelMove ? 0 : titleAngle);
    CurMoveForward = {0, moveType == ShootCameraMoveType::UpMove ? std::sin(slope) : -std::sin(slope),
                      std::cos(slope)};
}

void CameraManager::SetStopCamera(bool isStop) {
    this->isStop = isStop;
}

void CameraManager::SetCameraDepth(float width, float height, float distance, float speed,
                                   const vec3& angles) {
    tempWidth = width;
    tempHeigh = height;
    tempDistance = distance;
    tempSpeed = speed;
    MainCamera->object().setLocalAngles(angles);
}

void CameraManager::ChangeCamePos(float x, float y, float z) {
    MainCamera->object().setLocalPosition({x, y, z});
}

void CameraManager::ShowBlackCamera(bool isShow) {
    if (BlackCamera) BlackCamera->object().setActive(isShow);
}

void CameraManager::setCameraShow(bool isShow) {
    if (MainCamera) MainCamera->object().setActive(isShow);
}

void CameraManager::ShowCameraBlur(bool isShow) {
    Ref<MotionBlurEffect> blur = MainCamera ? MainCamera->object().get<MotionBlurEffect>() : nullptr;
    if (blur) blur->setEnabled(isShow);
}

// ---------------------------------------------------------------- looks at something else

void CameraManager::MoveToTarget(const vec3& pos, const vec3& rot, float stayTm, float goTm, float backTm,
                                 bool isStopCamera) {
    start(lookAt(pos, rot, stayTm, goTm, backTm, isStopCamera));
}

Routine CameraManager::lookAt(vec3 pos, vec3 rot, float stayTm, float goTm, float backTm, bool isStopCamera) {
    bool isTurned = rot != vec3(0);
    const bool comesBack = stayTm >= 0;
    if (isStopCamera) {
        isAway = comesBack;
        isStop = isStop || !comesBack;
    }
    Tweens::stop(object());
    Tween way = Tweens::move(object(), pos, goTm);
    if (!isStopCamera) way.onDone(Action<>(this, [this] { isStop = isAway = false; }));
    if (isTurned) Tweens::rotate(object(), rot, goTm);
    if (!comesBack) co_return;

    co_await gameSeconds(stayTm + goTm);
    if (isTurned) Tweens::rotate(object(), vec3(0), backTm);
    if (!Player::Instance) co_return;
    LookTargetTF = Player::Instance->object();
    Tweens::move(object(), rest(), backTm).onDone(Action<>(this, [this] {
        isStop = isAway = false;
        if (Player::Instance) Player::Instance->SetMove(true);
    }));
}

void CameraManager::meetHero(const vec3& place, float seconds) {
    if (isStop || isAway || isOnRide) return;  // something else leads it
    vec3 goal = place + vec3(tempDistance, tempHeigh, tempWidth);
    goal.z = withinLimits(goal.z);
    constexpr float afterwards = 0.05f;  // seconds: it doesn't turn back to the pit before he has left it
    Tweens::stop(object());
    Tweens::move(object(), goal, seconds + afterwards);
}

void CameraManager::SetCameraNear(const CameraProperty& cameraProperty, Ref<Object> target) {
    start(closeUp(cameraProperty, target));
}

Routine CameraManager::closeUp(CameraProperty cameraProperty, Ref<Object> target) {
    if (!isNearScale) restBefore = {tempDistance, tempHeigh, tempWidth};
    tempDistance = cameraProperty.distance;
    tempHeigh = cameraProperty.height;
    tempWidth = cameraProperty.width;
    tempSpeed = cameraProperty.speed;
    Time::setSlowMotion(cameraProperty.timeScale);
    LookTargetTF = target;
    isNearScale = true;
    if (UIManager::panelGame) UIManager::panelGame->SetShowWinEffect(true);
    co_await gameSeconds(cameraProperty.waitTm);
    endCloseUp();
}

void CameraManager::endCloseUp() {
    tempDistance = restBefore.x;
    tempHeigh = restBefore.y;
    tempWidth = restBefore.z;
    tempSpeed = Speed;
    Time::setSlowMotion(1);
    isNearScale = false;
    if (UIManager::panelGame) UIManager::panelGame->SetShowWinEffect(false);
}

void CameraManager::SkillCamera() {
    restview = MainCamera->fieldOfView;
    zoom(SkillView);
}

void CameraManager::SkillCameraRest() {
    zoom(restview);
}

void CameraManager::zoom(float view) {
    Tweens::number(*MainCamera, MainCamera->fieldOfView, view, skillviewduration,
                   [this](float now) { MainCamera->fieldOfView = now; });
}

void CameraManager::SetCameraEffect(const CameraEffectConfig& config, float duration) {
    if (config.effectType != CameraEffectType::自定义效果) return;
    const Ref<Component> effect = SetCustomEffect(config);
    auto end = [this, effect] {
        std::erase(listMono, effect);
        if (effect) Object::destroyComponent(*effect);
    };
    if (effect) Tool::SetCoroutine(*this, end, duration, true);
}

Ref<Component> CameraManager::SetCustomEffect(const CameraEffectConfig& config) {
    const Type* type = Type::find(config.effectSc);
    if (!type) {
        Log::error("there is no picture effect {}", config.effectSc);
        return {};
    }
    const Ref<Component> effect = MainCamera->object().add(*type);
    for (const EffectValueConfig& value : config.effectValueSc)
        value.setOn(*effect);
    listMono.push_back(effect);
    return effect;
}

// ---------------------------------------------------------------- shakes

void CameraManager::CameraShake(CameraShakeType shakeType, float shakeStrength, float Attenuation,
                                float minStrehgth, float dur) {
    // A boss that moves the camera its own way is disturbed by swings along the level only.
    bool isSpecialBoss = LevelManger::Instance && LevelManger::Instance->isSpecialBoss;
    if (isSpecialBoss && shakeType != CameraShakeType::HorizontalShark) return;
    if (!swing.done() || dur <= 0) return;
    swing = start(swingCamera(CameraShakeAnimator->object(), shakeType, shakeStrength, Attenuation,
                              minStrehgth, dur, {this, &CameraManager::endShake}));
}

// ---------------------------------------------------------------- what it sees

// Half of what is seen at the target's depth. The rooms' measures were made with the arc's length, not with
// its tangent: it is a little less than the picture shows.
float CameraManager::halfHeight(const Object& target) const {
    float depth = std::abs(MainCamera->object().position().x - target.position().x);
    return depth * std::atan(glm::radians(MainCamera->fieldOfView / 2));
}

float CameraManager::halfView(const Object& target) const {
    return halfHeight(target) * MainCamera->aspect();
}

float CameraManager::GetCameraView() const {
    return 2 * halfView(Player::Instance ? Player::Instance->object() : *LookTargetTF);
}

bool CameraManager::CheckIsOutOfCamera(const Object& target, float distance) const {
    float away = std::abs(target.position().z - MainCamera->object().position().z);
    return away <= halfView(target) + distance;
}

bool CameraManager::CheckDeath(const Object& target, float distance) const {
    return target.position().z >= MainCamera->object().position().z - halfView(target) - distance;
}

vec3 CameraManager::GetTargetPos(const Object& target, const vec3& targetPos) const {
    constexpr float onGround = 100, high = 10;
    vec3 camera = MainCamera->object().position();
    float y = targetPos.y >= onGround ? high : camera.y + halfHeight(target) * targetPos.y;
    return {target.position().x, y, camera.z + halfView(target) * targetPos.z};
}
