/*
 * Moves a spider between nests near two doors and ties her brood to her. chooseNest picks a spot,
 * and settle starts the spawning there. If she loses hit points in the nest with the hero near,
 * she fights for a while, until SubUpdate sends her to a nest again. Her guards get
 * SetIgnoreAttack when the hero is near, when she is attacked and when she is disabled; her blew
 * spiders die with her.
 */
#include "enemies/troops/SpiderMother.h"

#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/troops/BlewSpider.h"
#include "enemies/troops/GuardsSpider.h"
#include "engine/physics/Physics.h"
#include "level/LevelManger.h"
#include "level/road/GroundBoard.h"

COMPONENT(SpiderMother, Enemy)

// ---------------------------------------------------------------- life

void SpiderMother::InitData() {
    blewSpiders.clear();
    guardsSpiders.clear();
    isFindTarget = isSpawn = isAttackState = false;
    isCanCall = true;
    canSpawnNum = 0;
    spawnPosZ = 0;
    spawnBoard = nullptr;
    if (LevelManger::Instance) LevelManger::Instance->spiderMother = *this;
}

void SpiderMother::SubUpdate() {
    if (!isCanCall && Time::game() > callTm) isCanCall = true;
    if (isAttackState && Time::game() > attackEndTm) {
        isAttackState = false;
        chooseNest();
        ChangeState(StateType::FindTarget);
    }
    if (isHeroNear()) SetIgnoreAttack();
}

void SpiderMother::SubOnDisable() {
    // The list is emptied first, so a dying spider that takes itself off it doesn't disturb the
    // loop.
    for (const Ref<BlewSpider>& spider : std::exchange(blewSpiders, {}))
        if (spider) spider->ChangeState(StateType::Dead);
    SetIgnoreAttack();
    guardsSpiders.clear();
    Ref<LevelManger> level = LevelManger::Instance;
    // Cleared only if it is still her, so that another one registered since then stays.
    if (level && level->spiderMother == this) level->spiderMother = nullptr;
}

// ---------------------------------------------------------------- nest

void SpiderMother::chooseNest() {
    spawnPosZ = GetSpawnPos();
    spawnBoard = GetTargetBoard();
    isFindTarget = true;
}

void SpiderMother::settle() {
    LookTarget();
    isFindTarget = false;
    isSpawn = true;
    ChangeState(StateType::Spawn);
}

float SpiderMother::GetSpawnPos() const {
    constexpr float fromDoor = 3;
    Ref<Player> hero = Player::Instance;
    // Without the hero or both doors, she takes the place where she is.
    if (!hero || doorTFs.size() < 2 || !doorTFs[0] || !doorTFs[1]) return object().position().z;
    float first = doorTFs[0]->position().z, second = doorTFs[1]->position().z;
    float z = hero->object().position().z;
    // The nest lies by the door farther from the hero. With doors at 0 and 20 and him at 5, 5 < 15
    // gives 20 - 3 = 17; at 15 it gives 3. The first door must have the smaller z.
    return z - first < second - z ? second - fromDoor : first + fromDoor;
}

Ref<GroundBoard> SpiderMother::GetTargetBoard() const {
    vec3 place = object().position();
    // The ray starts 1 above her height and is 5 long, so it finds ground down to 4 below her.
    // Otherwise there is no board.
    RayHit ground =
        Physics::ray({place.x, place.y + 1, spawnPosZ}, {0, -1, 0}, 5, ConstData::GroundLayerMask);
    return ground ? ground.object().get<GroundBoard>() : nullptr;
}

// ---------------------------------------------------------------- brood

void SpiderMother::AddToBlew(BlewSpider& spider) {
    // Taken off first, so that one added twice is listed once.
    RemoveFromBlew(spider);
    blewSpiders.push_back(spider);
}

void SpiderMother::RemoveFromBlew(BlewSpider& spider) {
    std::erase(blewSpiders, &spider);
}

void SpiderMother::AddToGuards(GuardsSpider& guard) {
    RemoveFromGuards(guard);
    guardsSpiders.push_back(guard);
}

void SpiderMother::RemoveFromGuards(GuardsSpider& guard) {
    std::erase(guardsSpiders, &guard);
}

void SpiderMother::SetIgnoreAttack() {
    auto guards = guardsSpiders;
    for (const Ref<GuardsSpider>& guard : guards)
        if (guard && !guard->isIgnoreCd) guard->SetIgnoreAttack();
}

// ---------------------------------------------------------------- hits and commands

bool SpiderMother::isUntouchable() const {
    return Enemy::isUntouchable() || curStateType == StateType::Call;
}

bool SpiderMother::AttackToSet(AttackParam&) {
    SetIgnoreAttack();
    return true;
}

void SpiderMother::SetRealHurt(AttackParam& hit) {
    Enemy::SetRealHurt(hit);
    if (curHp <= 0) isSpawn = false;
}

void SpiderMother::HpReduceToSet(AttackParam&) {
    if (isSpawn && isHeroNear()) {
        isAttackState = true;
        isSpawn = false;
    }
    // Each further loss starts the time anew: with an attackStateCD of 5, losses at 10 s and 12 s
    // end it at 17 s.
    if (isAttackState) attackEndTm = Time::game() + attackStateCD;
}

// Too heavy to be thrown, and nothing stops her on her way or in her nest.
void SpiderMother::GetHurtAnimation(AttackParam& hit) {
    // Controlled is the exception: in that state she flinches even on her way or in her nest.
    bool isBusy = (isFindTarget || isSpawn) && curStateType != StateType::Controlled;
    CurHurtType = HurtType::None;
    if (isBusy || hit.hurtType == HurtType::None) return;
    Enemy::GetHurtAnimation(hit);
    if (CurHurtType != HurtType::InFlyHurt) CurHurtType = HurtType::NormalHurt;
}

void SpiderMother::SetHurtAnimation(AttackParam& hit) {
    Enemy::SetHurtAnimation(hit);
    AddForce(vec3(0));
}

bool SpiderMother::GetIsCanBeAdsorption() {
    return !isFindTarget && !isSpawn && Enemy::GetIsCanBeAdsorption();
}

// She stays, but calls nobody meanwhile.
void SpiderMother::SetAwayWhenBite(bool isBite) {
    // Only the flag is kept here, so that her way or her spawning isn't broken off.
    if (isFindTarget || curStateType == StateType::Spawn)
        isPlayerBite = isBite;
    else
        Enemy::SetAwayWhenBite(isBite);
}

void SpiderMother::SetEnemyProvocative() {
    if (!isFindTarget) Enemy::SetEnemyProvocative();
}
