// Enemies that seize heroes and pets, and the taps that free these.
#include "battle_ui/CombatWidget.h"
#include "battle_ui/GamePanel.h"
#include "battle_ui/TimeReduce.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "data/DataManager.h"
#include "enemies/bosses/Ombrekk.h"
#include "engine/animation/Tween.h"
#include "engine/services/Sound.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

// Runs the grabs that hold a fighter, from the seizing to the release. SetSpecialAttack stores the
// grab in curSpecialAttack and sets its kind and time; QuickClick counts the player's taps, and
// CheckCorrespondingClickNum turns them into a speed and lets countGrab run the time down.
// InitSpecialAttack puts back what the grab has changed. Being bound for a time and being pulled
// are kept apart from this, with BeBinded and the Adsorption state in place of curSpecialType.
bool TeamRole::isHeld() const {
    return curSpecialType != SpecialType::None || BeBinded || stateType == PlayerStateType::Adsorption;
}

void TeamRole::SetSpecialAttack(SpecialAttackPtr specialAttack) {
    // Stored before the switch, because freeze() reads its time from here.
    curSpecialAttack = specialAttack;
    auto seize = [&](PlayerStateType state) {
        curSpecialType = specialAttack->type;
        curSpecialStateContinueTm = specialAttack->continueTm;
        SetAnimation(state);
        jumpCount = 0;
    };
    switch (specialAttack->type) {
        case SpecialType::BeBitten:
            seize(PlayerStateType::BeBitten);
            // Turns toward the biter: one at a greater z is on the right. A bite therefore needs
            // its specialObj.
            ChangeRotation(specialAttack->specialObj->position().z > object().position().z);
            CurMaxClickNum = 0;
            break;
        case SpecialType::Stun:
            seize(PlayerStateType::Stun);
            break;
        case SpecialType::Attract:
            // Noted before the wind can move him, since InitSpecialAttack brings him back to this
            // x.
            SpecialTypeOriPos = object().position();
            seize(PlayerStateType::WindAttract);
            break;
        case SpecialType::Ice:
            freeze(true);
            break;
        case SpecialType::Bind:  // the mouth closes around it
            // One who is in the Bind state already keeps the place that
            // SetPlayerMoveToMonsterMouth noted, to which he is dropped later.
            if (stateType != PlayerStateType::Bind) SpecialTypeOriPos = object().position();
            isPlayerDivorce = false;
            clickNum = CurMaxClickNum = timeAddClickNum = 0;
            curSpecialType = SpecialType::Bind;
            curSpecialStateContinueTm = specialAttack->continueTm;
            // Not set again for one who is in it, as OmbrekkSetPlayerStopMoving may have done that
            // before.
            if (stateType != PlayerStateType::Bind) SetAnimation(PlayerStateType::Bind);
            break;
        default:
            break;
    }
}

// Frozen, it stays in its state and only stands still.
void TeamRole::freeze(bool isStart) {
    // This hero can't be frozen. curSpecialType stays as it was, so there is nothing to thaw later
    // either.
    if (isStart && DataManager::Instance->curPlayerI == int(RolesId::Morwick)) return;
    float weight = isStart ? 2 : 1;
    // Reckoned from the base values, so freezing twice doesn't pile up, and a weight of 1 restores
    // them exactly.
    curDrag = drag * weight;
    curGravity = gravity * weight;
    animator->setSpeed(isStart ? 0 : 1);
    for (auto& ice : IceBody)
        ice->setActive(isStart);
    if (IceShakeAnimator) {
        IceShakeAnimator->setEnabled(isStart);
        // The shaking starts at a standstill; countGrab gives it the speed of the taps.
        IceShakeAnimator->setSpeed(0);
    }
    LevelManger::Instance->SetEnemyIgnoreCd(isStart);
    Sound::effects().playBeside(isStart ? beIceAudioClip : removeIceAudioClip);
    if (UIManager::panelGame) UIManager::panelGame->SetStruggleTip(isStart);
    if (isStart) {
        curSpecialType = SpecialType::Ice;
        curSpecialStateContinueTm = curSpecialAttack->continueTm;
    }
}

// Undoes the grab by its kind, so curSpecialType must still hold it here and is cleared only after
// the switch.
void TeamRole::InitSpecialAttack() {
    switch (curSpecialType) {
        case SpecialType::Bind:
            if (BindObjEffect) BindObjEffect->setActive(false);
            ChangeRotation(true);
            ombrekk = nullptr;
            break;
        case SpecialType::Attract:
            if (CameraManager::Instance) CameraManager::Instance->SetStopCamera(false);
            ChangeRotation(true);
            // Who hangs in its middle comes down; who got away stays where he is, on his lane.
            if (curSpecialAttack->specialObj && animator->state().is("WindMiddle"))
                object().setPosition(curSpecialAttack->specialObj->position());
            // Comes after the move to the holder, whose x would otherwise take him off his lane.
            Tool::SetPositionX(object(), SpecialTypeOriPos.x);
            break;
        case SpecialType::Ice:
            freeze(false);
            jumpCount = 0;
            break;
        default:
            break;
    }
    curSpecialStateContinueTm = 0;
    curSpecialType = SpecialType::None;
    CurMaxClickNum = 0;
}

// Goes by the state that plays, not by curSpecialType. Ice has no state of its own, so countGrab
// ends it instead.
void TeamRole::RemoveSpecialAttack() {
    switch (stateType) {
        case PlayerStateType::Bind:
        case PlayerStateType::BeBitten:
        case PlayerStateType::Stun:
        case PlayerStateType::WindAttract:
            SetAnimation(PlayerStateType::Move);
            break;
        default:
            break;
    }
}

// ================================================================ taps

void TeamRole::QuickClick() {
    bool isBind = curSpecialType == SpecialType::Bind;
    if (!isBind && curSpecialType != SpecialType::BeBitten && curSpecialType != SpecialType::Ice) return;
    ++clickNum;
    // With timeClickAddNum at 3 and timeAdd at 0.5, every third tap leaves 0.5 in clickTimeAdd,
    // which the next countGrab takes off the time.
    if (++timeAddClickNum >= curSpecialAttack->timeClickAddNum) {
        timeAddClickNum = 0;
        clickTimeAdd = curSpecialAttack->timeAdd;
    }
    if (tr || curSpecialType == SpecialType::Ice) ++CurMaxClickNum;
    // The swallowing boss feels each one.
    if (Ref<Object> holder = curSpecialAttack->specialObj; isBind && holder)
        if (Ref<Ombrekk> boss = holder->get<Ombrekk>()) boss->ReceiveAttack(Strike::plain(0, HurtType::None));
}

// Bands are in order of their taps; the last one also counts for less than the first.
float TeamRole::GetSpeedAdd() const {
    const auto& bands = curSpecialAttack->specialAttackClicks;
    // With bands at 0, 3 and 6 taps and speeds of 1, 1.5 and 2, four taps give 1.5 here, while
    // seven reach the last band below. Writing i + 1 also keeps an empty list from wrapping
    // around.
    for (size_t i = 0; i + 1 < bands.size(); ++i)
        if (bands[i].clickNum <= clickNum && clickNum < bands[i + 1].clickNum) return bands[i].addSpeed;
    return bands.empty() ? 0 : bands.back().addSpeed;
}

void TeamRole::CheckCorrespondingClickNum() {
    // Taps are read and cleared once a second of game time, so clickNum is a rate. The speed found
    // holds until the next reading.
    if (Time::game() - lastClickTm >= 1) {
        lastClickTm = Time::game();
        clickSpeedAdd = GetSpeedAdd();
        clickNum = 0;
    }
    countGrab();
}

void TeamRole::countGrab() {
    // A reference, so each change below goes straight to the member.
    float& left = curSpecialStateContinueTm;
    if (left <= 0) {
        left = 0;
        // Only ice ends here by itself; the other kinds just stay at zero.
        if (curSpecialType != SpecialType::Ice) return;
        InitSpecialAttack();
        SetAnimation(PlayerStateType::Move);
        return;
    }
    switch (curSpecialType) {
        case SpecialType::BeBitten:
        case SpecialType::Bind:
            specialAnimatorSpeed = std::max(1.f, clickSpeedAdd);  // it struggles as fast as the player taps
            // A step of 0.02 with a bonus of 0.5 takes off 0.52. The time may fall below zero,
            // which the next call sets right.
            left -= Time::gameStep() + clickTimeAdd;
            if (tr) tr->showTimeNum(left, curSpecialAttack->continueTm);
            break;
        case SpecialType::Ice:
            if (IceShakeAnimator) IceShakeAnimator->setSpeed(clickSpeedAdd);
            // The bonus counts only if the last reading gave the taps some speed.
            left -= Time::gameStep() + (clickSpeedAdd != 0 ? clickTimeAdd : 0);
            // Enough taps in all break the ice early: zero here makes the next call thaw him.
            if (CurMaxClickNum >= curSpecialAttack->maxClickNum) left = 0;
            break;
        case SpecialType::Stun:
        case SpecialType::Attract:
            left -= Time::gameStep();
            break;
        default:
            break;
    }
    // A bonus is good for one step. Kinds that don't use it drop it too.
    clickTimeAdd = 0;
}

void TeamRole::SpawnTimeReduce() {
    specialAnimatorSpeed = 1;
    // The time starts over together with the ring, so that both show the same.
    curSpecialStateContinueTm = curSpecialAttack->continueTm;
    Ref<Object> ring = CombatWidget::take(DataManager::Instance->timeReduceObj);
    tr = ring ? ring->get<TimeReduce>() : Ref<TimeReduce>();
    // While tr is set, QuickClick also counts bites and binds in CurMaxClickNum.
    if (tr) tr->showTimeNum(curSpecialStateContinueTm, curSpecialAttack->continueTm);
}

void TeamRole::HideTimeReduce() {
    if (tr) tr->object().setActive(false);
    tr = nullptr;
}

// ================================================================ swallowed

bool TeamRole::OmbrekkSetPlayerStopMoving() {
    if (!CheckCanReceiveAttack() || stateType == PlayerStateType::RushAttack) return false;
    SetAnimation(PlayerStateType::Bind);
    curSpecialType = SpecialType::BindStart;
    jumpCount = 0;
    return true;
}

void TeamRole::SetPlayerMoveToMonsterMouth(bool isParabola, Ref<Object> speacialObj) {
    if (speacialObj) ombrekk = speacialObj;  // it is still held there when the tentacle has gone
    if (!isParabola) return;
    // The way to the mouth starts here, and SetPlayerOmbrekkDivorce drops him back to this place.
    SpecialTypeOriPos = object().position();
    if (ParabolaMoveTF) ParabolaMoveTF->setActive(true);
}

void TeamRole::SetPlayerOmbrekkDivorce() {
    auto drop = [this] {
        // Asked again after the delay, since he may have left the Bind state by then.
        if (stateType != PlayerStateType::Bind) return;
        PlayAnimation("BindDrop");
        // While gravity is off, move() adds no height, and the tween alone brings him down. It
        // leaves his z as it is.
        isGravity = false;
        curSpeedY = 0;
        Tweens::move(object(), SpecialTypeOriPos, OmbrekkDivorceDropTm, X | Y).onDone(Action<>(this, [this] {
            isGravity = true;
        }));
    };
    Tool::SetCoroutine(*this, Action<>(this, drop), delayOmbrekkDivorceTm);
}

// ================================================================ bound for a time

void TeamRole::SetBind(bool bestart, float bindTm) {
    if (bestart) {
        SetAnimation(PlayerStateType::Bind);
        // The change of state may not have happened; then he isn't bound, and no time runs.
        if (stateType != PlayerStateType::Bind) return;
        BeBinded = true;
        // This clock counts up to bindTM, unlike the grabs' time, which counts down.
        curBindTm = 0;
        bindTM = bindTm;
        if (BindObjEffect) BindObjEffect->setActive(true);
    } else if (BeBinded) {
        // The kind of hurt is set before the state that goes with it.
        CurHurtType = HurtType::NormalHurt;
        curHurtI = int(HurtType::NormalHurt);
        SetAnimation(PlayerStateType::Hurt);
    }
}

void TeamRole::UpdateBindTime() {
    if (!BeBinded) return;
    curBindTm += Time::gameStep();
    if (curBindTm > bindTM) SetBind(false, 0);
}

// ================================================================ pulled by an enemy

void TeamRole::SetAdsorption(bool isStart, Ref<Object> target) {
    // Stored before the state changes, because SetPlayerAdsorptionMove takes its goal from here.
    adsorptionTF = target;
    if (isStart) SetAnimation(PlayerStateType::Adsorption);
}

void TeamRole::SetPlayerAdsorptionMove() {
    constexpr float seconds = 1;
    // The bool picks the overload that forbids walking; a float would be taken as a direction.
    SetMove(false);
    Ref<TeamRole> pulled =
        isPet() ? Ref<TeamRole>(Player::Instance) : Ref<TeamRole>(this);  // a pet goes where he does
    if (!pulled || !pulled->adsorptionTF) return;
    // Only z follows the target, so he keeps his height and lane. The pulled one is asked for
    // again at the end, as he may be gone by then.
    Tweens::move(object(), pulled->adsorptionTF->position(), seconds, Z).onDone(Action<>(this, [pulled] {
        if (pulled && pulled->adsorptionEffect) pulled->adsorptionEffect->setActive(false);
    }));
}
