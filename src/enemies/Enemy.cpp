#include "enemies/Enemy.h"

#include "battle_ui/Damage.h"
#include "combat/Player.h"
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "framework/Pool.h"
#include "level/LevelManger.h"

COMPONENT(Enemy, RoleBase)

// ---------------------------------------------------------------- life

void Enemy::enable() {
    isDead = isNoHp = isKickTarget = false;
    isGravity = isBorned = true;
    AddForce(vec3(0));
    SetInterrupt(0, false);
    ChangeStateOut(StateType::Move);
    target = Player::Instance;
    if (level > 0) ReadConfigData();
    curHp = HP;
    if (!LevelManger::Instance) return;
    doorTFs = LevelManger::Instance->doorTFs;
    LevelManger::Instance->AddEnemyInList(*this);
}

void Enemy::disable() {
    isDead = true;
    SkillReduction();
    if (LevelManger::Instance) LevelManger::Instance->RemoveEnemyInList(*this);
}

void Enemy::ReadConfigData() {
    const Monster_Data& row = ConfigData::Instance().enemyConfigdata[int(enemyType)][level];
    HP = float(row.life);
    AttackBase = row.atk;
}

void Enemy::frame() {
    if (animator) animaInfo = animator->state();
    if (animator && !animator->enabled() && Time::game() >= interruptEnd) SetInterrupt(0, false);
    fall();
    if (curStateType != StateType::Controlled) DoForceMove();
    if (target) DistanceToPlayer = object().position().z - target->object().position().z;
    SetShadow(object().position());
    if (Time::game() < stateEnd) return;
    if (curStateType == StateType::Hurt) ChangeStateOut(StateType::Move);
    if (curStateType == StateType::Dead) object().setActive(false);
}

void Enemy::ChangeStateOut(StateType stateType) {
    curStateType = stateType;
    if (animator) animator->set("StateI", int(stateType));
}

// ---------------------------------------------------------------- movement

void Enemy::fall() {
    if (!moveControl || !isGravity || isKickTarget) return;
    float step = Time::gameStep(), next = curSpeedY - gravity * step;
    moveControl->move({0, step * (curSpeedY + next) / 2, 0});
    isGround = moveControl->isGrounded();
    curSpeedY = isGround ? 0 : next;
}

void Enemy::AddForce(vec3 dir) {
    curSpeedY = dir.y;
    curSpeedZ = dir.z;
}

void Enemy::DoForceMove() {
    if (std::abs(curSpeedZ) <= 0.5f) {
        curSpeedZ = 0;
        return;
    }
    float step = Time::gameStep(), before = curSpeedZ;
    curSpeedZ = std::copysign(std::max(std::abs(before) - drag * step, 0.f), before);
    if (moveControl && !isKickTarget) moveControl->move({0, 0, step * (before + curSpeedZ) / 2});
}

void Enemy::SetInterrupt(float interruptTm, bool isStart) {
    if (animator) animator->setEnabled(!isStart);
    interruptEnd = Time::game() + interruptTm;
}

// ---------------------------------------------------------------- place

bool Enemy::IsLookRight() const {
    return object().angles() == vec3(0);
}

bool Enemy::judgeAttackDirect() const {
    vec3 toTarget = target->object().position() - object().position();
    return glm::dot(object().forward(), toTarget) > 0;
}

bool Enemy::GetIsCanBeKicked() const {
    return isBorned && !isNoHp;
}

bool Enemy::JudgeIsCanBeKicked(bool isLeft, float distance) const {
    if (doorTFs.size() < 2) return true;
    float z = object().position().z;
    return (isLeft ? z - doorTFs[0]->position().z : doorTFs[1]->position().z - z) > distance;
}

// ---------------------------------------------------------------- hits

float Enemy::GetDamage(float AttackArgument, float Value, bool) {
    return float(AttackBase) * AttackArgument + Value;
}

void Enemy::ReceiveAttack(AttackParam hit, SpecialAttackPtr) {
    if (!isBorned || isDead || isNoHp) return;
    float lost = lostTo(hit);
    curHp -= lost;
    showNumber(hit, lost);
    if (hit.hurtType != HurtType::None) {
        CurHurtType = hit.hurtType;
        AddForce(hit.force);
        ChangeStateOut(StateType::Hurt);
        stateEnd = Time::game() + hurtTime;
    }
    if (curHp > 0) return;
    isNoHp = true;
    ChangeStateOut(StateType::Dead);
    stateEnd = Time::game() + deadTime;
}

// Whole hit points. Hits that take a share take one of their own from each kind of enemy.
float Enemy::lostTo(const AttackParam& hit) const {
    constexpr float shareOfBoss = 0.2f, shareOfOthers = 2;
    if (hit.isPercentDamage) return HP * (roleBaseType == RoleBaseType::Boss ? shareOfBoss : shareOfOthers);
    return std::floor(GetPropryTypeDamage(hit, roleProptyType));
}

void Enemy::showNumber(const AttackParam& hit, float lost) const {
    Ref<DataManager> data = DataManager::Instance;
    if (!data || !data->UIPool) return;
    const Template& number = hit.isCrit ? data->critDamageNum : data->damageNum;
    if (!number) return;
    Ref<Object> shown = data->UIPool->SetSpawn(number, object().position(), quat(1, 0, 0, 0), {}, true);
    if (shown) shown->get<Damage>()->SetEnemyNum(*this, int(lost));
}
