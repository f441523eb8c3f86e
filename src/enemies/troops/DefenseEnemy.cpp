/*
 * Carries a shield from its raising to its end. raiseShield() sets its life and time,
 * plantShield() puts the wall down, and from then on blows from beyond it cost the shield's life.
 * Time run out, a broken wall or a failed spawn all end in retreat(), which steps back, clears the
 * state and starts the wait for the next call. The link to a calling cannon is held on both sides,
 * and SetOverCommand() undoes it.
 */
#include "enemies/troops/DefenseEnemy.h"

#include "enemies/troops/RemoteEnemy.h"
#include "enemies/troops/Shield.h"
#include "engine/services/Sound.h"
#include "framework/ResourcePool.h"
#include "level/LevelManger.h"

COMPONENT(DefenseEnemy, Enemy)

void DefenseEnemy::InitData() {
    defenseObj = nullptr;
    remoteEnemy = nullptr;
    isEnterDefenseState = isCanSetDefense = isBeCommand = false;
    isFirstBeAttack = true;
    curCanSetDefenseCD = 0;
}

void DefenseEnemy::SubUpdate() {
    if (!isDefenseState) {
        curCanSetDefenseCD -= Time::gameStep();
        // InitData() sets the wait to 0, so a fresh one may be called after its first update
        // without a shield.
        if (curCanSetDefenseCD <= 0) isCanSetDefense = true;
    } else if (curDefenseTime > 0) {
        curDefenseTime -= Time::gameStep();
    } else if (defenseObj) {
        retreat();
    }
}

void DefenseEnemy::retreat() {
    backTime = backStateTime;
    ChangeState(StateType::Back);
    OverDefense();
}

// ---------------------------------------------------------------- its shield

void DefenseEnemy::raiseShield(float seconds) {
    isDefenseState = isEnterDefenseState = true;
    isCanSetDefense = false;
    curDefenseLife = float(shieldValue);
    curDefenseTime = seconds;
    LookTarget();
}

void DefenseEnemy::plantShield(const Template& shield, const vec3& place) {
    isEnterDefenseState = false;
    vec3 ground = GetPoint(object().toWorld(place));
    ground.x = LevelManger::Instance->layerXs[0];
    defenseObj = ResourcePool::Instance().Spawn(shield, ground, object().rotation());
    if (!defenseObj) return retreat();
    Sound::effects().playBeside(showAC);
}

void DefenseEnemy::OverDefense() {
    dropShield();
    isDefenseState = isEnterDefenseState = false;
    curCanSetDefenseCD = canSetDefenseCD;
    curDefenseLife = 0;
    SetOverCommand();
}

void DefenseEnemy::dropShield() {
    if (defenseObj) defenseObj->setActive(false);
    defenseObj = nullptr;
    if (defenseEffect) defenseEffect->setActive(false);
}

// Sucked in, dead or gone, it takes its shield along.
void DefenseEnemy::leaveState(StateType next) {
    Enemy::leaveState(next);
    // Sucked in, it ends the whole defense and the wait begins; for the dead, dropping the wall
    // and the cannon's link is enough.
    if (next == StateType::Adsorption && isDefenseState) OverDefense();
    if (next != StateType::Dead && next != StateType::None) return;
    dropShield();
    SetOverCommand();
}

bool DefenseEnemy::JudgeCanSetDefense() const {
    if (doorTFs.size() < 2 || !doorTFs[0] || !doorTFs[1]) return true;
    // Looking right, the second door is ahead. With 5 units wanted, that door at 40 and itself at
    // 36, there is no room.
    const Object& ahead = *doorTFs[IsLookRight() ? 1 : 0];
    return std::abs(object().position().z - ahead.position().z) >= setDefenseFromWallDistance;
}

bool DefenseEnemy::JudgeAttackShield() const {
    if (!defenseObj || !target) return false;
    float z = defenseObj->position().z;
    // Opposite signs mean opposite sides: wall 10, target 12, bearer 8 gives 2 * -2, below 0. A
    // target at 9 gives -1 * -2 and strikes past the wall.
    return (target->object().position().z - z) * (object().position().z - z) < 0;
}

// ---------------------------------------------------------------- calls

void DefenseEnemy::SetBeCommand(RemoteEnemy& caller) {
    remoteEnemy = caller;
    isBeCommand = true;
    ChangeState(StateType::FindTarget);
}

void DefenseEnemy::SetOverCommand() {
    isBeCommand = false;
    // Cleared before the cannon is told, so a call back from it finds no link.
    Ref<RemoteEnemy> caller = std::exchange(remoteEnemy, nullptr);
    if (caller && caller->defenseEnemy == this) caller->SetOverCommond();  // it may live anew, with another
}

bool DefenseEnemy::GetIsCanBeCommand() {
    return enemyType == EnemyType::Olverast && isBorned && !isDefenseState && isCanSetDefense && !isBeCommand;
}

// ---------------------------------------------------------------- hits and commands

// When poison has killed it, the blow that ends it must reach it.
bool DefenseEnemy::GetIsHurtSpecial(AttackParam&) {
    return curHp > 0 && isDefenseState && curDefenseLife > 0 && JudgeAttackShield();
}

void DefenseEnemy::HurtSpecial(AttackParam& hit) {
    curDefenseLife -= hit.isPercentDamage ? GetDamageValue(hit) : hit.damage;
    // Counts on GetIsHurtSpecial() having said yes, which it does only while defenseObj is set.
    Ref<Shield> shield = defenseObj->get<Shield>();
    if (shield) shield->SetHurtEffect();
    if (curDefenseLife > 0) return tellBlocked();
    Sound::effects().playBeside(hideAC);
    if (shield) shield->ShowDestory();
    retreat();
}

void DefenseEnemy::GetDefense(AttackParam& hit) {
    isDefense = false;
    if (!isDefenseState) Enemy::GetDefense(hit);
}

void DefenseEnemy::SetRealHurt(AttackParam& hit) {
    Enemy::SetRealHurt(hit);
    // Killed behind its shield: only the state ends here, the wall falls in leaveState().
    if (curHp > 0 || !isDefenseState) return;
    isDefenseState = false;
    curCanSetDefenseCD = canSetDefenseCD;
    SetOverCommand();
}

bool DefenseEnemy::GetIsCanSetHurtAnimation(AttackParam&) {
    using enum StateType;
    return curHp <= 0 || (curStateType != Attack && curStateType != Skill && curStateType != WakeUp);
}

void DefenseEnemy::SetHurtAnimation(AttackParam& hit) {
    Enemy::SetHurtAnimation(hit);
    if (isDefenseState) AddForce(vec3(0));
    if (defenseEffect) defenseEffect->setActive(false);
}

void DefenseEnemy::SetAwayWhenBite(bool isBite) {
    if (isDefenseState)
        isPlayerBite = isBite;
    else
        Enemy::SetAwayWhenBite(isBite);
}
