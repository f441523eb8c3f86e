/*
 * Drives a hero or pet through its frame and answers what attacks ask of it: its damage, and
 * whether an enemy is in reach. The frame moves the fighter first, then handles debuffs and death,
 * and places the shadow last, when the position has settled. Hit-stops and skills change shared
 * fields such as endInterruptTm and isSwordShow, and the frame ends a hit-stop by polling, so
 * nothing runs out while the game is paused.
 */
#include "combat/TeamRole.h"

#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Image.h"
#include "level/camera/QTECamera.h"
#include "level/LevelManger.h"
#include "pets/AidBrain.h"

COMPONENT(TeamRole, RoleBase)

void TeamRole::wake() {
    // Has to come first: it may be what finds the animator that is read below.
    RoleBase::wake();
    curGravity = gravity;
    curDrag = drag;
    if (animator) oriLocalEulerAngles = animator->object().localAngles();
}

void TeamRole::frame() {
    if (Time::paused()) return;  // its run and its roll keep real time
    countInvincibility();
    animaInfo = animator->state();

    move();
    pushBox();
    testGround();
    countRoll();
    const bool isRide = LevelManger::Instance->curGameMode == GameMode::FlyShoot;
    if (!isRide)
        checkBoard();
    else if (isCanFlyMove)
        ride();
    Timetick();
    if (!isRide) CheckLockScene();
    setCheckCurDebuff();
    dieWithoutHp();  // burnt, or killed while something held it that has let it go by now
    UpdatePos();
    UpdateBindTime();
    CheckCorrespondingClickNum();
    UpdateInterruptTM();
    SetShadow(groundPoint->position());
}

// isRelive reaches only readIdentity. The rest is reset alike, so a revived fighter also has full
// hit points, looks right and forgets the dodges it was tracking.
void TeamRole::SetInit(bool isRelive) {
    readIdentity(isRelive);
    ReadData();
    HP = curHp = HpBase;
    isDead = false;
    beMove = true;
    curSpecialType = SpecialType::None;
    CurMoveState = MoveState::Idle;
    CurDodgeEnemyInfos.clear();
    curAttackCnt = 0;
    kickTarget = nullptr;
    ChangeRotation(true);
    SetWeapon();
    SetShowSword(true);
}

void TeamRole::SetWeapon() {
    // An index outside the list hides every weapon.
    for (size_t i = 0; i < SwordTfs.size(); ++i)
        SwordTfs[i]->setActive(int(i) == weaponInHand());
}

void TeamRole::ChangeAllEffect() {
    for (auto& effect : NeedHideEffect)
        if (effect) effect->setActive(false);
}

float TeamRole::GetDamage(float AttackArgument, float Value, bool isCritical) {
    // With AttackBase 100, an argument of 1.5 and a Value of 20 this is 170; a critical hit with
    // CritDamage 0.5 makes it 255.
    float damage = AttackBase * AttackArgument + Value;
    return isCritical ? damage * (1 + CritDamage) : damage;
}

bool TeamRole::GetDamageIsCritical() {
    return CritRate > 0 && CritRate * 100 > float(Random::range(1, 100));
}

bool TeamRole::BeAttackEnemy(const Enemy& enemy, float damageR, bool isAttackRound) const {
    return reaches(enemy, enemy.object().position(), damageR, isAttackRound);
}

// As if a trooper stood within the body, as near as he can.
bool TeamRole::isBlowInReach(const Enemy& enemy, const AnimaPoint& blow) const {
    constexpr float trooperHalfLength = 0.5f, trooperHeight = 1.6f;
    // Only what exceeds a trooper counts. A half length of 2 gives 1.5, so an enemy at z 10 is
    // measured from 8.5 by a fighter at z 5. The height isn't scaled, as it was already taken in
    // the world.
    const float longer = std::max(enemy.halfLength * enemy.object().scale().z - trooperHalfLength, 0.f);
    const float taller = std::max(enemy.characterControllerHeight - trooperHeight, 0.f);
    const vec3 own = object().position();
    vec3 nearest = enemy.object().position();
    nearest.y = std::clamp(own.y, nearest.y, nearest.y + taller);
    nearest.z = std::clamp(own.z, nearest.z - longer, nearest.z + longer);
    return reaches(enemy, nearest, blow.damageR, blow.isAttackRound);
}

bool TeamRole::reaches(const Enemy& enemy, vec3 place, float reach, bool isRound) const {
    constexpr float touching = 0.5f;
    vec3 gap = place - object().position();
    gap.x = 0;  // it stands behind his lane for our eyes only
    // For a giant only the way along the level counts, whatever the difference in height.
    float distance = enemy.isGiant() ? std::abs(gap.z) : glm::length(gap);

    // A shield between the two keeps the strike off, except from its bearer.
    if (enemy.enemyType != EnemyType::Olverast) {
        vec3 toEnemy(0, 0, gap.z < 0 ? -1 : 1);
        RayHit shield = Physics::ray(object().position(), toEnemy, reach, ConstData::ShieldLayerMask);
        // The shield must be nearer than the enemy: one at 4 covers an enemy at 6, but not one at
        // 3.
        if (shield && distance > std::abs(shield.object().position().z - object().position().z)) return false;
    }
    if (distance >= reach) return false;
    bool isAhead = gap.z * object().forward().z >= 0;  // also at its very place
    // Closer than 0.5 the facing doesn't matter. An enemy 1 behind is struck only by a round
    // attack.
    return distance < touching || isRound || isAhead;
}

void TeamRole::SetShowSword(bool isShow) {
    if (BeSpecialPlayerOnPet) return;
    isSwordShow = isShow;
    if (SwordTfFa) SwordTfFa->setActive(isShow);
}

void TeamRole::SetInterrupt(float interruptTm, bool isStart) {
    // A new hit-stop replaces the end of the one before; the times don't add up.
    endInterruptTm = Time::game() + interruptTm;
    BeInterruptTime = isStart;
    animator->setEnabled(!isStart);
}

void TeamRole::UpdateInterruptTM() {
    if (BeInterruptTime && Time::game() > endInterruptTm) SetInterrupt(0, false);
}

void TeamRole::SetAutoFight(bool isOn) {
    // A pet can't be switched off: it fights by itself whatever isOn says.
    isAutoFight = isOn || isPet();
    if (!atBrain) atBrain = object().get<ATBrain>();
    // Must come before the plain ATBrain, which is added only if there is still no brain.
    if (!atBrain && isPet()) atBrain = object().add<AidBrain>();
    if (!atBrain) atBrain = object().add<ATBrain>();
    atBrain->setEnabled(isAutoFight);
}
