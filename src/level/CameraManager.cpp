/*
 * Moves the rig after the hero each frame and swings the camera when it shakes. Following sets the
 * rig's position in the world, while a shake sets only the camera's local position below it, so
 * both can run at once. In the world x is the depth, y the height and z the length of the level.
 */
#include "level/CameraManager.h"

#include "combat/Player.h"

COMPONENT(CameraManager, Component)

Ref<CameraManager> CameraManager::Instance;

void CameraManager::wake() {
    Instance = this;
    MainCamera = object().getBelow<Camera>(true);
}

void CameraManager::SetStopCamera(bool isStop) {
    this->isStop = isStop;
}

void CameraManager::frame() {
    if (!Player::Instance || isStop) return;
    vec3 hero = Player::Instance->object().position();
    vec3 rest = hero + vec3(originDistance, originHeight, originWidth);
    // The first time the rig jumps to its place instead of gliding there. Setting the type back to
    // None makes it jump again.
    if (followType == CameraFollowType::None) {
        object().setPosition(rest);
        followType = CameraFollowType::NormalFollw;
        return;
    }
    vec3 place = object().position();

    // Along the level: the hero may go a little to either side before the rig follows.
    float gap = rest.z - place.z;
    // The goal stops short of the rest place by the free distance, on the side the rig comes from.
    // With the rig at z 4, rest at 7 and an offset of 1, the gap is 3 and the goal 6.
    if (std::abs(gap) > sceenXoffset) approach({rest.x, place.y, rest.z - std::copysign(sceenXoffset, gap)});

    // Upward: it rises only with a hero who climbs far, and sinks back at once.
    place = object().position();
    // A rise between 0 and sceenYoffset moves nothing, so small jumps don't shake the view.
    float rise = rest.y - place.y;
    if (rise > sceenYoffset) approach({rest.x, rest.y - sceenYoffset, place.z});
    if (rise < 0) approach({rest.x, rest.y, place.z});

    if (followType != CameraFollowType::LockScreen || !LimitminZ || !LimitmaxZ) return;
    place = object().position();
    float half = halfView(Player::Instance->object());
    float least = LimitminZ->position().z + half, most = LimitmaxZ->position().z - half;
    // The lower bound is applied last and wins when the limits are closer together than the view
    // is wide. With limits at 0 and 30 and half a view of 6, z stays from 6 to 24; with 0 and 10
    // it is 6.
    object().setPosition({place.x, place.y, std::max(std::min(place.z, most), least)});
}

// The same share of the way each frame.
void CameraManager::approach(const vec3& goal) {
    vec3 velocity(0);
    float step = Time::realStep();
    if (step <= 0) return;
    // The smoothing time grows with the step, so the length of a frame cancels out: a Speed of 5
    // means five frames.
    object().setPosition(smoothDamp(object().position(), goal, velocity, Speed * step, step));
}

// Half of what is seen of the level at the target's depth.
float CameraManager::halfView(const Object& target) const {
    float depth = std::abs(MainCamera->object().position().x - target.position().x);
    return depth * std::atan(glm::radians(MainCamera->fieldOfView / 2)) * MainCamera->aspect();
}

float CameraManager::GetCameraView() const {
    return 2 * halfView(Player::Instance->object());
}

vec3 CameraManager::GetTargetPos(const Object& target, const vec3& targetPos) const {
    constexpr float onGround = 100, high = 10;
    vec3 camera = MainCamera->object().position();
    float half = halfView(target);
    // A y of 100 or more is no share of the view but asks for the fixed height of 10.
    float y = targetPos.y >= onGround ? high : camera.y + half / MainCamera->aspect() * targetPos.y;
    return {target.position().x, y, camera.z + half * targetPos.z};
}

void CameraManager::SetMoveLimit(Ref<Object> left, Ref<Object> right) {
    LimitminZ = left;
    LimitmaxZ = right;
}

bool CameraManager::CheckIsOutOfCamera(const Object& target, float distance) const {
    float away = std::abs(target.position().z - MainCamera->object().position().z);
    return away <= halfView(target) + distance;
}

void CameraManager::CameraShake(CameraShakeType shakeType, float shakeStrength, float Attenuation,
                                float minStrehgth, float dur) {
    if (isShake || dur <= 0) return;
    isShake = true;
    start(swing(shakeType, std::abs(shakeStrength), std::abs(Attenuation), std::abs(minStrehgth), dur));
}

Routine CameraManager::swing(CameraShakeType kind, float strength, float attenuation, float least,
                             float quarter) {
    int axis = kind == CameraShakeType::DepthShark ? 0 : kind == CameraShakeType::VerticalShark ? 1 : 2;
    Object& camera = MainCamera->object();
    constexpr int mostSwings = 20;  // for one that hardly fades
    // With strength 1, attenuation 0.5 and least 0.2 it swings three times, at 1, 0.5 and 0.25;
    // the next would be 0.125, which is too weak.
    for (int i = 0; i < mostSwings && strength > least; ++i, strength *= 1 - attenuation)
        for (float time = 0; time < 4 * quarter; time += Time::gameStep()) {
            vec3 offset(0);
            // The peak comes after one quarter, the centre after two, the opposite peak after
            // three, so a quarter of 0.1 makes a swing of 0.4 seconds.
            offset[axis] = strength * std::sin(time / quarter * glm::half_pi<float>());
            camera.setLocalPosition(offset);
            co_await nextFrame();
        }
    camera.setLocalPosition(vec3(0));
    isShake = false;
}

void CameraManager::disable() {
    // A shake cut off midway would leave the camera beside its place, and isShake left set would
    // block later shakes.
    if (isShake && MainCamera) MainCamera->object().setLocalPosition(vec3(0));
    isShake = false;
}
