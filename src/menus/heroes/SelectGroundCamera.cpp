/*
 * Runs one shake at a time on an object of its own, which Rest brings back to zero.
 */
#include "menus/heroes/SelectGroundCamera.h"

#include "level/camera/CameraSwing.h"

COMPONENT(SelectGroundCamera, Component)

Ref<SelectGroundCamera> SelectGroundCamera::Instance;

void SelectGroundCamera::CameraShake(CameraShakeType shakeType, float shakeStrength, float Attenuation,
                                     float minStrehgth, float dur) {
    // A shake that comes during another is dropped, not queued.
    if (isShaking() || dur <= 0) return;
    shake = start(swingCamera(myTF, shakeType, shakeStrength, Attenuation, minStrehgth, dur, {}));
}

void SelectGroundCamera::Rest() {
    // Stopped first, or the shake would move it away again.
    shake.stop();
    myTF->setLocalPosition(vec3(0));
}
