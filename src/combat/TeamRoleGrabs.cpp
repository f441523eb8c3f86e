// Enemies that seize heroes and pets, and the taps that free these.
#include "battle_ui/CombatWidget.h"
#include "battle_ui/GamePanel.h"
#include "battle_ui/TimeReduce.h"
#include "combat/TeamRole.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/services/Sound.h"
#include "level/CameraManager.h"
#include "level/LevelManger.h"

void TeamRole::SetSpecialAttack(SpecialAttackPtr specialAttack) {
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
            ChangeRotation(specialAttack->specialObj->position().z > object().position().z);
            CurMaxClickNum = 0;
            break;
        case SpecialType::Stun:
            seize(PlayerStateType::Stun);
            break;
        case SpecialType::Attract:
            seize(PlayerStateType::WindAttract);
            break;
        case SpecialType::Ice:
            freeze(true);
            break;
        default:
            break;
    }
}

// Frozen, it stays in its state and only stands still.
void TeamRole::freeze(bool isStart) {
    if (isStart && DataManager::Instance->curPlayerI == int(RolesId::Morwick)) return;
    float weight = isStart ? 2 : 1;
    curDrag = drag * weight;
    curGravity = gravity * weight;
    animator->setSpeed(isStart ? 0 : 1);
    for (auto& ice : IceBody)
        ice->setActive(isStart);
    if (IceShakeAnimator) {
        IceShakeAnimator->setEnabled(isStart);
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

void TeamRole::InitSpecialAttack() {
    switch (curSpecialType) {
        case SpecialType::Bind:
            if (BindObjEffect) BindObjEffect->setActive(false);
            ChangeRotation(true);
            break;
        case SpecialType::Attract:
            if (CameraManager::Instance) CameraManager::Instance->SetStopCamera(false);
            ChangeRotation(true);
            if (curSpecialAttack->specialObj) object().setPosition(curSpecialAttack->specialObj->position());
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
    if (++timeAddClickNum >= curSpecialAttack->timeClickAddNum) {
        timeAddClickNum = 0;
        clickTimeAdd = curSpecialAttack->timeAdd;
    }
    if (tr || curSpecialType == SpecialType::Ice) ++CurMaxClickNum;
    // The swallowing boss feels each one.
    if (Ref<Object> holder = curSpecialAttack->specialObj; isBind && holder)
        if (Ref<Enemy> boss = holder->get<Enemy>()) boss->ReceiveAttack(AttackParam());
}

// Bands are in order of their taps; the last one also counts for less than the first.
float TeamRole::GetSpeedAdd() const {
    const auto& bands = curSpecialAttack->specialAttackClicks;
    for (size_t i = 0; i + 1 < bands.size(); ++i)
        if (bands[i].clickNum <= clickNum && clickNum < bands[i + 1].clickNum) return bands[i].addSpeed;
    return bands.empty() ? 0 : bands.back().addSpeed;
}

void TeamRole::CheckCorrespondingClickNum() {
    if (Time::game() - lastClickTm >= 1) {
        lastClickTm = Time::game();
        clickSpeedAdd = GetSpeedAdd();
        clickNum = 0;
    }
    countGrab();
}

void TeamRole::countGrab() {
    float& left = curSpecialStateContinueTm;
    if (left <= 0) {
        left = 0;
        if (curSpecialType != SpecialType::Ice) return;
        InitSpecialAttack();
        SetAnimation(PlayerStateType::Move);
        return;
    }
    switch (curSpecialType) {
        case SpecialType::BeBitten:
        case SpecialType::Bind:
            left -= Time::gameStep() + clickTimeAdd;
            if (tr) tr->showTimeNum(left, curSpecialAttack->continueTm);
            break;
        case SpecialType::Ice:
            if (IceShakeAnimator) IceShakeAnimator->setSpeed(clickSpeedAdd);
            left -= Time::gameStep() + (clickSpeedAdd != 0 ? clickTimeAdd : 0);
            if (CurMaxClickNum >= curSpecialAttack->maxClickNum) left = 0;
            break;
        case SpecialType::Stun:
        case SpecialType::Attract:
            left -= Time::gameStep();
            break;
        default:
            break;
    }
    clickTimeAdd = 0;
}

void TeamRole::SpawnTimeReduce() {
    specialAnimatorSpeed = 1;
    curSpecialStateContinueTm = curSpecialAttack->continueTm;
    Ref<Object> ring = CombatWidget::take(DataManager::Instance->timeReduceObj);
    tr = ring ? ring->get<TimeReduce>() : Ref<TimeReduce>();
    if (tr) tr->showTimeNum(curSpecialStateContinueTm, curSpecialAttack->continueTm);
}

void TeamRole::HideTimeReduce() {
    if (tr) tr->object().setActive(false);
    tr = nullptr;
}
