/*
 * Moves an enemy between its stroll and its blows: a short pause, a wait on the spot, a run to the
 * attack or to a spring, and the time in the air. Jumps and rides both end in land(), which asks
 * in turn about its post, the platform, the cooldowns and the distance before it picks the next
 * state.
 */
#include "enemy_states/MovementStates.h"

#include "combat/Player.h"
#include "enemies/EnemySpring.h"

// ---------------------------------------------------------------- a pause

STATE_BEHAVIOUR(Idle, StateBehaviour)

void Idle::onEnter() {
    if (showsNewPattern()) return;
    idleCd = 0.3f;
    StateEnter();
}

void Idle::onFrame() {
    // Ice also stops the countdown, and puts off the change to Dead until it has thawed. Only an
    // outside push still moves it.
    if (enemy->IsFrozen()) return enemy->DoForceMove();
    if (enemy->curHp <= 0) return enemy->ChangeState(Dead);
    idleCd -= Time::gameStep();
    if (idleCd <= 0) AfterIdle();
}

void Idle::AfterIdle() {
    const bool attacksAtOnce = enemy->isIgnoreCd && !enemy->isMoveToTrack && enemy->usualState() == Move;
    if (attacksAtOnce) return enemy->ChangeState(MoveToAttack);
    // Without a hero, moveMode keeps its last value.
    if (Ref<Player> hero = Player::Instance)
        enemy->moveMode = enemy->object().position().z < hero->object().position().z ? Right : Left;
    enemy->HaveToChange();
}

// ---------------------------------------------------------------- instead of a walk

// For those who don't walk: they only look for a moment to strike.
class MoveIdle : public EnemyBehaviour {
public:
    MoveIdle() : EnemyBehaviour(Move) {}

protected:
    void onEnter() override {
        if (!showsNewPattern()) enemy->isBorned = true;
    }
    void onFrame() override {
        if (enemy->isQteRun || enemy->isPlayerDead || enemy->isPlayerBite) return;
        // The attack comes first here, the reverse of MoveNormalEnemy::tryToFight.
        if (!enemy->SetAttack()) enemy->SetSkill();
    }
};
STATE_BEHAVIOUR(MoveIdle, StateBehaviour)

// Runs at its target until it can strike.
class MoveToAttackNormalEnemy : public EnemyBehaviour {
public:
    MoveToAttackNormalEnemy() : EnemyBehaviour(MoveToAttack) {}

protected:
    void onFrame() override {
        // True means that an attack or the way to a spring has been found. Otherwise it runs on
        // toward its target and asks again in the next frame.
        if (isOnTargetsBoard() ? enemy->SetAttack() : enemy->SetFindSpring(enemy->target->curGroundBoard))
            return;
        enemy->SetRotationToTarget();
        enemy->moveSpeed = enemy->runSpeed;
        enemy->DoMove(enemy->moveSpeed);
    }
};
STATE_BEHAVIOUR(MoveToAttackNormalEnemy, StateBehaviour)

// Walks to the spring that leads to its target's platform. The spring takes it from there.
class MoveToSpringNormalEnemy : public EnemyBehaviour {
public:
    MoveToSpringNormalEnemy() : EnemyBehaviour(MoveToSpring) {}

protected:
    void onEnter() override { faceAlongZ(way()); }
    void onFrame() override {
        constexpr float near = 2;
        if (enemy->isCollideWall) turnFromWall();
        // Within 2 units it keeps its facing, or it would flip to and fro while stepping across
        // the middle of the spring.
        if (std::abs(way()) > near && enemy->IsLookRight() != (way() > 0)) faceAlongZ(way());
        enemy->moveSpeed = (enemy->runSpeed + enemy->walkSpeed) / 2;
        enemy->DoMove(enemy->moveSpeed);
    }

private:
    float way() const { return enemy->targetPath->object().position().z - enemy->object().position().z; }
};
STATE_BEHAVIOUR(MoveToSpringNormalEnemy, StateBehaviour)

// ---------------------------------------------------------------- in the air

void LeapBehaviour::land() {
    if (returnsToPost()) return;
    // The walk looks for a way to the target's platform, so no blow is tried from here.
    if (!isOnTargetsBoard()) return enemy->ChangeState(Move);
    if (enemy->isIgnoreCd) return enemy->ChangeState(MoveToAttack);
    // A blow needs both reach and a finished cooldown. If both blows are possible, the attack
    // wins.
    if (distance() < enemy->attackRadius && enemy->AttackCDjudge()) return enemy->ChangeState(Attack);
    if (distance() < enemy->skillRadius && enemy->SkillCDjudge()) return enemy->ChangeState(Skill);
    enemy->ChangeState(Move);
}

STATE_BEHAVIOUR(JumpNormalEnemy, StateBehaviour)

void JumpNormalEnemy::onEnter() {
    enemy->DoJump();
    StateEnter();
}

void JumpNormalEnemy::onFrame() {
    enemy->DoMove(enemy->jumpSpeedZ);
    StateUpdate();
}

void JumpNormalEnemy::StateUpdate() {
    // At take-off it may still count as grounded while it rises, so only a falling one has landed.
    // The end of the clip covers a jump that never touches ground.
    if ((enemy->isGround && enemy->curSpeedY < 0) || isClipOver()) land();
}

STATE_BEHAVIOUR(GuideNormalEnemy, StateBehaviour)

void GuideNormalEnemy::onFrame() {
    // Ground touched along the path doesn't end the ride while the spring still guides it.
    if (!enemy->isGuiding && enemy->isGround) AfterGuide();
}
