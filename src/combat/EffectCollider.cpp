/*
 * Runs a striking volume from its start to its end. SubInit resets it; frame then moves it forward
 * and ends it when its time is up, while physics contacts or OnceAttack find whom it meets. Both
 * ways lead to strike, which chooses the side by selfType and builds the hit from damagePoint. A
 * hit ends the volume unless isPenetrateTarget is set. The flight hangs on curSpeed, which frame
 * reads and which SetSpeed or the ground sets to zero.
 */
#include "combat/EffectCollider.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "engine/services/Sound.h"
#include "framework/ResourcePool.h"
#include "framework/Tool.h"
#include "level/GameSceneManager.h"
#include "pets/Pet.h"

COMPONENT(EffectCollider, RoleSpawn)

// ---------------------------------------------------------------- course

void EffectCollider::SubInit() {
    // A volume used again may still have switches waiting from its last use, which would turn its
    // box on or off in the middle of this one.
    stopRoutines();
    if (target && !isHorizontal) turnToTarget();
    if (IsSkill && !isAllAttack && damagePoint)
        Strike::readSkillDamage(*damagePoint, selfType, spawnParent, CurSkillId);
    Sound::effects().playBeside(bornAC);
    // A working copy: stopping the flight leaves speed as it was for the next use.
    curSpeed = speed;
    destroyTime = Time::game() + autoDestroyDelayTime;
    switchTrigger();
}

void EffectCollider::turnToTarget() {
    Ref<Enemy> enemy = spawnParent ? castTo<Enemy>(*spawnParent) : nullptr;
    // Volumes of heroes and pets keep the rotation they were spawned with.
    if (!enemy) return;
    vec3 aim = enemy->attackPoint + target->characterControllerCenter;
    object().setRotation(lookRotation(aim - object().position(), object().rotation()));
}

void EffectCollider::switchTrigger() {
    Ref<BoxCollider> box = object().get<BoxCollider>();
    if (!box) return;
    auto switchLater = [&](bool on, float delay) {
        Tool::SetCoroutine(*this, Action<>(this, [box, on] { box->setEnabled(on); }), delay);
    };
    box->setEnabled(triggerDelayTime <= 0);
    if (triggerDelayTime > 0) switchLater(true, triggerDelayTime);
    // Both delays count from the start: with 0.2 to switch on and 0.5 to switch off, the box is on
    // for 0.3 seconds.
    if (isAutoStopTrigger) switchLater(false, autoStopTriggerTime);
}

void EffectCollider::frame() {
    if (curSpeed != 0)
        object().setPosition(object().position() + object().forward() * curSpeed * Time::gameStep());
    if (isAutoDestroy && Time::game() >= destroyTime) end();
}

void EffectCollider::SetSpeed() {
    curSpeed = 0;
}

void EffectCollider::end() {
    if (destroyEffectObj) ResourcePool::Instance().Spawn(destroyEffectObj, object().position());
    object().setActive(false);
}

// ---------------------------------------------------------------- whom it meets

void EffectCollider::contactEnter(const Contact& contact) {
    if (attackMode == AttackMode::Once) return;  // its animation says when it strikes and ends
    if (contact.object().layer() == ConstData::GroundLayer)
        touchGround();
    else if (attackMode == AttackMode::Collider)
        touch(contact.object());
}

// All that are inside are struck in the same step of physics.
void EffectCollider::contactStay(const Contact& contact) {
    if (attackMode != AttackMode::Loop || contact.object().layer() != targetLayer()) return;
    // The first contact of a beat sets beatTime, and the others of that step pass because their
    // time equals it. With attackCd 0.5 and a beat at 10.0, contacts are refused after that until
    // 10.5.
    bool struckNow = Time::game() == beatTime;
    if (!struckNow && Time::game() < beatTime + attackCd) return;
    beatTime = Time::game();
    touch(contact.object());
}

void EffectCollider::touchGround() {
    if (sceneAffectMode == SceneAffectMode::Stay) curSpeed = 0;
    if (sceneAffectMode == SceneAffectMode::Destroy) end();
}

// Someone whom strike turns down doesn't end the volume.
void EffectCollider::touch(Object& object) {
    if (object.layer() == targetLayer() && strike(object) && !isPenetrateTarget) end();
}

void EffectCollider::OnceAttack() {
    if (!damagePoint) return;
    std::vector<Ref<Collider>> found;
    Physics::inBall(object().position(), damagePoint->damageR, 1u << targetLayer(), found);
    for (auto& collider : found)
        if (collider) strike(collider->object());
    // Unlike touch, this ends the volume even when nobody was in reach.
    if (!isPenetrateTarget) end();
}

int EffectCollider::targetLayer() const {
    return selfType == SelfType::Enemy ? ConstData::PlayerLayer : ConstData::EnemyLayer;
}

// ---------------------------------------------------------------- strikes

// False where there is nobody to strike, or to strike for.
bool EffectCollider::strike(Object& object) {
    Ref<RoleBase> victim = object.get<RoleBase>();
    if (!victim || !damagePoint) return false;
    if (selfType == SelfType::Enemy) {
        if (!spawnParent) return false;
        strikeTeam(*victim);
    } else {
        // strikeEnemy uses striker() without a test of its own, so this one has to come first.
        if (!striker()) return false;
        strikeEnemy(*victim);
    }
    if (hitBiontEffectObj) ResourcePool::Instance().Spawn(hitBiontEffectObj, victim->seenAt());
    return true;
}

// Null without a hero, or on the pets' side without a scene manager.
Ref<TeamRole> EffectCollider::striker() const {
    if (selfType == SelfType::Player) return Player::Instance;
    return GameSceneManager::Instance ? GameSceneManager::Instance->getFollowPet(int(petType)) : nullptr;
}

void EffectCollider::strikeEnemy(RoleBase& enemy) {
    TeamRole& role = *striker();
    role.SetAddDodge();
    enemy.ReceiveAttack(Strike::ofTeam(role, enemy, *damagePoint), Strike::drawSpecialAttack(specialAttack));
    Sound::effects().playBeside(damagePoint->hitAC);
    Strike::shakeCamera(*damagePoint);
}

void EffectCollider::strikeTeam(RoleBase& victim) {
    AttackParam hit = Strike::of(*spawnParent, *damagePoint);
    Ref<Enemy> enemy = castTo<Enemy>(*spawnParent);
    // The hero's dodge is set before the hit reaches him. Other victims skip this.
    if (Player* hero = castTo<Player>(victim); hero && enemy)
        hero->SetDodge(false, *enemy, enemy->skillRadius);
    victim.ReceiveAttack(std::move(hit), Strike::drawSpecialAttack(specialAttack));
}
