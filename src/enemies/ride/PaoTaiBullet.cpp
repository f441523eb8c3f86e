/*
 * Flies a turret's shot straight ahead until it touches someone or leaves the view, and then
 * switches it off.
 */
#include "enemies/ride/PaoTaiBullet.h"

#include "enemies/ride/RideEnemy.h"
#include "level/camera/CameraManager.h"

COMPONENT(PaoTaiBullet, EnemyStrike)

PaoTaiBullet::PaoTaiBullet() : EnemyStrike(false) {
    damagePoint = std::make_shared<AnimaPoint>();
}

void PaoTaiBullet::Init(RoleBase& turret, const Ref<RoleBase>& target) {
    SetInit(turret, target, damagePoint, nullptr);
}

void PaoTaiBullet::frame() {
    // The ride's speed is added along z, so the shot keeps its own speed relative to the ride.
    const vec3 velocity = object().forward() * speed + vec3(0, 0, RideEnemy::rideSpeed());
    object().setPosition(object().position() + velocity * Time::gameStep());
    if (hasLeftView()) object().setActive(false);
}

// At the edge that it flies to: it may have been shot beyond the other one.
bool PaoTaiBullet::hasLeftView() const {
    constexpr float margin = 1;
    const Ref<CameraManager> camera = CameraManager::Instance;
    if (!camera || camera->CheckIsOutOfCamera(object(), margin)) return false;
    // Flying toward -z, a shot 5 behind the camera gives a positive product and has left; one 5
    // ahead gives a negative one and flies on into view.
    const float fromMiddle = object().position().z - camera->MainCamera->object().position().z;
    return fromMiddle * object().forward().z > 0;
}

void PaoTaiBullet::strike(RoleBase& touched) {
    hit(touched, nullptr);
    object().setActive(false);
}
