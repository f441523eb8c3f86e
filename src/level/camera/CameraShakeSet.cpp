#include "level/camera/CameraManager.h"
#include "menus/heroes/SelectGroundCamera.h"

// In a step of a skill, or an effect: shakes the level's camera whenever it is switched on, or the
// showroom's.
class CameraShakeSet : public Component {
public:
    enum class CameraType { MainCamera = 0, SelectGroundCamera = 1 };
    CameraType cameraType = CameraType::MainCamera;
    CameraShakeType cameraShakeType = CameraShakeType::VerticalShark;
    // As CameraManager::CameraShake takes them.
    float shakeNowStrength = 0, nowAttenuation = 0, nowMinStrehgth = 0, durtion = 0;
    FIELDS(cameraType, cameraShakeType, shakeNowStrength, nowAttenuation, nowMinStrehgth, durtion)

    void enable() override {
        if (cameraType == CameraType::MainCamera)
            shake(CameraManager::Instance);
        else
            shake(SelectGroundCamera::Instance);
    }

private:
    template <class Camera>
    void shake(const Ref<Camera>& camera) const {
        if (camera)
            camera->CameraShake(cameraShakeType, shakeNowStrength, nowAttenuation, nowMinStrehgth, durtion);
    }
};
COMPONENT(CameraShakeSet, Component)
