#include "enemies/bosses/Ombrekk.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "level/camera/CameraManager.h"

COMPONENT(Ombrekk, Boss)

// ---------------------------------------------------------------- along the level

// Always toward its target: it never turns.
void Ombrekk::DoMove(float, bool) {
    if (!target) return;
    DistanceToPlayer = object().position().z - target->object().position().z;
    constexpr float near = 0.1f;
    if (std::abs(DistanceToPlayer) > near)
        MoveAlong(object().right(), DistanceToPlayer > 0 ? specialMoveSpeed : -specialMoveSpeed);
}

// ---------------------------------------------------------------- attacks and skills

bool Ombrekk::isInReach(float radius) const {
    return target && std::abs(DistanceToPlayer) < radius &&
           (!isGravity || IsOnSameBoard(target->curGroundBoard));
}

// On the side where the hero stands. Before its middle both are as near.
bool Ombrekk::SetAttack() {
    if (!AttackCDjudge() || curStateType == StateType::Skill || attacks.empty() || !isInReach(attackRadius))
        return false;
    constexpr float middle = 1;
    int side = std::abs(DistanceToPlayer) < middle || DistanceToPlayer >= 0 ? 1 : 0;
    CurAttack = std::min(side, int(attacks.size()) - 1);
    ChangeState(StateType::Attack);
    return true;
}

bool Ombrekk::SetSkill() {
    if (isIgnoreCd || !SkillCDjudge() || !isInReach(skillRadius)) return false;
    ChangeState(StateType::Skill);
    return true;
}

// ---------------------------------------------------------------- the hero in its mouth

bool Ombrekk::holdsHero() const {
    Ref<Player> hero = Player::Instance;
    return hero && hero->curSpecialType == SpecialType::Bind && !hero->isPlayerDivorce &&
           hero->curSpecialAttack->specialObj == &object();
}

// It closes when he is in, and opens as soon as nothing holds him, however that came. Ice or a pet's blow may
// have led it to something else meanwhile.
void Ombrekk::UpdateSub() {
    using enum StateType;
    bool isHeld = holdsHero();
    bool isClosed = curStateType == StartSwallow || curStateType == Swallow || curStateType == SwallowHurt;
    if (isHeld && !isClosed) {
        isCanCheckQteHp = isCanCheckAngerHp = isCanCheckWeakTm = false;
        ChangeState(isSwallowing ? Swallow : StartSwallow);
    } else if (!isHeld && isSwallowing) {
        ChangeState(EndSwallow);
    }
    isSwallowing = isHeld;
}

bool Ombrekk::GetIsHurtSpecial(AttackParam& hit) {
    return isSwallowing && hit.damage == 0 && hit.hurtType == HurtType::None;
}

void Ombrekk::HurtSpecial(AttackParam&) {
    if (curStateType == StateType::Swallow) ChangeState(StateType::SwallowHurt);
}

void Ombrekk::hideStruggle() const {
    if (UIManager::panelGame) UIManager::panelGame->SetStruggleTip(false);
    if (Player::Instance) Player::Instance->HideTimeReduce();
    if (specialAttackCameraGoTf) specialAttackCameraGoTf->setActive(false);
}

// Dead or gone.
void Ombrekk::letGo() {
    if (holdsHero()) Player::Instance->curSpecialStateContinueTm = 0;
    if (!std::exchange(isSwallowing, false)) return;
    hideStruggle();
    if (CameraManager::Instance) CameraManager::Instance->SetStopCamera(false);
}

void Ombrekk::leaveState(StateType next) {
    if (next == StateType::Dead) letGo();
    if (curStateType == StateType::EndSwallow) isCanCheckQteHp = isCanCheckAngerHp = isCanCheckWeakTm = true;
    Boss::leaveState(next);
}

void Ombrekk::SubOnDisable() {
    letGo();
    Boss::SubOnDisable();
}
