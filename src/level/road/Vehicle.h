#pragma once
#include "engine/animation/Animator.h"
#include "framework/Game.h"

enum class VehicleStateType { Start = 0, Idle = 1, Run = 2, ComeIn = 3 };

// What carries the hero through a ride. It drives by itself, and he steers it within the view. The ride
// begins as he comes aboard. A level that begins with a ride has it bring him in.
class Vehicle : public Component {
public:
    static inline Ref<Vehicle> Instance;
    static constexpr int frameOrder = -1;  // before those who stand on it

    // ================================================================ set by designers

    bool bringsHero = false;                // rolls to his birth point, where he appears on it
    Ref<Object> VehicleFront, VehicleBack;  // its ends: they look for ground
    Ref<Animator> MyAni;
    Ref<Object> StartCamera;                            // a shot of it as it rolls in
    std::vector<Ref<Object>> seats;                     // wagons behind it, one for each pet
    float height = 0.5f;                                // of its deck over the road
    float rightSpeedRate = 1.4f, leftSpeedRate = 0.6f;  // of the ride's speed, while he steers
    float initPositionOfScreen = 0.3f;                  // its place in the view, from 0 left to 1 right
    FIELDS(bringsHero, VehicleFront, VehicleBack, MyAni, height, rightSpeedRate, leftSpeedRate,
           initPositionOfScreen)
    OPTIONAL_FIELDS(StartCamera, seats)

    // ================================================================ state

    float speed = 6;            // forward, in units a second
    bool isCanMove = false;     // the ride has begun
    bool isWillDead = false;    // it crashes
    bool isDiscontrol = false;  // a spring carries it, or it crashes: nobody steers
    bool isColliderLeft = false, isColliderRight = false;  // it has reached that edge of the view

    // While the hero lies dead or gets up the ride stands, and where the vehicle crashes: the view and all
    // that keeps pace with it.
    static bool isRideOn();

    void SetAnimation(VehicleStateType type);
    void PlayAnimation(const std::string& name) { MyAni->play(name); }
    virtual void SetCanMove();  // the hero has come aboard
    virtual void SetNormalSpeed();
    virtual void SetAddSpeed();
    virtual void SetReduceSpeed();
    vec3 getPlayerPoint() const;  // where he comes back: on the bridge above, or aboard
    CALLABLE(PlayAnimation)

    void wake() override;
    void frame() override;

private:
    // --- how a level begins
    void rollIn();
    Routine bringHero();
    void setPace();

    // --- the ride
    void drive();
    void bendTrain();
    void stayInView();
    void backOff();
    bool isAhead() const;       // of the middle of the view
    const Object& end() const;  // the one that is nearer to an edge
    void SetWillBeDead();

    VehicleStateType state = VehicleStateType::Idle;
    float fallSpeed = 0;            // units a second
    std::vector<float> seatPlaces;  // of each seat along the level, from its own
};
