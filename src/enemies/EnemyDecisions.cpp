/*
 * Answers the questions of an enemy's states: what to do next, whom to go for, and whether it may
 * strike or taunt. ChoseNextAttack and ChoseNextSkill draw a move and store its cooldown and
 * radius; updateTimers runs the cooldowns down, and SetAttack and SetSkill change the state once
 * cooldown, distance, platform and angle allow it.
 */
#include "enemies/Enemy.h"
#include "level/LevelManger.h"
#include "level/SpaceShip.h"

// What state behaviours ask an enemy to decide.

// ---------------------------------------------------------------- what follows

void Enemy::SetBack() {
    using enum StateType;
    // The order is the priority: an entrance comes before the rush to attack, that before flight
    // and fear, and the random choice is left for those whose usual state is Move.
    if (isComeIdle || isMoveToTrack) {
        isComeIdle = false;
        return ChangeState(MoveToTrack);
    }
    if (isIgnoreCd && usualState() == Move) return ChangeState(MoveToAttack);
    if (isEscape) return ChangeState(Escape);
    if (isFear) return ChangeState(Fear);
    if (usualState() != Move) return HaveToChange();
    // With a backRate of 0.3 a draw of 0.5 moves on, and one of 0.2 steps back for backStateTime.
    if (Random::range(0.f, 1.f) > backRate) return ChangeState(Move);
    backTime = backStateTime;
    ChangeState(Back);
}

void Enemy::SetTarget(Ref<RoleBase> role) {
    if (role && role->roleBaseType == RoleBaseType::SpaceShip) SetIgnoreCd(true);
    target = role;
}

void Enemy::SetIgnoreCd(bool isIgnore) {
    // Bosses and elites keep their cooldowns, even when they go for a ship.
    if (roleBaseType != RoleBaseType::Boss && !isElite && !isSuperElite) isIgnoreCd = isIgnore;
}

// ---------------------------------------------------------------- attacks and skills

// Ahead of it, and on its platform if it can't fly.
bool Enemy::isTargetWithin(float radius) const {
    // The distance can be negative, hence the absolute value. A target exactly at the radius is
    // out of reach.
    if (!target || radius <= std::abs(DistanceToPlayer)) return false;
    if (isGravity && !IsOnSameBoard(target->curGroundBoard)) return false;
    return isAhead(target->object());
}

bool Enemy::isAhead(const Object& thing) const {
    return angleBetween(object().forward(), thing.position() - object().position()) < strikeAngle();
}

bool Enemy::SetAttack() {
    if (!AttackCDjudge() || !isTargetWithin(attackRadius)) return false;
    ChangeState(StateType::Attack);
    return true;
}

bool Enemy::SetSkill() {
    // Who ignores cooldowns just attacks: skills are closed to it.
    if (isIgnoreCd || !SkillCDjudge() || !isTargetWithin(skillRadius)) return false;
    ChangeState(StateType::Skill);
    return true;
}

bool Enemy::AttackCDjudge() {
    if (isIgnoreCd) curAttackCD = 0;
    return curAttackCD <= 0;
}

bool Enemy::SkillCDjudge() const {
    return curSkillCD <= 0;
}

static constexpr float never = 100000;  // seconds

void Enemy::ChoseNextAttack() {
    if (attacks.empty()) {
        curAttackCD = never;
        return;
    }
    CurAttack = drawAttack();
    curAttackCD = attackCD;
    attackRadius = attacks[size_t(CurAttack)]->skillRadius;
}

int Enemy::drawAttack() const {
    // The result is used as an index, so the list must not be empty.
    return Random::range(0, int(attacks.size()));
}

void Enemy::ChoseNextSkill() {
    if (skills.empty()) {
        curSkillCD = never;
        return;
    }
    CurSkill = drawSkill();
    const NormalSkill& skill = *skills[size_t(CurSkill)].MidSkill;
    curSkillCD = skill.skillCd;
    skillRadius = skill.skillRadius;
}

int Enemy::drawSkill() const {
    return Random::range(0, int(skills.size()));
}

// ---------------------------------------------------------------- taunts

bool Enemy::CheckProvocative() {
    if (curProvocativeTime > 0) return false;
    // Restarted before the draw, so that a failed one also uses up the turn: with 5 seconds and a
    // rate of 0.2 there is one chance in five every 5 seconds.
    curProvocativeTime = provocativeCD;
    return taunt(provocativeRate);
}

bool Enemy::ProvocativeAfterSkill() {
    return taunt(provocativeRateAfterSkill);
}

// A super elite has all others taunt.
bool Enemy::taunt(float chance) {
    if (Random::range(0.f, 1.f) >= chance) return false;
    if (isSuperElite)
        LevelManger::Instance->SetEnemyProvocative();
    else
        ChangeState(StateType::Provocative);
    return true;
}

// ---------------------------------------------------------------- what runs out

void Enemy::updateTimers() {
    float seconds = Time::gameStep();
    double now = Time::game();
    showBloodtime -= seconds;
    // Ice stops the countdowns below, but not the one for the bar. The moments compared with the
    // game time keep coming nearer, and are acted on after the thaw.
    if (IsFrozen()) return;

    for (float* left : {&curSkillCD, &curAttackCD, &curMoveSelectCd, &curProvocativeTime})
        if (*left > 0) *left -= seconds;

    // Looks again when the patience of turnToShip is over: a hero who is back within reach stays
    // the target.
    if (isPreSetTarget && now > setTargetTm) {
        isPreSetTarget = false;
        if (std::abs(DistanceToPlayer) > maxSearchTargetDistance) SetTarget(spaceShip);
    }
    if (isFear && now > fearEndTm) {
        isEscape = isFear = false;
        if (curStateType == StateType::Escape) ChangeState(StateType::Back);
    }
    if (isStopAnimator && now >= endInterruptTm) {
        SetInterrupt(-1, false);
        if (comeCamera && comeCamera->active() && comeCameraAnimator) comeCameraAnimator->setEnabled(true);
    }
}

// Where a ship is to be guarded, a hero who stays out of reach is left for it.
void Enemy::turnToShip() {
    constexpr float patience = 2;  // seconds
    if (std::abs(DistanceToPlayer) < maxSearchTargetDistance || isPreSetTarget || !spaceShip || !target ||
        target->roleBaseType != RoleBaseType::Player)
        return;
    // Keeps later calls from pushing the moment further away. Set at 10 seconds, it is due at 12.
    isPreSetTarget = true;
    setTargetTm = Time::game() + patience;
}
