#pragma once
#include "combat/AnimaPoint.h"
#include "engine/draw/Camera.h"
#include "framework/Game.h"

enum class CameraFollowType { None = 0, SkillFollow = 1, NormalFollw = 2, LockScreen = 3 };

// The rig that carries the level's camera along with the hero.
class CameraManager : public Component {
public:
    static Ref<CameraManager> Instance;
    static constexpr int frameOrder = 10;  // after the heroes

    Ref<Camera> MainCamera;  // the rig's own

    // --- where it rests, from the hero: along the depth, up, and ahead
    float originDistance = 10, originHeight = 3, originWidth = 0;
    float sceenXoffset = 1, sceenYoffset = 1.5f;  // how far the hero may go before it follows
    float Speed = 5;                              // the higher the slower it follows
    float flyShootSpeed = 5;                      // speed of the ride, in units a second
    FIELDS(originDistance, originHeight, originWidth, sceenXoffset, sceenYoffset, Speed, flyShootSpeed)

    CameraFollowType followType = CameraFollowType::None;
    Ref<Object> LimitminZ, LimitmaxZ;      // what it and the hero stay between, in LockScreen
    std::vector<Ref<Object>> OriDoorTFs;   // the level's outer doors
    std::vector<Ref<Component>> listMono;  // picture effects that end with the hero's roll

    // Stops following the hero, or goes on.
    void SetStopCamera(bool isStop);
    // Swings around its place, weaker each time: by `Attenuation` of the strength, until it is below
    // `minStrehgth`. `dur`: seconds of a quarter of a swing. Nothing while one runs.
    void CameraShake(CameraShakeType shakeType, float shakeStrength, float Attenuation, float minStrehgth,
                     float dur);
    // True while the target is within what the camera sees of the level's length.
    bool CheckIsOutOfCamera(const Object& target, float distance = 0) const;

    // What it sees of the level's length at the hero's depth.
    float GetCameraView() const;
    // A point of the view at a target's depth: z and y from -1 to 1 between its edges.
    vec3 GetTargetPos(const Object& target, const vec3& targetPos) const;
    void SetMoveLimit(Ref<Object> left, Ref<Object> right);

    void wake() override;
    void frame() override;
    void disable() override;

private:
    Routine swing(CameraShakeType kind, float strength, float attenuation, float least, float quarter);
    float halfView(const Object& target) const;
    void approach(const vec3& goal);

    bool isStop = false;
    bool isShake = false;
};
