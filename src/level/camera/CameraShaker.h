#pragma once
#include "combat/AnimaPoint.h"
#include "engine/animation/Animator.h"
#include "engine/core/Type.h"

// Shakes of the camera for events of scenes and clips. Blows shake it through CameraManager.
class CameraShaker : public Component {
public:
    // What shakes. It stands between the rig and its camera, which a boss may hold elsewhere, and rests at 0.
    Ref<Animator> CameraShakeAnimator;
    FIELDS(CameraShakeAnimator)

    // As the animator's clip of this name has it.
    void CameraShake(CameraShakeType shakeType);

    // Wildly, for so many seconds and up to so far: in all directions, along the level, or up and down
    // `vibrato` times a second.
    void DepthShark(float duration, float strength) { shake(duration, vec3(strength), 10); }
    void HorizontalShark(float duration, float strength) { shake(duration, {0, 0, strength}, 10); }
    void VerticalShark(float duration, float strength, int vibrato) {
        shake(duration, {0, strength, 0}, vibrato);
    }
    CALLABLE(CameraShake, DepthShark, HorizontalShark, VerticalShark)

protected:
    void endShake();

private:
    void shake(float seconds, const vec3& strength, int vibrato);
};
