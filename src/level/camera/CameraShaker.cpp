#include "level/camera/CameraShaker.h"

#include "engine/animation/Tween.h"
#include "engine/draw/Camera.h"

COMPONENT(CameraShaker, Component)

void CameraShaker::CameraShake(CameraShakeType shakeType) {
    CameraShakeAnimator->play(std::string(enumName(shakeType)));
}

void CameraShaker::shake(float seconds, const vec3& strength, int vibrato) {
    Object& camera = object().getBelow<Camera>(true)->object();
    Tweens::shake(camera, seconds, {strength, vibrato});
}
