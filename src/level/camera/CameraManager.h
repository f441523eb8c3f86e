#pragma once
#include "combat/AnimaPoint.h"
#include "engine/animation/Tween.h"
#include "engine/draw/Camera.h"
#include "framework/EffectValueConfig.h"
#include "level/camera/CameraShaker.h"
#include "level/LevelInfor.h"

enum class CameraFollowType {
    None = 0,  // jumps to the hero, and follows him from then on
    SkillFollow = 1,
    NormalFollw = 2,
    LockScreen = 3  // stays between the limits
};

enum class ShootCameraMoveType { ParallelMove = 0, UpMove = 1, DownMove = 2 };

enum class CameraEffectType { None = 0, 自定义效果 = 1 };  // the other one is an effect of one's own

// An effect of the whole picture.
struct CameraEffectConfig {
    CameraEffectType effectType = CameraEffectType::None;
    std::string effectSc;                          // a ScreenEffect's class,
    std::vector<EffectValueConfig> effectValueSc;  // and its properties
    FIELDS(effectType, effectSc, effectValueSc)
};

// The rig that carries the level's camera along with the hero. It stands aside while an opening plays, and is
// none until then.
class CameraManager : public CameraShaker {
public:
    static Ref<CameraManager> Instance;
    static constexpr int frameOrder = 10;  // after the heroes

    Ref<Camera> MainCamera;   // the rig's own, one below it
    Ref<Camera> BlackCamera;  // covers the scene, or none

    // --- where it rests, from the hero: along the depth, up, and ahead
    float originDistance = 10, originHeight = 3, originWidth = 0;
    float sceenXoffset = 1, sceenYoffset = 1.5f;      // how far the hero may go before it follows
    float Speed = 5;                                  // the higher the slower it follows
    float flyShootSpeed = 5;                          // speed of the ride, in units a second
    float SkillView = 50, skillviewduration = 0.25f;  // field of view during a skill, and seconds until then
    FIELDS(originDistance, originHeight, originWidth, sceenXoffset, sceenYoffset, Speed, flyShootSpeed,
           SkillView, skillviewduration)
    OPTIONAL_FIELDS(BlackCamera)

    CameraFollowType followType = CameraFollowType::None;
    Ref<Object> LookTargetTF;                              // whom it follows
    float tempDistance = 0, tempHeigh = 0, tempWidth = 0;  // where it rests now
    float tempSpeed = 0;                                   // how slowly it follows now
    vec3 curMoveV3{0};                     // its way between the last two frames: for what keeps pace
    Ref<Object> LimitminZ, LimitmaxZ;      // what it and the hero stay between, in LockScreen
    std::vector<Ref<Object>> OriDoorTFs;   // the level's outer doors
    std::vector<Ref<Component>> listMono;  // picture effects that end with the hero's roll

    // --- the ride
    Ref<Object> ShootTypeTarget;     // the point that leads it then
    float flyShootSpeedAddRate = 1;  // factor on that point's speed
    ShootCameraMoveType curCameraMoveType = ShootCameraMoveType::ParallelMove;
    float RampMoveTitle = 0;       // slope of the way, in degrees
    vec3 CurMoveForward{0, 0, 1};  // along it
    void SetFlyShootSpeed(float speed) { flyShootSpeed = speed; }
    void SetTargetMove(Ref<Object> target) { ShootTypeTarget = target; }
    void SetCameraMoveType(ShootCameraMoveType moveType, float titleAngle);

    // --- following
    void standBeside(Object& place);  // where no hero is yet
    void SetMoveLimit(Ref<Object> left, Ref<Object> right);
    void SetOriDoors(const std::vector<Ref<Object>>& oriDoors);
    void SetStopCamera(bool isStop);
    void SetSpeed(float speed) { tempSpeed = speed; }
    // Another place to rest, and the angles at which the camera looks from there.
    void SetCameraDepth(float width, float height, float distance, float speed, const vec3& angles);
    // The camera's place in the rig.
    void ChangeCamePos(float x, float y, float z);

    // --- looks at something else
    // Goes to a place and, unless stayTm is below 0, comes back to the hero after so many seconds there.
    void MoveToTarget(const vec3& pos, const vec3& rot, float stayTm, float goTm = 1, float backTm = 1,
                      bool isStopCamera = true);
    // A hero who has fallen comes back there: it goes ahead, so that he is in the picture once he can act.
    void meetHero(const vec3& place, float seconds = 0.4f);
    // Close to a target in slow motion, for a victory.
    void SetCameraNear(const CameraProperty& cameraProperty, Ref<Object> target);
    void SkillCamera();
    void SkillCameraRest();
    void ShowBlackCamera(bool isShow);
    void setCameraShow(bool isShow);
    void ShowCameraBlur(bool isShow);  // where the camera has a MotionBlurEffect
    // It ends with the hero's roll, or after so many seconds of real time.
    void SetCameraEffect(const CameraEffectConfig& config, float duration);
    Ref<Component> SetCustomEffect(const CameraEffectConfig& config);
    CALLABLE(SkillCamera, SkillCameraRest, ShowBlackCamera, setCameraShow, ShowCameraBlur)

    // Swings around its place, weaker each time by `Attenuation` of the strength, until it is not above
    // `minStrehgth`. `dur`: seconds of a quarter of a swing. Nothing while one runs.
    using CameraShaker::CameraShake;
    void CameraShake(CameraShakeType shakeType, float shakeStrength, float Attenuation, float minStrehgth,
                     float dur);

    // --- what it sees
    // Of the level's length, at the hero's depth.
    float GetCameraView() const;
    // True while the target is in view, or at most so far beside it.
    bool CheckIsOutOfCamera(const Object& target, float distance = 0) const;
    // False once the target is left behind the view's rear edge.
    bool CheckDeath(const Object& target, float distance) const;
    // A point of the view at a target's depth: z and y from -1 to 1 between its edges.
    vec3 GetTargetPos(const Object& target, const vec3& targetPos) const;

    void wake() override;
    void enable() override;
    void frame() override;
    void disable() override;

private:
    // --- steps of a frame
    vec3 rest() const;  // beside the one it follows
    vec3 goal() const;  // where it wants to be now
    void followRide();
    void stepTo(const vec3& goal);
    float withinLimits(float z) const;

    Routine lookAt(vec3 pos, vec3 rot, float stayTm, float goTm, float backTm, bool isStopCamera);
    Routine closeUp(CameraProperty cameraProperty, Ref<Object> target);
    void endCloseUp();
    void zoom(float view);
    float halfHeight(const Object& target) const;
    float halfView(const Object& target) const;

    vec3 lastPositonV3{0};
    bool hasFollowed = false;  // it has stood beside a hero
    bool isStop = false;       // it doesn't follow,
    bool isAway = false;       // nor while it looks at something for a while
    bool isOnRide = false;     // the ride leads it,
    vec3 rideLag{0};           // and it is still so far from its place there
    RoutineHandle swing;       // of the last heavy blow
    bool isNearScale = false;  // the close-up runs
    vec3 restBefore{0};        // where it rested before: distance, height and width
    float restview = 0;        // field of view before a skill
};
