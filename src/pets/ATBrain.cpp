/*
 * Plays a team role by itself, as a state machine that moves on once a frame. Outside of rooms the
 * role runs ahead and strikes blocks in its way; in a room it closes in on an enemy and picks a
 * skill, a burst of blows or a jump with attacks. SetATState enters a state and resets its timers,
 * while the role's own stateType tells when a blow, skill or jump is over. Orders go to roleSelf,
 * which wake must have found before enable reads it.
 */
#include "pets/ATBrain.h"

#include "battle_ui/GamePanel.h"
#include "combat/PlayerManager.h"
#include "combat/TeamRole.h"
#include "enemies/Enemy.h"
#include "engine/core/FieldTypes.h"
#include "framework/DebugUtil.h"
#include "framework/start/GameManager.h"
#include "level/LevelManger.h"

COMPONENT(ATBrain, Component)

void ATBrain::wake() {
    roleSelf = object().get<TeamRole>();
}

void ATBrain::enable() {
    // While this is false, chooseAction lets a ready skill pass once unless the role is in the
    // middle of a blow; after that it casts.
    isFirstSkill = false;
    // A role without a pace of its own keeps the value that was there.
    if (roleSelf->attackCD > 0) setAttackCD = roleSelf->attackCD;
    SetATState(LevelManger::Instance->isInAttackRoom ? ATState::MoveInside : ATState::MoveOutside);
}

void ATBrain::frame() {
    if (Time::paused()) return;
    roleSelf->StopMove();  // each state says anew whether it runs
    bool isLocked = LevelManger::Instance->isInAttackRoom;
    switch (curATState) {
        case ATState::None:
            break;
        case ATState::MoveOutside:
            MoveOutSide();
            break;
        case ATState::MoveInside:
            MoveInSide();
            break;
        case ATState::Attack:
            burst();
            break;
        case ATState::Skill:
            // The return is always to MoveInside, which itself passes on to MoveOutside if the
            // room is over.
            if (roleSelf->stateType != PlayerStateType::Skill) SetATState(ATState::MoveInside);
            break;
        case ATState::AttackBuild:
            if (roleSelf->stateType != PlayerStateType::Attack)
                SetATState(isLocked ? ATState::MoveInside : ATState::MoveOutside);
            break;
        case ATState::Jump:
            if (roleSelf->stateType != PlayerStateType::Jump)
                SetATState(ATState::MoveInside);
            else if (roleSelf->IsCanJumpAttack())
                SetATState(ATState::JumpAttack);
            break;
        case ATState::JumpAttack:
            jumpAttack();
            break;
    }
    ReduceCd();
}

void ATBrain::SetATState(ATState state) {
    // Zero lies before any game time, so both checks are due in the first frame of the state.
    if (state == ATState::MoveInside) checkDistanceEnemyTm = checkFrontEnemyTm = 0;
    if (state == ATState::Attack) {
        // The first blow is due at once, and the count starts anew with each burst.
        setAttackTm = 0;
        curAttackTimes = 0;
    }
    if (state == ATState::Jump) roleSelf->SetJump();
    if (state == ATState::JumpAttack) canAttackTm = 0;
    if (LevelManger::Instance->showATBrainLog)
        DebugUtil::Info(fmt::format("<color=yellow>【ATBrain】</color>:curATState->{},state->{}",
                                    enumName(curATState), enumName(state)));
    curATState = state;
}

// ================================================================ outside of rooms

void ATBrain::MoveOutSide() {
    // During a blow, a jump or a skill no order to run is given.
    if (roleSelf->stateType != PlayerStateType::Move && roleSelf->stateType != PlayerStateType::Sokoban)
        return;
    if (attackBuilding()) return;
    roleSelf->SetMove(1.f);
    if (LevelManger::Instance->isInAttackRoom) SetATState(ATState::MoveInside);
}

bool ATBrain::attackBuilding() {
    // Reads and clears the mark in one step, so one contact gives one blow until the mark is set
    // again.
    if (!std::exchange(roleSelf->isColliderBlockBuild, false)) return false;
    roleSelf->SetAttack();
    SetATState(ATState::AttackBuild);
    return true;
}

// ================================================================ in a room

// A boss is ended by its QTE, and the others wait. It alone hides the panel's other buttons.
static bool isQteRunning() {
    Ref<GamePanel> panel = UIManager::panelGame;
    return panel && !panel->otherButton.empty() && !panel->otherButton[0]->active();
}

void ATBrain::MoveInSide() {
    const LevelManger& level = *LevelManger::Instance;
    if (!level.isInAttackRoom) return SetATState(ATState::MoveOutside);
    // The role has been stopped at the start of this frame, so returning here leaves it standing.
    if (GameManager::gamestate != GameState::GameRun || level.LevelEnemys.empty() || isQteRunning()) return;

    constexpr float lookAheadCD = 0.1f, lookAroundCD = 1;  // seconds
    roleSelf->SetMove(roleSelf->isLookRight ? 1.f : -1.f);
    // Two clocks, one inside the other: at time 5.0 with nobody in reach, the next look ahead
    // comes at 5.1, but the next chance to turn not before 6.0. Without the slower one the role
    // could flip to and fro.
    if (Time::game() < checkDistanceEnemyTm) return;
    if (CheckEnemyByDistance(roleSelf->distanceAttack)) return chooseAction();
    checkDistanceEnemyTm = Time::game() + lookAheadCD;
    if (Time::game() < checkFrontEnemyTm) return;
    checkFrontEnemyTm = Time::game() + lookAroundCD;
    if (!CheckFrontEnemy()) roleSelf->ChangeRotation(!roleSelf->isLookRight);
}

void ATBrain::chooseAction() {
    if (int slot = findReadySkill(); slot >= 0) {
        if (roleSelf->stateType == PlayerStateType::Attack) {  // it follows the blow
            roleSelf->CurSkill = slot;
            roleSelf->willDoSkill = true;
        } else if (std::exchange(isFirstSkill, true)) {
            roleSelf->SetSkill(slot);
        }
        return SetATState(ATState::Skill);
    }
    // The weaker it is, the more it hesitates.
    float courage = std::clamp(roleSelf->curHp / roleSelf->HP, 0.3f, 1.f);
    // At full health each draw is an attack, at half health about every second one. Below 30
    // percent the share stays at 0.3, so even a weak role still attacks at times; otherwise it
    // jumps.
    SetATState(Random::range(0.f, 1.f) <= courage ? ATState::Attack : ATState::Jump);
}

int ATBrain::findReadySkill() const {
    bool isFree =
        roleSelf->stateType == PlayerStateType::Move || roleSelf->stateType == PlayerStateType::Attack;
    // This is reached only with an enemy within distanceAttack, so a skill needs one within both
    // distances.
    if (!isFree || !CheckEnemyByDistance(roleSelf->skillDistanceAttack)) return -1;
    constexpr int mostSkills = 3;  // heroes have more records, which belong to their pets
    for (int slot = 0; slot < std::min(mostSkills, int(roleSelf->skills.size())); ++slot) {
        // A slot that has to wait is passed over, and the next one gets its chance; among ready
        // skills the lowest slot wins.
        bool isWaiting =
            roleSelf->skills[size_t(slot)].isSetPetSkillWhenStart && PlayerManager::isPetSkillOut();
        if (!isWaiting && roleSelf->CheckSkillCD(slot) <= 0) return slot;
    }
    return -1;
}

void ATBrain::burst() {
    if (Time::game() < setAttackTm) return;
    // If the room is still on, MoveOutSide leads back to MoveInside, where the role can turn
    // round.
    if (!LevelManger::Instance->isInAttackRoom || !CheckFrontEnemy()) return SetATState(ATState::MoveOutside);
    setAttackTm = Time::game() + setAttackCD;
    // Counted before the comparison: with 3 attacks, 6 blows are ordered and the seventh turn ends
    // the burst.
    if (++curAttackTimes > 2 * int(roleSelf->attacks.size())) return SetATState(ATState::MoveInside);
    roleSelf->SetAttack();
}

void ATBrain::jumpAttack() {
    constexpr float interval = 0.1f;  // seconds
    // Landing ends the attacks, however many were made.
    if (roleSelf->stateType != PlayerStateType::Jump) return SetATState(ATState::MoveInside);
    if (Time::game() < canAttackTm) return;
    canAttackTm = Time::game() + interval;
    roleSelf->SetAttack();
}

// ================================================================ what it sees

// Only the way along the level counts.
static float ahead(const TeamRole& role, const Enemy& enemy) {
    // Negative means behind. For a role at 10 that looks left, an enemy at 7 gives -3, turned into
    // 3 ahead.
    float way = enemy.object().position().z - role.object().position().z;
    return role.isLookRight ? way : -way;
}

bool ATBrain::CheckFrontEnemy() const {
    // Empty entries in the list are skipped, and an enemy at the very same spot counts as in
    // front.
    return std::ranges::any_of(LevelManger::Instance->LevelEnemys,
                               [&](auto& enemy) { return enemy && ahead(*roleSelf, *enemy) >= 0; });
}

bool ATBrain::CheckEnemyByDistance(float distance) const {
    return std::ranges::any_of(LevelManger::Instance->LevelEnemys, [&](auto& enemy) {
        // An empty entry gets -1 and so fails the test below. An enemy exactly at the distance is
        // still in reach.
        float way = enemy ? ahead(*roleSelf, *enemy) : -1;
        return way >= 0 && way <= distance;
    });
}

void ATBrain::ReduceCd() {
    // All skills count down, also those beyond the slots that the brain uses. The last step may
    // end a little below zero, such as 0.01 less 0.02, and the value then stays there.
    for (CommonSkill& skill : roleSelf->skills)
        if (skill.MidSkill && skill.MidSkill->FireTime > 0) skill.MidSkill->FireTime -= Time::gameStep();
}
