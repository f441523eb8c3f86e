#include "enemies/bosses/Tentacle.h"

#include "combat/Player.h"
#include "enemies/bosses/Ombrekk.h"

COMPONENT(Tentacle, Enemy)

void Tentacle::InitData() {
    isAttackCall = isCatchCall = false;
    ombrekk = nullptr;
    SetColor(normalColor);  // it may have faded in its last life
}

// As a super elite it has double hit points, whatever its entry says, and is as large as the others.
void Tentacle::SpawnInit(const EnemyClass& enemyClass) {
    EnemyClass entry = enemyClass;
    entry.hpAdd = 2;
    entry.attackAdd = 1;
    entry.eliteScale = vec3(1);
    Enemy::SpawnInit(entry);
}

void Tentacle::SetComeAnimation() {
    if (!isCalled()) Enemy::SetComeAnimation();
}

// ---------------------------------------------------------------- called

void Tentacle::AttackCall() {
    isAttackCall = true;
    SetColor(hideColor);
    ChoseNextAttack();
    LookTarget();
    ChangeState(StateType::Attack);
}

void Tentacle::CatchCall(Ref<Ombrekk> boss) {
    isCatchCall = true;
    SetColor(normalColor);
    ombrekk = boss;
    if (target) Rotate(vec3(target->object().position().x - object().position().x, 0, 0));
    ChangeState(StateType::Catch);
}

// Whom it has seized, only it can hand on: it doesn't leave him bound.
void Tentacle::leaveState(StateType next) {
    Ref<Player> hero = Player::Instance;
    if (curStateType == StateType::Catch && hero && hero->curSpecialType == SpecialType::BindStart)
        hero->RemoveSpecialAttack();
    Enemy::leaveState(next);
}

// ---------------------------------------------------------------- hits and commands

bool Tentacle::GetIsCanReceive(AttackParam& hit) {
    return !isCalled() && Enemy::GetIsCanReceive(hit);
}

void Tentacle::GetHurtAnimation(AttackParam& hit) {
    CurHurtType = hit.hurtType == HurtType::None ? HurtType::None : HurtType::NormalHurt;
}

// It can't go away: it jeers.
void Tentacle::SetAwayWhenBite(bool isBite) {
    if (isCalled()) return;
    isPlayerBite = isBite;
    if (isBite && curStateType != StateType::Provoke && isListening()) ChangeState(StateType::Provoke);
}

void Tentacle::SetEnemyProvocative() {
    if (!isCalled()) Enemy::SetEnemyProvocative();
}
