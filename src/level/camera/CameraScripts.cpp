// Small scripts with which roads, skills and effects lead the level's camera.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "config/ConstData.h"
#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "engine/draw/ScreenEffect.h"
#include "engine/physics/Collider.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"
#include "level/road/Vehicle.h"

// The delay is the camera's: it goes on when whoever asked for it is gone.
static RoutineHandle later(float delay, Action<> action) {
    if (delay > 0 && CameraManager::Instance)
        return Tool::SetCoroutine(*CameraManager::Instance, std::move(action), delay);
    if (delay <= 0) action();
    return {};
}

// From here on the camera stays between two places.
class LockScreenTrg : public Component {
public:
    Ref<Object> CameraLeft, CameraRight;
    FIELDS(CameraLeft, CameraRight)

    void contactEnter(const Contact& contact) override {
        const LevelInfor* level = LevelManger::Instance->playedLevel();
        const int layer = contact.object().layer();
        const bool isPet = layer == ConstData::PetLayer && level && level->bePlayerOnPet;
        Ref<CameraManager> camera = CameraManager::Instance;
        if (!camera || (layer != ConstData::PlayerLayer && !isPet)) return;
        camera->followType = CameraFollowType::LockScreen;
        camera->SetMoveLimit(CameraLeft, CameraRight);
        object().setActive(false);
    }
};
COMPONENT(LockScreenTrg, Component)

// Whoever comes here is shown something else for a moment, once.
class ColliderCameraLook : public Component {
public:
    Ref<Object> target;
    vec3 addPos{0};                 // the camera's place there, in the target's space
    vec3 targetRot{0};              // its angles; 0 0 0: it isn't turned
    float delayTm = 0, stayTm = 1;  // seconds until it goes, and there. Below 0 it stays
    float goTm = 1, backTm = 1;     // on its ways
    Ref<Object> stopPlayerTF;       // hidden when it has seen enough
    FIELDS(target, addPos, targetRot, delayTm, stayTm, goTm, backTm)
    OPTIONAL_FIELDS(stopPlayerTF)

    void contactEnter(const Contact& contact) override {
        if (contact.object().layer() != ConstData::PlayerLayer || std::exchange(isColliderOnce, true)) return;
        teach();
        later(delayTm, {this, [this, place = target->toWorld(addPos)] {
                            if (CameraManager::Instance)
                                CameraManager::Instance->MoveToTarget(place, targetRot, stayTm, goTm, backTm);
                        }});
        if (stayTm >= 0 && Player::Instance) Player::Instance->SetMove(false);
        if (stopPlayerTF)
            Tool::SetCoroutine(
                *this, [this] { stopPlayerTF->setActive(false); }, std::max(stayTm, 0.f));
    }

private:
    // The first mechanism that a beginner sees.
    static void teach() {
        constexpr int firstLevel = 2;
        DataManager& data = *DataManager::Instance;
        if (data.savePassChapterI != firstLevel - 1 || data.selectChapterI != firstLevel || data.isOrganTip)
            return;
        data.isOrganTip = true;
        data.SetSaveData();
        if (UIManager::panelGame) UIManager::panelGame->SetOrganTip();
    }

    bool isColliderOnce = false;
};
COMPONENT(ColliderCameraLook, Component)

// The same, whenever it is shown.
class SetCameraLook : public Component {
public:
    Ref<Object> target;
    vec3 addPos{0}, targetRot{0};
    float delayTm = 0, stayTm = 1;
    FIELDS(target, addPos, targetRot, delayTm, stayTm)

    void enable() override {
        const vec3 place = target->toWorld(addPos), angles = targetRot;
        const float seconds = stayTm;
        later(delayTm, [=] {
            if (CameraManager::Instance) CameraManager::Instance->MoveToTarget(place, angles, seconds);
        });
    }
};
COMPONENT(SetCameraLook, Component)

static Checker::Rule<SetCameraLook> turnedBack([](const std::string& file, const SetCameraLook& look) {
    if (look.stayTm <= 0 && look.targetRot != vec3(0))
        Log::error("{}.xml: {}: a camera that stays (stayTm) must not be turned (targetRot)", file,
                   look.object().path());
});

// Holds the camera for a moment; then it catches up at another speed for a second.
class SetCameraOffset : public Component {
public:
    float speed = 1, delay = 0;
    FIELDS(speed, delay)

    void enable() override {
        if (!CameraManager::Instance) return;
        if (Time::game() >= end) oriSpeed = CameraManager::Instance->tempSpeed;
        end = Time::game() + std::max(delay, 0.f) + 1;
        const float before = oriSpeed, then = speed;
        CameraManager::Instance->SetStopCamera(true);
        later(delay, [=] {
            if (!CameraManager::Instance) return;
            CameraManager::Instance->SetStopCamera(false);
            CameraManager::Instance->SetSpeed(then);
        });
        later(delay + 1, [=] {
            if (CameraManager::Instance) CameraManager::Instance->SetSpeed(before);
        });
    }

private:
    float oriSpeed = 0;  // the camera's, from before this was shown
    double end = 0;      // game time at which it has that one again
};
COMPONENT(SetCameraOffset, Component)

// Films a skill by a camera of its own, mirrored when the hero looks to the left.
class SkillCameraChangeRotate : public Component {
public:
    Ref<Object> cameraA;   // the camera,
    Ref<Object> canZhao;   // which goes where a clip moves this
    Ref<Object> adjustTF;  // goes to the hero's other side
    FIELDS(cameraA, canZhao, adjustTF)

    void wake() override { oriV3 = adjustTF->localPosition(); }
    void enable() override {
        if (CameraManager::Instance) CameraManager::Instance->setCameraShow(false);
        isRight = !Player::Instance || Player::Instance->isLookRight;
        object().setLocalAngles({0, isRight ? 0 : 180, 0});
        adjustTF->setLocalPosition({oriV3.x, oriV3.y, isRight ? oriV3.z : -oriV3.z});
    }
    void lateFrame() override {
        vec3 place = canZhao->localPosition(), angles = canZhao->localAngles();
        if (!isRight) {
            place.x = -place.x;
            angles = {angles.x, -angles.y, -angles.z};
        }
        cameraA->setLocalPosition(place);
        cameraA->setLocalAngles(angles);
    }
    void disable() override {
        if (CameraManager::Instance) CameraManager::Instance->setCameraShow(true);
    }

private:
    bool isRight = true;  // the hero looks there
    vec3 oriV3{0};
};
COMPONENT(SkillCameraChangeRotate, Component)

// Covers the scene for a moment.
class CameraBlackSet : public Component {
public:
    float ContinueTm = 1;  // seconds
    FIELDS(ContinueTm)

    void enable() override {
        if (CameraManager::Instance) CameraManager::Instance->ShowBlackCamera(true);
        end.stop();  // shown again, it lasts its whole time again
        end = later(ContinueTm, [] {
            if (CameraManager::Instance) CameraManager::Instance->ShowBlackCamera(false);
        });
    }

private:
    RoutineHandle end;
};
COMPONENT(CameraBlackSet, Component)

// The camera rests elsewhere, as long as this is shown; or from when the hero comes here. How fast it follows
// stays its own: a skill may have changed that for a moment.
class CameraDepthSet : public Component {
public:
    bool isOnTriggle = false;  // not before he comes
    float cameraWidth = 0, cameraHeigh = 3, cameraDistance = 10;
    vec3 cameraRotation{0};
    FIELDS(isOnTriggle, cameraWidth, cameraHeigh, cameraDistance, cameraRotation)

    void enable() override {
        if (!isOnTriggle) apply();
    }
    void contactEnter(const Contact& contact) override {
        if (isOnTriggle && contact.object().get<Player>()) apply();
    }
    void disable() override {
        if (!std::exchange(isIn, false) || !CameraManager::Instance) return;
        CameraManager& camera = *CameraManager::Instance;
        camera.SetCameraDepth(before.x, before.y, before.z, camera.tempSpeed, anglesBefore);
    }

private:
    void apply() {
        Ref<CameraManager> camera = CameraManager::Instance;
        if (!camera || std::exchange(isIn, true)) return;
        before = {camera->tempWidth, camera->tempHeigh, camera->tempDistance};
        anglesBefore = camera->MainCamera->object().localAngles();
        camera->SetCameraDepth(cameraWidth, cameraHeigh, cameraDistance, camera->tempSpeed, cameraRotation);
    }

    bool isIn = false;  // it has been moved
    vec3 before{0}, anglesBefore{0};
};
COMPONENT(CameraDepthSet, Component)

// The level's camera rests as long as this is shown.
class CameraHide : public Component {
public:
    void enable() override { show(false); }
    void disable() override { show(true); }

private:
    static void show(bool isShown) {
        if (CameraManager::Instance) CameraManager::Instance->setCameraShow(isShown);
    }
};
COMPONENT(CameraHide, Component)

// Blurs the picture for a moment.
class CameraVisualSet : public Component {
public:
    float ContinueTm = 1;       // seconds
    Ref<MotionBlurEffect> obj;  // that of another camera, or none
    FIELDS(ContinueTm)
    OPTIONAL_FIELDS(obj)

    void enable() override {
        blur(true);
        Tool::SetCoroutine(
            *this, [this] { blur(false); }, ContinueTm);
    }
    void disable() override { blur(false); }

private:
    void blur(bool isOn) const {
        if (obj)
            obj->setEnabled(isOn);
        else if (CameraManager::Instance)
            CameraManager::Instance->ShowCameraBlur(isOn);
    }
};
COMPONENT(CameraVisualSet, Component)

// Hides itself when its clip is over.
class CameraEffectAni : public Component {
public:
    Ref<Animator> animator;
    FIELDS(animator)

    void frame() override {
        if (animator->state().time >= 1) object().setActive(false);
    }
};
COMPONENT(CameraEffectAni, Component)

// A shot of the ride: it keeps its place beside the camera that drives on. On foot it flies by itself.
class BulletMoveWithCamera : public Component {
public:
    void frame() override {
        const bool isRide = LevelManger::Instance && LevelManger::Instance->curGameMode == GameMode::FlyShoot;
        if (!isRide || !Vehicle::isRideOn() || !CameraManager::Instance) return;
        const float way = CameraManager::Instance->flyShootSpeed * Time::gameStep();
        object().setPosition(object().position() + vec3(0, 0, way));
    }
};
COMPONENT(BulletMoveWithCamera, Component)
