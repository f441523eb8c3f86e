/*
 * Shakes the object by a named clip or a tween, and sets it back to 0 after the tween.
 */
#include "level/camera/CameraShaker.h"

#include "engine/animation/Tween.h"

COMPONENT(CameraShaker, Component)

void CameraShaker::CameraShake(CameraShakeType shakeType) {
    // The enumerator's name picks the clip, so the two must be renamed together.
    CameraShakeAnimator->play(std::string(enumName(shakeType)));
}

void CameraShaker::shake(float seconds, const vec3& strength, int vibrato) {
    Tweens::shake(CameraShakeAnimator->object(), seconds, {strength, vibrato})
        .onDone(Action<>(this, &CameraShaker::endShake));
}

// Also one that began in the middle of another.
void CameraShaker::endShake() {
    if (CameraShakeAnimator) CameraShakeAnimator->object().setLocalPosition(vec3(0));
}
