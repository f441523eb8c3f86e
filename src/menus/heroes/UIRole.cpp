/*
 * Drives the model of a hero or pet in the menus. Requests go through SetAnimParam to the
 * animator; each frame then compares what plays with what played before, and switches effects,
 * camera, swords and speech to match. That way states that nobody asked for, such as Flying, are
 * served too. In the hub an entrance may be filmed by the hero's own camera, and the shared
 * AnimaPlayStopBtn marks that time until endOwnEntrance. For a pet the frame only reads the state.
 */
#include "menus/heroes/UIRole.h"

#include "combat/RolesId.h"
#include "data/DataManager.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"
#include "menus/heroes/SelectGroundCamera.h"
#include "menus/heroes/SelectManager.h"

COMPONENT(UIRole, Component)

static void show(const std::vector<Ref<Object>>& effects, bool isShown) {
    for (auto& effect : effects)
        effect->setActive(isShown);
}

static bool isHubOpen() {
    return bool(UIManager::GetUIObject(EnumUIType::PanelSelectZandor));
}
static bool isShowroomShown() {
    return SelectManager::self && SelectManager::self->isShown;
}

// ---------------------------------------------------------------- what he is asked for

void UIRole::SetAnimParam(UiPlayerState stateEnum) {
    // Kept even for states that the switch below doesn't start, such as Stand, and
    // SetShowSpecialAni repeats whatever is kept here.
    playerStateEnum = stateEnum;
    switch (stateEnum) {
        case UiPlayerState::OnlyIdle:
        case UiPlayerState::ShowTime:
        case UiPlayerState::Idle:
        case UiPlayerState::Attack:
        case UiPlayerState::FlyUp:
        case UiPlayerState::ShowWing:
            myAnimator->play(std::string(enumName(stateEnum)));
            break;
        case UiPlayerState::ComeIn:
            myAnimator->play("ComeIn");
            if (selfCameraTf && isHubOpen()) {
                CameraStartTm = Time::game();
                GameManager::Instance->AnimaPlayStopBtn = true;
                selfCameraTf->setActive(true);
                SelectManager::self->cameraTf->setActive(false);
                SelectManager::self->AnimatorBtnShow(true);
            }
            show(comeEffectTfs, true);
            holdSword(true);
            break;
        default:
            break;
    }
    myAnimator->stepNow();  // what he does is judged in this frame, too
}

void UIRole::SetIdle() {
    // Goes by the last request, not by what plays, so a second call in a row does nothing.
    if (playerStateEnum != UiPlayerState::Idle) SetAnimParam(UiPlayerState::Idle);
}

void UIRole::SetComeIn() {
    SetAnimParam(UiPlayerState::ComeIn);
    SoundManager::self->SetPlaySpeakAC(SoundManager::self->ef_Zandor.at(DataManager::Instance->curPlayerI));
}

void UIRole::showRoleAppear() {
    Tool::SetCoroutine(*this, Action<>(this, &UIRole::SetShowSpecialAni), SpecialAniDelay);
}

void UIRole::SetBigPetShow(bool isShow, bool isHaveEffect) {
    // Only the return to the small form is handled, and only for pets whose forms change places.
    if (isShow || isNotChangeBig) return;
    objPetQ->setActive(true);
    if (!isHaveEffect || !ChangeEffect) return;
    // Switched off first, so that switching it on is a change even if it is still active from the
    // last time.
    ChangeEffect->setActive(false);
    ChangeEffect->setActive(true);
}

void UIRole::SpecialDoWithPyrell(bool isShow) {
    if (isCameraMoveWithSelf && isHubOpen())
        SelectGroundCamera::Instance->myTF->setLocalPosition(isShow ? Goalv3 : vec3(0));
}

// ---------------------------------------------------------------- each frame

void UIRole::frame() {
    std::string_view before = curAnimatorStateInfo.name;
    curAnimatorStateInfo = myAnimator->state();
    const AnimatorState& now = curAnimatorStateInfo;
    if (!isPlayer) return;

    if (GameManager::Instance->AnimaPlayStopBtn && isOwnEntranceOver()) endOwnEntrance();
    // Effects are switched only in the frame in which the state changes. Those of the entrance are
    // lit by SetAnimParam and put out here on leaving ComeIn.
    if (now.name != before) {
        show(WingEffectTf, now.is("ShowWing"));
        show(FlyingEffectTf, now.is("Flying"));
        if (before == "ComeIn") show(comeEffectTfs, false);
    }
    if (isCameraMoveWithSelf && isShowroomShown()) followFlight();
    // A hidden BlackSword means that the sword is drawn, or that disable has hidden both. Either
    // way it returns to his back once he isn't coming in.
    if (!now.is("ComeIn") && BlackSword && !BlackSword->active()) holdSword(false);
    if (now.name != beforeAnim && isShowroomShown()) speak();  // over a level he is only looked at
}

bool UIRole::isOwnEntranceOver() const {
    // Without a camera of his own, or outside the hub, it is over at once. Otherwise one begun at
    // 10 with 3 seconds to film ends at 13.
    return !selfCameraTf || !isHubOpen() || Time::game() - CameraStartTm >= CameraCotinueTm;
}

void UIRole::endOwnEntrance() {
    GameManager::Instance->AnimaPlayStopBtn = false;
    if (selfCameraTf) selfCameraTf->setActive(false);
    show(comeEffectTfs, false);
    // The showroom may be hidden by the time the entrance ends, and then its camera has to stay
    // off.
    SelectManager::self->cameraTf->setActive(isShowroomShown());
    SelectManager::self->AnimatorBtnShow(false);
}

// The camera goes up with him. Whatever else he does, it is on its way down, or there.
void UIRole::followFlight() {
    bool isInAir = curAnimatorStateInfo.is("FlyUp") || curAnimatorStateInfo.is("Flying");
    Object& camera = *SelectGroundCamera::Instance->myTF;
    if (SelectGroundCamera::Instance->isShaking()) return;
    // This is a share of the way that is left, so the camera slows down near its goal: moveSpeed 2
    // and a step of 0.1 seconds cover a fifth of it. The cap at 1 keeps a long frame from
    // overshooting.
    float share = std::min(moveSpeed * Time::gameStep(), 1.f);
    camera.setLocalPosition(glm::mix(camera.localPosition(), isInAir ? Goalv3 : Oriv3, share));
}

void UIRole::holdSword(bool isInHand) {
    if (!BlackSword || !HandSword) return;
    BlackSword->setActive(!isInHand);
    HandSword->setActive(isInHand);
}

void UIRole::speak() {
    SoundManager& sound = *SoundManager::self;
    size_t hero = size_t(DataManager::Instance->curPlayerI);
    const AnimatorState& now = curAnimatorStateInfo;
    SoundClip line;
    if (now.is("Idle"))
        line = sound.ef_ZorIdle.at(hero);
    else if (now.is("ShowTime"))
        line = sound.ef_ZorShowTime.at(hero);
    else if (now.is("Attack"))  // this one strikes as a part of his entrance, and has cried already
        line = hero == size_t(RolesId::Felqua) && beforeAnim == "ComeIn" ? SoundClip()
                                                                         : sound.ef_ZorAttack.at(hero);
    else if (now.is("ShowWing"))
        line = sound.ef_ZorshowWing;
    else if (now.is("FlyUp"))
        line = sound.ef_Fly.at(0);
    else if (now.is("Flying"))
        line = sound.ef_Fly.at(1);
    else if (now.is("FlyDown"))
        line = sound.ef_Fly.at(2);
    else if (!now.is("ComeIn"))
        return;
    // States without a line have returned above and leave this alone, so Idle, an unlisted state
    // and Idle again speak once. ComeIn is noted although it has no line, because the Attack case
    // asks for it.
    beforeAnim = now.name;
    if (line) sound.SetPlaySpeakAC(line);
}

// ---------------------------------------------------------------- on and off

void UIRole::enable() {
    beforeAnim.clear();
    show(comeEffectTfs, false);
}

void UIRole::disable() {
    if (!isPlayer) return SetBigPetShow(false, false);
    if (SelectGroundCamera::Instance) SelectGroundCamera::Instance->Rest();
    show(WingEffectTf, false);
    show(FlyingEffectTf, false);
    // An entrance that is cut short is ended here, or the shared flag would stay set.
    if (GameManager::Instance->AnimaPlayStopBtn) endOwnEntrance();
    if (BlackSword && HandSword)
        for (auto& sword : {BlackSword, HandSword})
            sword->setActive(false);
}
