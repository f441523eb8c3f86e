#include "level/CameraManager.h"

// In a step of a skill, or an effect: shakes the level's camera whenever it is switched on.
class CameraShakeSet : public Component {
public:
    CameraShakeType cameraShakeType = CameraShakeType::VerticalShark;
    // As CameraManager::CameraShake takes them.
    float shakeNowStrength = 0, nowAttenuation = 0, nowMinStrehgth = 0, durtion = 0;
    FIELDS(cameraShakeType, shakeNowStrength, nowAttenuation, nowMinStrehgth, durtion)

    void enable() override {
        if (CameraManager::Instance)
            CameraManager::Instance->CameraShake(cameraShakeType, shakeNowStrength, nowAttenuation,
                                                 nowMinStrehgth, durtion);
    }
};
COMPONENT(CameraShakeSet, Component)
