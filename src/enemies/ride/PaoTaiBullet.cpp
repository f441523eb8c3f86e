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

void PaoTaiBullet::SubInit() {
    EnemyStrike::SubInit();
    const bool isBehindTarget = target && object().position().z < target->object().position().z;
    travelSpeed = speed + (isBehindTarget ? RideEnemy::rideSpeed() : -RideEnemy::rideSpeed());
}

void PaoTaiBullet::frame() {
    object().setPosition(object().position() + object().forward() * travelSpeed * Time::gameStep());
    if (hasLeftView()) object().setActive(false);
}

// At the edge that it flies to: it may have been shot beyond the other one.
bool PaoTaiBullet::hasLeftView() const {
    constexpr float margin = 1;
    const Ref<CameraManager> camera = CameraManager::Instance;
    if (!camera || camera->CheckIsOutOfCamera(object(), margin)) return false;
    const float fromMiddle = object().position().z - camera->MainCamera->object().position().z;
    return fromMiddle * object().forward().z > 0;
}

void PaoTaiBullet::strike(RoleBase& touched) {
    hit(touched, nullptr);
    object().setActive(false);
}
