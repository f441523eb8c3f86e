#include "combat/Player.h"
#include "combat/Strike.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "framework/ResourcePool.h"

// Fire, poison, ice, slowness and dizziness. Each kind runs by itself.

// Also from within their own effects, debuffs begin and end: a kind is looked up anew after every call.

// ---------------------------------------------------------------- its beginning

void Enemy::setDebuff(AttackParam& hit) {
    hasDizzied = false;
    if (hit.attackbuff == AttackBuff::None || isDead || isNoHp) return;
    auto effect = std::find_if(BuffEffects.begin(), BuffEffects.end(),
                               [&](const BuffEffect& buff) { return buff.attackBuff == hit.attackbuff; });
    if (effect != BuffEffects.end()) beginDebuff(*effect);
}

// Before a great body, not within it, and larger.
static Ref<Object> showOnBody(const Enemy& enemy, const Template& effect) {
    constexpr float thinRadius = 0.45f, wideRadius = 0.7f;  // up to them it shows as it is
    const vec3 middle = enemy.object().rotation() * enemy.characterControllerCenter;
    const vec3 place = enemy.seenAt() + middle + enemy.adjustBuffPos;
    Ref<Object> shown = ResourcePool::Instance().Spawn(effect, place, quat(1, 0, 0, 0), enemy.SpawnParentTF);
    const float radius = enemy.characterControllerRadius;
    const float depth = std::max(radius / thinRadius, 1.f), size = std::max(radius / wideRadius, 1.f);
    if (shown) shown->setLocalScale({depth, size, size});
    return shown;
}

void Enemy::beginDebuff(const BuffEffect& effect) {
    using enum AttackBuff;
    const DataManager& data = *DataManager::Instance;
    int skill = Player::Instance ? Player::Instance->CurSkill : 0;
    int skillLevel = data._savePlayers.at(size_t(data.curPlayerI)).saveSkills.at(size_t(skill)).skillLevel;
    AttackBuff kind = effect.attackBuff;
    RoleBaseDebuff& debuff = curEnemyDeBuff[kind];
    debuff.begin(effect, skillLevel);
    if (debuff.DebuffTFObj)
        debuff.DebuffTFObj->setActive(true);
    else if (effect.effect && kind != Dizziness)
        debuff.DebuffTFObj = showOnBody(*this, effect.effect);

    if (kind == AttackIce) freeze();
    if (kind == Dizziness) {
        hasDizzied = isNormalDizzinessOver = true;
        if (dizzinessEffect) dizzinessEffect->setActive(true);
        ChangeState(StateType::Dizziness);
    }
}

void Enemy::freeze() {
    constexpr float heavier = 2;
    showIce(true);
    if (curStateType == StateType::Skill) CleanSkillEffect();
    if (curStateType != StateType::Idle) ChangeState(StateType::Idle);
    drag = oriDrag * heavier;
    gravity = oriGravity * heavier;
    if (animator) animator->setSpeed(0);
}

void Enemy::thaw() {
    showIce(false);
    drag = oriDrag;
    gravity = oriGravity;
    if (animator) animator->setSpeed(1);
    if (isNoHp && curStateType != StateType::Dead) ReceiveAttack(Strike::plain());
}

void Enemy::showIce(bool isShown) {
    for (SkinAbout& part : skinAbout)
        if (part.frozenSkinnes) part.frozenSkinnes->setActive(isShown);
}

// ---------------------------------------------------------------- each frame

void Enemy::updateDebuffs() {
    using enum AttackBuff;
    for (AttackBuff kind : {AttackFire, AttackTosic, AttackIce, AttackThunder, AttackSlowDown, Dizziness}) {
        if (kind == AttackFire || kind == AttackTosic) tick(kind);
        auto debuff = curEnemyDeBuff.find(kind);
        if (debuff == curEnemyDeBuff.end()) continue;
        if (debuff->second.DebuffTm > 0)
            debuff->second.DebuffTm -= Time::gameStep();
        else
            RemoveBuff(kind);
    }
}

// It costs hit points without a flinch, until the last ones are gone. A boss on its way into a QTE's sky
// loses none, as by hits: else it would die before it is there.
void Enemy::tick(AttackBuff kind) {
    auto found = curEnemyDeBuff.find(kind);
    if (found == curEnemyDeBuff.end()) return;
    RoleBaseDebuff& debuff = found->second;
    if (isNoHp || isInQteA || !debuff.takeTick()) return;
    curHp -= debuff.ReducingValue;
    if (curHp > 0) return;
    ReceiveAttack(Strike::plain());  // kinds have their own ways to die
    countDeath();                    // also where no hit reaches it
}

// ---------------------------------------------------------------- its end

void Enemy::RemoveBuff(AttackBuff kind) {
    auto ended = curEnemyDeBuff.extract(kind);
    if (!ended) return;
    if (Ref<Object> effect = ended.mapped().DebuffTFObj) effect->setActive(false);
    if (kind == AttackBuff::AttackIce) thaw();
    if (kind == AttackBuff::Dizziness) {
        if (dizzinessEffect) dizzinessEffect->setActive(false);
        // Who was torn out of it meanwhile, say by a fall, goes on with that.
        if (isNormalDizzinessOver && curStateType == StateType::Dizziness)
            ChangeState(StateType::DizzinessOver);
    }
}

// At once, without the clip that ends it.
void Enemy::endDizziness() {
    isNormalDizzinessOver = false;
    RemoveBuff(AttackBuff::Dizziness);
}
