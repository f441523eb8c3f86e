#include "battle_ui/BiontHp.h"
#include "battle_ui/Damage.h"
#include "battle_ui/Miss.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "enemies/HurtEffectCount.h"
#include "engine/services/Sound.h"
#include "framework/ResourcePool.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

// What a hit does to an enemy. A hit may change the state, which may end a debuff, which may hit again:
// nothing here keeps its place in a list over a call.

float Enemy::GetDamage(float AttackArgument, float Value, bool) {
    return attackAdd * (float(AttackBase) * AttackArgument + Value);
}

// ---------------------------------------------------------------- the way of a hit

void Enemy::ReceiveAttack(AttackParam hit, SpecialAttackPtr) {
    hit.damage = GetPropryTypeDamage(hit, roleProptyType);
    yieldToPet(hit);
    payForHit(hit);
    if (GetIsHurtSpecial(hit)) return HurtSpecial(hit);
    if (!GetIsCanReceive(hit)) return;
    if (hit.roleType == RoleBaseType::Player)
        target = Player::Instance;
    else if (hit.curRole)
        target = hit.curRole;
    if (!AttackToSet(hit)) return;
    if (hit.isPercentDamage) isKilledByFatal = true;
    showHitEffect(hit);

    // What it loses. Some burst of it: the hit ends with its victim.
    GetDefense(hit);
    SetRealHurt(hit);
    showDamage(hit);
    if (!running()) return;
    if (!GetIsCanShowHurt(hit)) return;
    HpReduceToSet(hit);
    setDebuff(hit);
    if (GetIsCanFlash(hurtNum)) Flash();

    // How it takes it.
    if (!GetIsCanShowBloodAndAnimation()) return;
    ShowBlood();
    react(hit);
    // A blow also frees one that was held, when it doesn't flinch.
    if (curStateType == StateType::Controlled && hit.hurtType != HurtType::None) endHold();
}

void Enemy::react(AttackParam& hit) {
    if (hasDizzied) return;
    if (IsFrozen()) return AddForce(hit.force);
    SetBoundce(hit);
    if (!GetIsCanSetHurtAnimation(hit)) return;
    if (isDefense) return SetDefenseAnimation();
    // The first hit of another kind of attacker only turns its attention.
    if (hit.roleType != afterHurtType) {
        afterHurtType = hit.roleType;
        return;
    }
    GetHurtAnimation(hit);
    if (CurHurtType == HurtType::FlyHurt || CurHurtType == HurtType::RotHurt) endDizziness();
    if (CurHurtType == HurtType::None || roleBaseType == RoleBaseType::Boss ||
        HasDebuff(AttackBuff::Dizziness))
        return;
    SetHurtAnimation(hit);
}

// A pet that cuts into the hero's blows doesn't push, and draws the enemy's attention.
void Enemy::yieldToPet(AttackParam& hit) {
    if (hit.roleType != RoleBaseType::Pet || afterHurtType == RoleBaseType::Pet ||
        curStateType != StateType::Hurt)
        return;
    hit.force = vec3(0);
    target = hit.curRole;
}

void Enemy::showHitEffect(const AttackParam& hit) {
    constexpr int mostAtOnce = 3;  // in the whole level
    DataManager& data = *DataManager::Instance;
    if (hurtEffectPoints.empty() || hit.hurtEffectType == HurtEffectType::None ||
        data.hurtEffectCount >= mostAtOnce)
        return;
    Template effect = data.GetHurtEffect(hit.hurtEffectType, hit.hurtEffectI);
    if (!effect) return;
    const Object& place = *hurtEffectPoints[size_t(Random::range(0, int(hurtEffectPoints.size())))];
    if (Ref<Object> shown = ResourcePool::Instance().Spawn(effect, place.position()))
        GetOrAddComponent<HurtEffectCount>(*shown).count();
}

void Enemy::showDamage(const AttackParam& hit) const {
    if (isQteRun) return;  // its stars tell of each blow
    const DataManager& data = *DataManager::Instance;
    constexpr float pets = 0.65f;  // size of their numbers: the hero's count more
    const bool isPets = hit.roleType == RoleBaseType::Pet;
    Ref<Object> number = CombatWidget::take(hit.isCrit && !isPets ? data.critDamageNum : data.damageNum);
    if (!number) return;
    number->setLocalScale(vec3(isPets ? pets : 1));
    // A pit, or the end of its boss, takes any number of hit points: only its own can be read.
    constexpr int mostReadable = 99999;
    number->get<Damage>()->SetEnemyNum(*this, hurtNum > mostReadable ? std::min(hurtNum, int(HP)) : hurtNum);
}

// ---------------------------------------------------------------- its steps

bool Enemy::GetIsCanReceive(AttackParam&) {
    if (!isBorned || isDead || isGuiding || isUntouchable()) return false;
    // Whoever holds it lets it go with a hit, also when it has died in his hands.
    return !isNoHp || Time::game() < deadTm || curStateType == StateType::Controlled;
}

bool Enemy::isUntouchable() const {
    return curStateType == StateType::Defense || curStateType == StateType::HpChange;
}

void Enemy::GetDefense(AttackParam& hit) {
    isDefense = false;
    if (hit.isPercentDamage || Random::range(0.f, 1.f) >= defenseRate) return;
    bool isHelpless =
        !isGround || curStateType == StateType::Controlled || IsFrozen() || HasDebuff(AttackBuff::Dizziness);
    bool isFinisher = Player::Instance && Player::Instance->stateType == PlayerStateType::FatalSkill;
    isDefense = !hit.isSkill && !isHelpless && !isFinisher;
}

float Enemy::GetDamageValue(AttackParam& hit) const {
    float share = roleBaseType == RoleBaseType::Boss ? 0.2f : isElite || isSuperElite ? 0.3f : 2;
    return hit.damage = HP * share;
}

void Enemy::SetRealHurt(AttackParam& hit) {
    hurtNum = int(hit.isPercentDamage ? GetDamageValue(hit) : hit.damage);
    curHp -= float(hurtNum);
    countDeath();
}

// The one place that counts it, once a life, as soon as its last hit points are gone.
void Enemy::countDeath() {
    if (curHp > 0 || isNoHp) return;
    isNoHp = true;
    hideBlood();  // it may reel for a while: under an empty bar that looks like a fault
    deadTm = Time::game() + (roleBaseType == RoleBaseType::Boss ? 0 : deadStayTm);
    LevelManger::Instance->SetEnemyComboNum(enemyType);
}

bool Enemy::GetIsCanFlash(int hurtNum) {
    return hurtNum >= 1 && !IsFrozen() && !isDefense;
}

// An elite isn't interrupted while it strikes or gets up.
bool Enemy::GetIsCanSetHurtAnimation(AttackParam&) {
    using enum StateType;
    bool isBusy = curStateType == Attack || curStateType == Skill || curStateType == WakeUp;
    return !(isElite || isSuperElite) || !isBusy || isKilledByFatal || curHp <= 0;
}

void Enemy::SetDefenseAnimation() {
    if (curStateType == StateType::BossSpecialHurt) return;
    tellBlocked();
    ChangeState(StateType::Defense);
}

void Enemy::tellBlocked() const {
    constexpr int blocked = 1;
    if (Ref<Object> label = CombatWidget::take(DataManager::Instance->TipsPrefab))
        label->get<Miss>()->SetInit(*this, blocked);
}

void Enemy::GetHurtAnimation(AttackParam& hit) {
    CurHurtType = hit.hurtType;
    bool isJuggled = curStateType == StateType::Hurt && !isGround;
    if (isJuggled && (CurHurtType == HurtType::NormalHurt || CurHurtType == HurtType::FlyHurt))
        CurHurtType = HurtType::InFlyHurt;
}

void Enemy::SetHurtAnimation(AttackParam& hit) {
    SkillReduction();  // a lunge that ended later would take the push with it
    if (!isDefense) AddForce(hit.force);
    ChangeState(StateType::Hurt);
}

// ---------------------------------------------------------------- what is seen and heard

static void paint(const std::vector<Enemy::SkinAbout>& body, const Color& color) {
    for (const Enemy::SkinAbout& part : body)
        if (part.bodyskinnes) part.bodyskinnes->material.set("_TintColor", color);
}

// Whatever tints it meanwhile shows when the flash is over.
void Enemy::Flash() {
    constexpr float seconds = 0.18f;
    isFlashing = true;
    paint(skinAbout, DataManager::Instance->hurtColor);
    auto end = [this] {
        isFlashing = false;
        SetColor(bodyColor);
    };
    Tool::SetCoroutine(*this, Action<>(this, end), seconds);
}

void Enemy::showNormalColor() {
    SetColor(DataManager::Instance ? DataManager::Instance->normalColor : Color());
}

void Enemy::SetColor(const Color& color) {
    bodyColor = color;
    if (!isFlashing) paint(skinAbout, color);
}

void Enemy::SetBodyMaterial(bool isSkill) {
    isNeedSetMaterial = isSkill;
    for (SkinAbout& part : skinAbout) {
        if (!part.bodyskinnes) continue;
        part.bodyskinnes->material = isSkill ? part.skillMaterial : part.normalMaterial;
    }
    if (!isSkill) showNormalColor();
}

void Enemy::ShowBlood() {
    constexpr float seconds = 2;
    if (myHp || isNoHp || curStateType == StateType::Controlled) return;
    Ref<Object> bar = CombatWidget::take(DataManager::Instance->BiontHpObj);
    if (!bar) return;
    float crown = head ? head->position().y - object().position().y : characterControllerHeight;
    myHp = bar->get<BiontHp>();
    // None lies over a hero's face, and those of several enemies rarely over each other.
    constexpr float heroes = 2.15f;  // how tall they are with what they wear
    if (!hovers()) crown = std::max(crown, heroes);
    myHp->setFatherTF(*this, crown + Random::range(0.f, 0.2f));
    showBloodtime = seconds;
}

void Enemy::hideBlood() {
    if (myHp) myHp->object().setActive(false);
    myHp = nullptr;
}

void Enemy::SetHurtAC() {
    Sound::effects().playBeside(hurtAC);
}

void Enemy::BoundRebound() {
    curSpeedZ = -curSpeedZ * Bounce;
    if (!cameraShark) return;
    cameraShark->setActive(false);  // it shows anew each time
    cameraShark->setActive(true);
}

void Enemy::SetObjInRole(Ref<Object> objInRoles) {
    if (objInRoles) objInRoleList.push_back(objInRoles);
}

void Enemy::CleanSkillEffect() {
    SetBodyMaterial(false);
    HideAllObjInRole();
}

void Enemy::HideAllObjInRole() {
    while (!objInRoleList.empty()) {
        Ref<Object> placed = objInRoleList.back();
        objInRoleList.pop_back();
        if (placed) placed->setActive(false);
    }
}
