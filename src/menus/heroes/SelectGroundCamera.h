#pragma once
#include "combat/AnimaPoint.h"
#include "framework/Game.h"

// Moves the showroom's view away from where the menus put its camera: shakes do, and heroes that fly.
class SelectGroundCamera : public Component {
public:
    static Ref<SelectGroundCamera> Instance;

    Ref<Object> myTF;  // between the rig and the camera; rests at 0
    FIELDS(myTF)

    // As CameraManager's.
    void CameraShake(CameraShakeType shakeType, float shakeStrength, float Attenuation, float minStrehgth,
                     float dur);
    bool isShaking() const { return !shake.done(); }
    void Rest();  // in the middle of a shake, too

    void wake() override { Instance = this; }
    void disable() override { Rest(); }

private:
    RoutineHandle shake;
};
