/*
 * Moves a flyer between three ways of being: in the ring led by FlyEnemyManager, free in the air,
 * and on foot. isFormation, isWantToJoin and isGravity say which, and usualState() turns them into
 * a state. In the ring it is placed directly, without its character controller, on orders such as
 * SetFormationMove() and ChangeFormation(); leaveRing() must undo that. land() starts a countdown
 * on foot, and takeOffWhenDue() ends it. Death goes through dropOut(), which takes it out of the
 * ring and lets it fall.
 */
#include "enemies/troops/FlyEnemy.h"

#include "combat/Player.h"
#include "enemies/Lane.h"
#include "enemies/troops/FlyEnemyManager.h"
#include "framework/Tool.h"

COMPONENT(FlyEnemy, Enemy)

// ---------------------------------------------------------------- into the fight

void FlyEnemy::InitData() {
    // Hidden at first: SpawnInit() shows a free flyer, SetBorn() one of the ring.
    SetBody(false);
    curTimeToFly = 0;
    isRegister = isWantToJoin = isFormation = isFormationMove = isAttackPre = isToPoint = false;
}

void FlyEnemy::SpawnInit(const EnemyClass& enemyClass) {
    // Set before the base runs, as SetComeAnimation() and usualState() both read it.
    isFormation = enemyClass.isStartTeam;
    Enemy::SpawnInit(enemyClass);
    managerData.isStartTeam = enemyClass.isStartTeam;
    SetCharacterController(!isFormation);
    if (!isFormation) return SetBody(true);
    isGravity = false;
    RegisterToMgr();  // the ring shows it at its place
}

void FlyEnemy::SetComeAnimation() {
    if (isFormation)
        ChangeState(StateType::Formation);
    else
        Enemy::SetComeAnimation();
}

void FlyEnemy::RegisterToMgr() {
    if (std::exchange(isRegister, true)) return;
    FlyEnemyManager::Instance().SetInit(managerData);
    FlyEnemyManager::Instance().Register(*this);
}

void FlyEnemy::SubOnDisable() {
    if (FlyEnemyManager::mInstance) FlyEnemyManager::mInstance->UnRegister(*this);
}

// ---------------------------------------------------------------- in the air and on the ground

float FlyEnemy::awayFromHero() const {
    // Signed way along x to the hero's lane. Without a hero it is 0, which counts as being in the
    // lane.
    return Player::Instance ? laneBeside(*this, *Player::Instance) - object().position().x : 0;
}

FlyEnemy::StateType FlyEnemy::usualState() const {
    using enum StateType;
    constexpr float offLane = 1;
    // The order decides: ring before joining, joining before walking. In the air, 1.5 off the lane
    // gives FindTarget and 0.8 gives Fly.
    if (isFormation) return Formation;
    if (isWantToJoin) return ToFormation;
    if (isGravity) return Move;
    return std::abs(awayFromHero()) > offLane ? FindTarget : Fly;
}

void FlyEnemy::land() {
    constexpr float onFoot = 30;  // seconds
    isGravity = true;
    curTimeToFly = onFoot;
    // The hero's lane as it is now; Down() steers there even if he changes lanes meanwhile.
    trackX = object().position().x + awayFromHero();
}

// The ring is wider than the floor: who falls out of it is drawn to the hero's lane, and has ground below
// him.
void FlyEnemy::Down() {
    constexpr float speed = 14, overFloor = 1.4f;
    float way = trackX - object().position().x;
    if (shadowTf) shadowTf->setActive(!isFormation || std::abs(awayFromHero()) <= overFloor);
    if (isGravity && !isGround && curTimeToFly > 0 && way != 0) {
        // At 14 units a second a frame of 0.02 seconds covers 0.28; the min keeps a way of 0.1
        // from being overshot.
        float step = std::min(std::abs(way), speed * Time::gameStep());
        Tool::SetPositionX(object(), object().position().x + std::copysign(step, way));
        // Farther out than the floor reaches, the base's Down() has to wait, and it only moves
        // sideways.
        if (std::abs(way) > overFloor) return;
    }
    Enemy::Down();
}

void FlyEnemy::takeOffWhenDue() {
    using enum StateType;
    bool isHeld = isNoHp || isAdsorptionState || isAttract || curStateType == Controlled;
    if (curTimeToFly <= 0 || isFormation || isWantToJoin || curStateType == FindTarget || isHeld) return;
    // Out of hit points, held, or on its way to the lane or the ring, its time on foot stands
    // still.
    curTimeToFly -= Time::gameStep();
    if (curTimeToFly > 0) return;
    isGravity = false;
    ChangeState(Fly);
}

void FlyEnemy::CheckOutOfRoom() {
    if (!isFormation) Enemy::CheckOutOfRoom();
}

// The ring reaches toward the camera: who flies there would cover the hero, or the whole fight. It is drawn
// as far behind him as it is before him: also while it falls, or is frozen.
void FlyEnemy::showBehindHero() {
    // When it is 2 nearer to the camera than the lane, awayFromHero() is -2 and it is drawn 4
    // lower in x, so 2 behind. Only seen moves; the object stays where it is.
    const float before = std::max(-awayFromHero(), 0.f);
    seen->setPosition(object().position() - vec3(2 * before, 0, 0));
}

// What is seen would swing around it, until the frame's end.
void FlyEnemy::Rotate(const quat& rotation) {
    Enemy::Rotate(rotation);
    showBehindHero();
}

void FlyEnemy::SubUpdate() {
    if (!isBorned || isPlayerDead || isPlayerBite) return;
    takeOffWhenDue();
    if (isAtItsPlace()) moveInRing();
}

// ---------------------------------------------------------------- in the ring

void FlyEnemy::moveInRing() {
    constexpr float passing = 0.1f;
    vec3 place = object().position();
    if (isFormationMove)
        object().setPosition(place + object().forward() * formationMoveSpeed * Time::gameStep());
    if (isToPoint) {
        vec3 way = changeToThreePoint - place;
        float left = glm::length(way), step = formationMoveSpeed * Time::gameStep();
        // Within one step it is put on the point itself, which also avoids dividing by a way of 0.
        // With steps of 0.1, a way of 0.25 becomes 0.15, then 0.05, then the point.
        isToPoint = left > step;
        object().setPosition(isToPoint ? place + way / left * step : changeToThreePoint);
        if (!isToPoint) LookAtManager();
    }
    // Crossing the hero's lane is the sign on which the manager goes over to Attack.
    if (isAttackPre && std::abs(awayFromHero()) <= passing && FlyEnemyManager::mInstance) {
        FlyEnemyManager::mInstance->SetCheckAttack(false);
        FlyEnemyManager::mInstance->SetStateType(FlyEnemyManager::StateType::Attack);
    }
}

void FlyEnemy::LookAtManager() {
    if (!FlyEnemyManager::mInstance) return;
    vec3 way = FlyEnemyManager::mInstance->object().position() - object().position();
    Rotate(vec3(way.x, 0, way.z));
}

void FlyEnemy::SetBorn(const vec3& position) {
    object().setPosition(position);
    LookAtManager();
    SetBody(true);
}

void FlyEnemy::SetFormationMove(bool isMove, float speed) {
    // Turned first, as moveInRing() goes along the facing: a positive speed leads toward the
    // manager, a negative one away.
    LookAtManager();
    isFormationMove = isMove;
    formationMoveSpeed = speed;
}

bool FlyEnemy::IsCanAttack() const {
    constexpr float near = 1;
    return std::abs(awayFromHero()) <= near;
}

void FlyEnemy::FormationAttack() {
    if (!isAtItsPlace() || skills.empty() || !Player::Instance) return;
    vec3 way = Player::Instance->object().position() - object().position();
    Rotate(vec3(way.x, 0, way.z));
    CurSkill = Random::range(0, int(skills.size()));
    ChangeState(StateType::Skill);
}

void FlyEnemy::FormationPre(const vec3& target) {
    if (curHp <= 0) return;
    isWantToJoin = true;
    formationTarget = target;
    // Frozen or hurt, it isn't interrupted; isWantToJoin stays set, so usualState() still answers
    // ToFormation afterwards.
    if (!IsFrozen() && curStateType != StateType::Hurt) ChangeState(StateType::ToFormation);
}

void FlyEnemy::ChangeFormation(const vec3& point, float speed) {
    if (curStateType != StateType::Formation) return;
    isToPoint = true;
    changeToThreePoint = point;
    formationMoveSpeed = speed;
    Rotate(point - object().position());
}

// ---------------------------------------------------------------- out of the ring

// Near a door the ring is wider than the room, too.
void FlyEnemy::ReturnPool() {
    constexpr float fromDoor = 1;
    object().setParent(parentTF);
    if (doorTFs.size() == 2 && doorTFs[0] && doorTFs[1]) {
        float first = doorTFs[0]->position().z + fromDoor, last = doorTFs[1]->position().z - fromDoor;
        // Doors at 10 and 40 keep it within 11 to 39. Doors too close together leave no range,
        // which std::clamp mustn't get.
        if (first < last) Tool::SetPositionZ(object(), std::clamp(object().position().z, first, last));
    }
    SetCharacterController(true);
}

void FlyEnemy::leaveRing() {
    isFormation = isFormationMove = isAttackPre = isToPoint = isWantToJoin = false;
    ReturnPool();
}

void FlyEnemy::OverFormation() {
    if ((!isFormation && !isWantToJoin) || !object().activeInWorld()) return;
    // One that the ring hadn't shown yet would stay hidden.
    SetBody(true);
    leaveRing();
    if (!IsFrozen() && curStateType != StateType::Hurt) ChangeState(StateType::FindTarget);
}

// Runs at the deadly blow and again on the way into Dead; the second time it finds nothing left to
// do.
void FlyEnemy::dropOut() {
    if (isFormation) leaveRing();
    if (!isGravity) land();
}

void FlyEnemy::leaveState(StateType next) {
    if (next == StateType::Dead) dropOut();
    Enemy::leaveState(next);
}

// ---------------------------------------------------------------- hits

bool FlyEnemy::GetIsCanReceive(AttackParam& hit) {
    return curStateType != StateType::FindTarget && Enemy::GetIsCanReceive(hit);
}

bool FlyEnemy::AttackToSet(AttackParam&) {
    if (!isGravity && !isFormation) land();
    return true;
}

void FlyEnemy::SetRealHurt(AttackParam& hit) {
    Enemy::SetRealHurt(hit);
    if (curHp <= 0) dropOut();
}

// In the ring it doesn't flinch.
bool FlyEnemy::GetIsCanShowBloodAndAnimation() {
    return !isFormation && Enemy::GetIsCanShowBloodAndAnimation();
}

// ---------------------------------------------------------------- what others impose on it

bool FlyEnemy::GetIsCanBeAdsorption() {
    return isGravity && !isFormation && Enemy::GetIsCanBeAdsorption();
}

bool FlyEnemy::GetIsCanBeGrab() {
    return isGravity && !isFormation && Enemy::GetIsCanBeGrab();
}

// Who has left the ring meanwhile may still be the one who lets it go on.
void FlyEnemy::tellRing(bool isWaiting) const {
    if ((isFormation || !isWaiting) && FlyEnemyManager::mInstance)
        FlyEnemyManager::mInstance->SetPlayerDead(isWaiting);
}

void FlyEnemy::SetProvokeWhenDead(bool isDead) {
    isPlayerDead = isDead;
    // The wait ends only when neither reason is left: with the bite over but the hero dead, the
    // ring still waits.
    tellRing(isPlayerDead || isPlayerBite);
}

void FlyEnemy::SetAwayWhenBite(bool isBite) {
    Enemy::SetAwayWhenBite(isBite);
    tellRing(isPlayerDead || isPlayerBite);
}

void FlyEnemy::SetEnemyFear() {
    if (!isFormation) Enemy::SetEnemyFear();
}
