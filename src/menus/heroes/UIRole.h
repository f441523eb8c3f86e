#pragma once
#include "engine/animation/Animator.h"
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// What a model of the showroom can be asked to play. `Flying` and `FlyDown` follow `FlyUp` by themselves.
enum class UiPlayerState {
    OnlyIdle = 0,  // stands still, and shows nothing off by itself
    ShowTime = 1,
    Idle = 2,
    Attack = 3,
    Stand = 4,
    ComeIn = 5,  // his entrance
    FlyUp = 6,
    FlyDown = 7,
    Flying = 8,
    Skill = 9,
    ShowWing = 10
};

// A hero or pet as the menus show it. Heroes stand, come in, show off, and speak; a pet shows its big form.
class UIRole : public Component {
public:
    bool isPlayer = true;      // a hero
    Ref<Animator> myAnimator;  // the showroom turns its object

    // --- his entrance. In the hub one with a camera of his own holds back its buttons meanwhile
    Ref<Object> selfCameraTf;
    float CameraCotinueTm = 0;  // seconds that it films
    std::vector<Ref<Object>> comeEffectTfs;
    Ref<Object> BlackSword, HandSword;  // carried on the back, and drawn for the entrance

    // --- what he shows off with
    std::vector<Ref<Object>> WingEffectTf, FlyingEffectTf;
    bool isCameraMoveWithSelf = false;  // the showroom's camera follows his flight
    vec3 Oriv3{0}, Goalv3{0};           // its place on the ground and in the air
    float moveSpeed = 0;                // the share of the way that it goes in a second
    float SpecialAniDelay = 0;          // seconds before showRoleAppear plays

    // --- a pet's small form, and what is seen when it comes back
    Ref<Object> objPetQ, ChangeEffect;
    bool isNotChangeBig = false;  // its forms don't change places
    FIELDS(isPlayer, isNotChangeBig, myAnimator, CameraCotinueTm, isCameraMoveWithSelf, Oriv3, Goalv3,
           moveSpeed, SpecialAniDelay)
    OPTIONAL_FIELDS(objPetQ, ChangeEffect, selfCameraTf, comeEffectTfs, BlackSword, HandSword, WingEffectTf,
                    FlyingEffectTf)

    UiPlayerState playerStateEnum = UiPlayerState::OnlyIdle;  // asked for last
    AnimatorState curAnimatorStateInfo;                       // what plays, as of this frame

    void SetAnimParam(UiPlayerState stateEnum);
    void SetOnlyIdle() { SetAnimParam(UiPlayerState::OnlyIdle); }
    void SetIdle();
    void SetComeIn();  // with his battle cry

    // Begins what was asked for last once more, at once or after SpecialAniDelay.
    void SetShowSpecialAni() { SetAnimParam(playerStateEnum); }
    void showRoleAppear();
    CALLABLE(SetShowSpecialAni, showRoleAppear)

    // The big form has shown itself (isShow false): the small one is back.
    void SetBigPetShow(bool isShow, bool isHaveEffect);

    // A flying hero comes from above: the camera waits for him there, and comes down with him.
    void SpecialDoWithPyrell(bool isShow);

    void enable() override;
    void frame() override;
    void disable() override;

private:
    bool isOwnEntranceOver() const;
    void endOwnEntrance();
    void followFlight();
    void holdSword(bool isInHand);
    void speak();

    double CameraStartTm = 0;  // game time at which his own camera began
    std::string beforeAnim;    // the state that he spoke for last
};
