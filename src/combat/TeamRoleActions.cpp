// What the player's buttons and the pets' brains ask for.
#include "combat/Player.h"
#include "combat/PlayerManager.h"
#include "combat/TeamRole.h"
#include "config/ConstData.h"
#include "data/DataManager.h"
#include "data/Payment.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SlabCollider.h"
#include "framework/ResourcePool.h"
#include "level/LevelManger.h"

// Answers requests for attacks, jumps, pet skills and kicks by testing the present state, then
// starting the action or noting it for later. SetAttack and SetJump both pass isAble first and
// return false when refused. A blow asked for during another is only recorded in willAttack and
// willAttackI, which nextAttack works through; a second jump is likewise left in isNextJump.
// Timetick runs down the two timers by which blowAfter decides whether a combo goes on.
bool TeamRole::isAble() const {
    return curHp > 0 && stateType != PlayerStateType::WillDead && beMove && isCanFlyMove &&
           curSpecialType == SpecialType::None;
}

// The next blow of a combo; its first one when the combo has broken off or is over.
static int blowAfter(int blow, size_t count, float timeLeft) {
    return timeLeft > 0 && blow + 1 < int(count) ? blow + 1 : 0;
}

bool TeamRole::SetAttack() {
    if (!isAble()) return false;
    if (LevelManger::Instance->curGameMode == GameMode::FlyShoot && !isPet()) {
        Shoot();
        return true;
    }
    switch (stateType) {
        case PlayerStateType::Move:
            if (!animaInfo.is("Move")) return false;
            if (RushAttackTime > 0) {
                // Clearing it means that only one press is swallowed; that press still reports
                // true.
                RushAttackTime = -1;
                return true;
            }
            // With three blows and time left, 0 leads to 1 and 1 to 2, but 2 starts again at 0.
            // Giving willAttackI the same number drops what an earlier combo had queued.
            CurAttack = willAttackI = blowAfter(CurAttack, attacks.size(), curatkTime);
            startAttack();
            return true;
        case PlayerStateType::Jump:
            if (!IsCanJumpAttack()) return false;
            CurJumpAttack = blowAfter(CurJumpAttack, Jumpattacks.size(), curJumpAtkTime);
            curJumpAtkTime = AttackBreakTime;
            goInAir(PlayerStateType::JumpAttack);
            return true;
        case PlayerStateType::Attack:
            willAttack = true;
            // Each press queues one blow more, up to the last: with three blows, presses during
            // blow 0 give 1, 2, 2.
            willAttackI = std::min(willAttackI + 1, int(attacks.size()) - 1);
            return true;
        case PlayerStateType::JumpAttack:
            willJumpAttack = CurJumpAttack + 1 < int(Jumpattacks.size());
            return willJumpAttack;
        default:
            return false;
    }
}

void TeamRole::startAttack() {
    curatkTime = AttackBreakTime;
    animator->set("NormalAttackI", CurAttack);
    SetAnimation("StateI", PlayerStateType::Attack);
}

void TeamRole::nextAttack() {
    if (stateType != PlayerStateType::Attack && stateType != PlayerStateType::Move) return;
    // Going past the last blow takes both numbers back to 0. With blow 0 playing and willAttackI
    // at 2, the first call starts blow 1 and keeps willAttack; the second starts blow 2 and clears
    // it.
    if (++CurAttack >= int(attacks.size())) CurAttack = willAttackI = 0;
    if (CurAttack >= willAttackI) willAttack = false;
    startAttack();
    if (BeChangeAttackDir) face(ChangeAttackRight);
}

bool TeamRole::SetJump() {
    if (!isAble()) return false;
    switch (stateType) {
        case PlayerStateType::Move:
        case PlayerStateType::Jump:
        case PlayerStateType::Stand:
        case PlayerStateType::RaceRun:
        case PlayerStateType::Shoot:
        case PlayerStateType::RunShoot:
        case PlayerStateType::Sokoban:
            break;
        case PlayerStateType::Attack:
            if (bePointMoveRight || bePointMoveLeft) break;
            return false;
        default:
            return false;
    }
    // In the rise of the first jump height doesn't matter; in "JumpFly0" the ground must be far
    // enough below.
    const bool canJumpAgain =
        jumpCount == 1 && (animaInfo.is("JumpUp1") || (animaInfo.is("JumpFly0") && IsCanJumpAttack()));
    if (jumpCount > 0 && !canJumpAgain) return false;
    AfterJumpAttack = false;
    if (canJumpAgain) {
        isNextJump = true;
    } else {
        // Counted at once, so that the next press is judged as a second jump.
        jumpCount = 1;
        goInAir(PlayerStateType::Jump);
    }
    SetDodgeAction();
    SetRemoveSokobanBox();
    return true;
}

bool TeamRole::IsCanJumpAttack() const {
    vec3 sole = groundPoint->position();
    // No ground within 100 units gives false as well, just like ground that is too near.
    RayHit ground = Physics::ray(sole, {0, -1, 0}, 100, ConstData::GroundLayerMask);
    return ground && ground.distance > theJumpAttackLowHeight;
}

void TeamRole::Timetick() {
    curatkTime -= Time::gameStep();
    curJumpAtkTime -= Time::gameStep();
}

// ================================================================ skills with a big pet

void TeamRole::SetPetSkill() {
    SetAnimation(PlayerStateType::Skill);
    callBigPet(skills.at(size_t(CurSkill)));
}

void TeamRole::callBigPet(const CommonSkill& skill) const {
    if (!skill.isPetQStart)
        PlayerManager::Instance->SetWithPetSkill(petId(), skill.petSkillIndex, skill.petDir, false);
}

void TeamRole::startSkillCD(int skill) {
    NormalSkill& clock = *skills.at(size_t(skill)).MidSkill;
    clock.FireTime = clock.skillCd;
}

int TeamRole::getPetSkillId(int id) const {
    constexpr int petButton = 2;
    if (id != petButton) return id;
    // The first match wins: with a fitting skill at index 4, button 2 gives 4. Without a match the
    // button's own number stays.
    for (size_t i = petButton; i < skills.size(); ++i)
        if (skills[i].isSetPetSkillWhenStart && int(skills[i].petType) == petId()) return int(i);
    return id;
}

// ================================================================ kicks

// The height of the floor below a place. Platforms that one drops through are none.
static float floorBelow(vec3 place) {
    constexpr float deepest = 100;
    const float lowest = place.y - deepest;
    // The ray shortens as the place sinks, so the search ends 100 below the start however many
    // platforms it passes. From height 10 with a platform at 6, the next ray starts at 5.99 and is
    // 95.99 long.
    while (RayHit ground = Physics::ray(place, {0, -1, 0}, place.y - lowest, ConstData::GroundLayerMask)) {
        if (!ground.collider->isTrigger && !castTo<SlabCollider>(*ground.collider)) return ground.point.y;
        constexpr float into = 0.01f;  // a ray doesn't see what it starts in
        place.y = ground.point.y - into;
    }
    return lowest;
}

// On its floor or in the air above, but not down in a pit or a shaft: nobody leaps out of there.
static bool isAboveFloorOf(const TeamRole& role, const Enemy& enemy) {
    constexpr float sole = 0.5f, leap = 2;
    const vec3 own = role.object().position(), place = enemy.object().position();
    const float ownFloor = floorBelow(own + vec3(0, sole, 0));
    // Starting from the higher of the two heights makes a solid floor between fighter and enemy
    // count. With the own floor at 0, an enemy on a storey below yields floor 0, above its head,
    // and is refused; one in an open pit at -3 yields -3, deeper than the leap of 2.
    const float floor = floorBelow({own.x, std::max(place.y, ownFloor) + sole, place.z});
    return floor > ownFloor - leap && floor < place.y + sole;
}

void TeamRole::GetLeastHpEnemy() {
    constexpr float roomToDoor = 4;
    kickTarget = nullptr;
    auto enemies = LevelManger::Instance->LevelEnemys;
    // Empty references must go before the sort, which reads curHp from each entry.
    std::erase_if(enemies, [](auto& enemy) { return !enemy || !enemy->GetIsCanBeKicked(); });
    std::stable_sort(enemies.begin(), enemies.end(), [](auto& a, auto& b) { return a->curHp < b->curHp; });
    for (auto& enemy : enemies) {
        // Judged by the side faced now, so this has to come before the turn below. If nobody
        // passes, kickTarget stays empty and the fighter doesn't turn.
        if (!enemy->JudgeIsCanBeKicked(isLookRight, roomToDoor) || !isAboveFloorOf(*this, *enemy)) continue;
        kickTarget = enemy;
        enemy->isKickTarget = true;
        ChangeRotation(!isLookRight);
        return;
    }
}

// ================================================================ effects of clips, and coins

void TeamRole::CheckEffectPoint(const std::string&, const EffectPoint& effectPoint) {
    for (const Template& effect : effectPoint.effectIns)
        ResourcePool::Instance().Spawn(effect, Player::Instance->object().position());
    // These exist already and are only switched on; nothing here hides them again.
    for (const Ref<Object>& effect : effectPoint.effectShow)
        effect->setActive(true);
}

void TeamRole::SetAddCoin(int num) {
    // Counts coins, not their worth: a coin of 5 adds 1 here and 5 to the item below.
    ++DataManager::Instance->coinsGetInGame;
    Payment::AddItem(ItemIdEnum::JinBi, num);
    vec3 crown = object().position() + vec3(0, characterControllerHeight, 0);
    if (CoinAddEffect) ResourcePool::Instance().Spawn(CoinAddEffect, crown);
}
