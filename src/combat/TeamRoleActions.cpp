// What the player's buttons and the pets' brains ask for.
#include "combat/TeamRole.h"
#include "config/ConstData.h"
#include "engine/physics/Physics.h"

bool TeamRole::isAble() const {
    return curHp > 0 && stateType != PlayerStateType::WillDead && beMove &&
           curSpecialType == SpecialType::None;
}

// The next blow of a combo; its first one when the combo has broken off or is over.
static int blowAfter(int blow, size_t count, float timeLeft) {
    return timeLeft > 0 && blow + 1 < int(count) ? blow + 1 : 0;
}

void TeamRole::SetAttack() {
    if (!isAble()) return;
    switch (stateType) {
        case PlayerStateType::Move:
            if (!animaInfo.is("Move")) return;
            if (RushAttackTime > 0) {
                RushAttackTime = -1;
                return;
            }
            CurAttack = willAttackI = blowAfter(CurAttack, attacks.size(), curatkTime);
            startAttack();
            return;
        case PlayerStateType::Jump:
            if (!IsCanJumpAttack()) return;
            CurJumpAttack = blowAfter(CurJumpAttack, Jumpattacks.size(), curJumpAtkTime);
            curJumpAtkTime = AttackBreakTime;
            SetAnimation(PlayerStateType::JumpAttack);
            return;
        case PlayerStateType::Attack:
            willAttack = true;
            willAttackI = std::min(willAttackI + 1, int(attacks.size()) - 1);
            return;
        case PlayerStateType::JumpAttack:
            willJumpAttack = CurJumpAttack + 1 < int(Jumpattacks.size());
            return;
        default:
            return;
    }
}

void TeamRole::startAttack() {
    curatkTime = AttackBreakTime;
    animator->set("NormalAttackI", CurAttack);
    SetAnimation("StateI", PlayerStateType::Attack);
}

void TeamRole::nextAttack() {
    if (stateType != PlayerStateType::Attack && stateType != PlayerStateType::Move) return;
    if (++CurAttack >= int(attacks.size())) CurAttack = willAttackI = 0;
    if (CurAttack >= willAttackI) willAttack = false;
    startAttack();
    if (BeChangeAttackDir) face(ChangeAttackRight);
}

void TeamRole::SetJump() {
    if (!isAble()) return;
    switch (stateType) {
        case PlayerStateType::Move:
        case PlayerStateType::Jump:
        case PlayerStateType::Stand:
        case PlayerStateType::RaceRun:
        case PlayerStateType::Shoot:
        case PlayerStateType::RunShoot:
        case PlayerStateType::Sokoban:
            break;
        case PlayerStateType::Attack:
            if (bePointMoveRight || bePointMoveLeft) break;
            return;
        default:
            return;
    }
    if (jumpCount > 1) return;
    AfterJumpAttack = false;
    if (jumpCount == 0) {
        jumpCount = 1;
        SetAnimation(PlayerStateType::Jump);
    } else if (animaInfo.is("JumpUp1") || (animaInfo.is("JumpFly0") && IsCanJumpAttack())) {
        isNextJump = true;
    }
    SetDodgeAction();
    SetRemoveSokobanBox();
}

bool TeamRole::IsCanJumpAttack() const {
    vec3 sole = groundPoint->position();
    RayHit ground = Physics::ray(sole, {0, -1, 0}, 100, ConstData::GroundLayerMask);
    return ground && ground.distance > theJumpAttackLowHeight;
}

void TeamRole::Timetick() {
    curatkTime -= Time::gameStep();
    curJumpAtkTime -= Time::gameStep();
}
