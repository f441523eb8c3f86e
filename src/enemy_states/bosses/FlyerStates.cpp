/*
 * Lets bosses fly, by laying control of height over the walk of MoveNormalEnemy, and covers
 * take-off, dives, falls and the daze after them. FlightBehaviour::onFrame first asks whether to
 * land, then finishes the climb after a dive, and only then runs the walk's frame, which calls
 * back into the flight's own steps. Gravity is the shared switch: flight turns it off, the fall
 * turns it on, and MoveVoltrassa reads it to see whether it is still aloft. For those that take
 * off, isCanSetFly also steers walk, jump and block.
 */
#include "enemy_states/bosses/FlyerStates.h"

#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/bosses/Nethrax.h"
#include "enemies/bosses/Voltrassa.h"
#include "enemy_states/BackNormalEnemy.h"
#include "enemy_states/EntranceStates.h"
#include "enemy_states/HurtStates.h"
#include "enemy_states/MovementStates.h"
#include "framework/Tool.h"
#include "level/road/GroundBoard.h"

// Those that take off have other blows in the air than on the ground. The others keep what they have chosen,
// and their cooldowns.
static void chooseForHeight(Enemy& flyer) {
    // Both callers set isGravity first, so the flyer is already in its new mode when it draws its
    // blows.
    if (!dynamic_cast<TakeOff*>(&flyer)) return;
    flyer.ChoseNextAttack();
    flyer.ChoseNextSkill();
}

// ---------------------------------------------------------------- in the air

FlightBehaviour::FlightBehaviour() : MoveNormalEnemy(Fly, Back) {
    // Another wall ahead doesn't shorten its flight from the first.
    shortEscapeTime = escapeTime;
}

void FlightBehaviour::begin() {
    // This stands before the early return, so that it doesn't fall even if a new pattern takes
    // over.
    enemy->isGravity = false;
    if (showsNewPattern()) return;
    isIgnore = false;
    // The flag is used up here, so one dive leads to one climb.
    isPreAttack = std::exchange(enemy->isAfterDive, false);
    chooseForHeight(*enemy);
}

void FlightBehaviour::onFrame() {
    if (land()) return;
    if (isPreAttack) {
        // The climb goes at twice the usual speed, and nothing else happens until it is done: no
        // steering, no wall check, no blow.
        isPreAttack = Flyer::height(*enemy) < reachable(heightAfterDive);
        return enemy->DomoveY(2 * ySpeed);
    }
    MoveNormalEnemy::onFrame();
}

// It turns before its ceiling, or it would climb for ever.
float FlightBehaviour::reachable(float height) const {
    constexpr float below = 0.2f;
    const auto* flyer = dynamic_cast<const Flyer*>(&*enemy);
    // With a ceiling of 5, a wish for 6 becomes 4.8, and a wish for 3 stays 3. Without this cap, a
    // height above the ceiling would never count as reached.
    return flyer ? std::min(height, flyer->ceiling - below) : height;
}

void FlightBehaviour::bob() {
    float now = Flyer::height(*enemy);
    // Between the bounds speedY stays as it is, which makes the swing. With bounds of 2 and 4 it
    // turns down at 4, still sinks at 3, and turns up at 2.
    if (now >= reachable(maxY)) speedY = -ySpeed;
    if (now <= minY) speedY = ySpeed;
    enemy->DomoveY(speedY);
}

bool FlightBehaviour::riseToward(const Ref<GroundBoard>& board) {
    constexpr float near = 2;
    // False tells the caller to fly on forward: there is no need to climb, or not yet.
    if (enemy->IsOnSameBoard(board)) return false;
    enemy->FindNextBoard(board);
    Ref<GroundBoard> next = enemy->targetBoard;
    vec3 place = enemy->object().position();
    // It wants minY of air above the next platform. With a minY of 2 and a platform at height 5,
    // it climbs until it is at 7.
    if (!next || place.y - next->pointLeft().y >= minY) return false;
    bool isAhead = next->index > enemy->curGroundBoard->index;
    // The gap is measured to the nearer end: the left one of a platform with a higher index, else
    // the right one. From z 8 to a platform that begins at 10 the gap is 2, so the climb starts.
    // Over the platform it is negative, and the climb goes on.
    float gap = isAhead ? next->pointLeft().z - place.z : place.z - next->pointRight().z;
    if (gap <= near) enemy->DomoveY(ySpeed);
    // While it climbs it doesn't go forward, or it could run into the side of the platform.
    return gap <= near;
}

void FlightBehaviour::goToTargetsBoard() {
    if (riseToward(enemy->target->curGroundBoard)) return;
    enemy->SetRotationToTarget();
    enemy->DoMove(enemy->walkSpeed);
}

bool FlightBehaviour::choiceMoveMode() {
    if (enemy->curMoveSelectCd > 0) return true;
    constexpr Enemy::MoveMode choices[]{Stop, Left, Right};
    enemy->moveMode = choices[size_t(Random::range(0, 3))];
    // A hover begins upward, whatever way the last one ended.
    if (enemy->moveMode == Stop) speedY = ySpeed;
    enemy->curMoveSelectCd = Random::range(enemy->minMoveSelectCd, enemy->maxMoveSelectCd);
    return true;
}

void FlightBehaviour::IgnoreAction() {
    enemy->DoMove(enemy->walkSpeed);
    ignoreTime -= Time::gameStep();
    // The retreat must end too, or SetSelectMove would go on with the old direction instead of
    // choosing anew.
    if (ignoreTime <= 0) isIgnore = enemy->isRetreat = false;
}

bool FlightBehaviour::isStrikeDue() const {
    return distance() < enemy->attackRadius && enemy->AttackCDjudge() && isOnTargetsBoard();
}

void FlightBehaviour::tryToFight() {
    // While it hovers on the spot it neither strikes nor uses a skill. That waits until it has
    // picked a direction.
    if (enemy->moveMode == Stop)
        bob();
    else if (!strike())
        enemy->SetSkill();
}

// ---------------------------------------------------------------- their flights

class FlyVoltrassa : public FlightBehaviour {
protected:
    // The steps of a flight go where they look: it turns for them, and back.
    void onFrame() override {
        // The order matters: it turns back before the frame, so that the steps go the right way,
        // and looks out again only if this state still acts. After a change of state the next one
        // finds it unturned.
        as<Voltrassa>().lookOut(false);
        if (isIgnore) faceAlongZ(enemy->moveMode == Left ? -1 : 1);  // from a wall
        FlightBehaviour::onFrame();
        if (acts() && !isClimbing()) as<Voltrassa>().lookOut(true);
    }
    void onExit() override {
        as<Voltrassa>().lookOut(false);
        FlightBehaviour::onExit();
    }
    // Not at one right below it.
    bool strike() override {
        constexpr float near = 2;
        // With an attackRadius of 5 it strikes from 2 up to just under 5 units.
        if (!isStrikeDue() || distance() < near) return false;
        enemy->ChangeState(Attack);
        return true;
    }
    // It goes on fighting meanwhile.
    bool moveAway() override {
        // No change to Back here: the negative speed lets it drift backward, and true lets the
        // frame go on to tryToFight.
        enemy->moveSpeed = -enemy->walkSpeed;
        return true;
    }
};
STATE_BEHAVIOUR(FlyVoltrassa, StateBehaviour)

// It flies on whatever becomes of the hero, and dives at him.
class FlySkravik : public FlightBehaviour {
public:
    float flyTime = 15;  // seconds of a flight, without its dives
    FIELDS(flyTime)

    FlySkravik() {
        heightAfterDive = 3;
        escapeTime = shortEscapeTime = 4;
        // It doesn't follow its target to another platform, yet isStrikeDue still asks for the
        // same one, so it dives only when they share it.
        standsWhenHeroIsDown = crossesBoards = false;
    }

protected:
    bool land() override {
        auto& raptor = as<SkravikBoss>();
        // The time is kept by the boss, not by this state, so a dive doesn't start it anew: 6
        // seconds, a dive and 9 more make the 15. Turns and climbs count as well, since land() is
        // asked first in each frame.
        raptor.flown += Time::gameStep();
        if (raptor.flown < flyTime) return false;
        enemy->ChangeState(FlyDown);
        return true;
    }
    bool strike() override {
        if (!isStrikeDue()) return false;
        enemy->ChangeState(FlyAttack);
        return true;
    }
    // A wide turn.
    bool moveAway() override {
        faceAlongZ(enemy->moveMode == Left ? -1 : 1);
        // It borrows the run from a wall to hold its new direction for 4 seconds. False ends this
        // frame, and the next ones go to IgnoreAction.
        ignoreTime = escapeTime;
        isIgnore = true;
        return false;
    }
    // It dives out of it: who runs along below would never be struck else.
    void IgnoreAction() override {
        FlightBehaviour::IgnoreAction();
        // It tries this once, in the frame in which the turn ends.
        if (!isIgnore) strike();
    }
};
STATE_BEHAVIOUR(FlySkravik, StateBehaviour)

// It keeps to its height, and strikes whenever it may.
class FlyNethrax : public FlightBehaviour {
protected:
    void begin() override {
        // Each new flight checks its height again.
        isCheckHOnce = false;
        FlightBehaviour::begin();
    }
    void onFrame() override {
        if (enemy->isQteRun) return;
        minY = as<Nethrax>().normalH;
        if (!isCheckHOnce && isWellInsideBoard()) {
            constexpr float near = 0.2f;
            isCheckHOnce = true;
            float away = as<Nethrax>().normalHeight - enemy->object().position().y;
            // Down brings it exactly to normalHeight and back to Fly, where this check then
            // passes, so the two states don't send it round in circles.
            if (std::abs(away) > near) return enemy->ChangeState(Down);
        }
        FlightBehaviour::onFrame();
    }
    bool land() override {
        // The order to land is used up as it is read, so it brings one landing.
        if (!std::exchange(as<Nethrax>().isCanSetFlyDown, false)) return false;
        enemy->ChangeState(FlyDown);
        return true;
    }
    void tryToFight() override {
        // Unlike the other flyers it also fights while its moveMode is Stop, and doesn't bob.
        if (!strike()) enemy->SetSkill();
    }
    void IgnoreAction() override { MoveNormalEnemy::IgnoreAction(); }  // it hurries

private:
    // Near the ends of a platform it may be on its way up to another.
    bool isWellInsideBoard() const {
        constexpr float inside = 2;
        if (!isOnTargetsBoard()) return false;
        Ref<GroundBoard> board = enemy->curGroundBoard;
        float z = enemy->object().position().z;
        // The nearer end decides. On a platform from 0 to 20, z 1.5 is too close to the end and z
        // 5 is inside. Without a platform it counts as inside.
        return !board || std::min(z - board->pointLeft().z, board->pointRight().z - z) >= inside;
    }
    bool isCheckHOnce = false;
};
STATE_BEHAVIOUR(FlyNethrax, StateBehaviour)

// Down to where the hero stood when it began.
class FlyAttackSkravik : public EnemyBehaviour {
public:
    FlyAttackSkravik() : EnemyBehaviour(FlyAttack) {}

protected:
    void onEnter() override {
        aim();
        vec3 way = enemy->attackPoint - enemy->object().position();
        // The way in units serves as the speed, since the dive takes one second: 6 down and 8
        // across become 6 and 8 units a second. Both are set once, so it doesn't follow a hero who
        // moves on.
        speedY = way.y;
        // Without a sign, because DoMove goes where the enemy looks.
        speedZ = std::abs(way.z);
    }
    void onFrame() override {
        constexpr float arrived = 0.8f;  // of the clip, which takes a second until then
        // The speed of the clip follows a curve and is set anew in each frame, so onExit has to
        // reset it.
        setClipSpeed(enemy->attacks.at(2)->SkillAnimSpeed.at(clip.time));
        if (clip.time <= arrived) {
            enemy->DomoveY(speedY);
            enemy->DoMove(speedZ);
        }
        if (isClipOver()) enemy->ChangeState(Fly);
    }
    void onExit() override { resetClipSpeed(); }

private:
    float speedY = 0, speedZ = 0;
};
STATE_BEHAVIOUR(FlyAttackSkravik, StateBehaviour)

// ---------------------------------------------------------------- up

// The walk of one that takes off when it has been hurt enough.
class MoveVoltrassa : public MoveNormalEnemy {
public:
    // Its run and its walk show the same "Forward".
    MoveVoltrassa() { maxAnimatorSpeed = 1; }

protected:
    void StateEnter() override {
        // It doesn't take off during the hero's QTE, but walks and is asked again when it next
        // enters this state.
        bool isHeroInQte = Player::Instance && Player::Instance->stateType == PlayerStateType::QTE;
        if (!enemy->isGravity)
            enemy->ChangeState(Fly);
        else if (as<TakeOff>().isCanSetFly && !isHeroInQte)
            enemy->ChangeState(Jump);
    }
};
STATE_BEHAVIOUR(MoveVoltrassa, MoveNormalEnemy)

class JumpVoltrassa : public JumpNormalEnemy {
protected:
    void StateEnter() override {
        // A jump that leads into flight shows no jump effect.
        if (!as<TakeOff>().isCanSetFly) JumpNormalEnemy::StateEnter();
    }
    // It flies from the top of its jump on.
    void StateUpdate() override {
        constexpr float slow = 1;
        auto& flyer = as<TakeOff>();
        if (!flyer.isCanSetFly) return JumpNormalEnemy::StateUpdate();
        // It waits until its rise has slowed to 1 unit a second, so the flight takes over near the
        // top, before it falls.
        if (enemy->curSpeedY > slow) return;
        flyer.begin();
        enemy->ChangeState(Fly);
    }
};
STATE_BEHAVIOUR(JumpVoltrassa, JumpNormalEnemy)

// ---------------------------------------------------------------- and down

// Falls, and goes on when it is on the ground.
class FlyDownVoltrassa : public EnemyBehaviour {
public:
    bool isHurtDown = false;   // it was knocked down
    bool isWholeClip = false;  // it lies until the clip is over
    EnemyStateType next = Move;
    FIELDS(isHurtDown, isWholeClip, next)

    FlyDownVoltrassa() : EnemyBehaviour(FlyDown) {}

protected:
    // One class serves two states. isHurtDown decides which of them this object answers to.
    bool acts() const override { return enemy->curStateType == (isHurtDown ? HurtDown : FlyDown); }
    void onEnter() override {
        enemy->isGravity = true;
        // The damage it takes on the ground is counted from zero after each fall.
        if (auto* flyer = dynamic_cast<TakeOff*>(&*enemy)) flyer->curGroundDamage = 0;
        chooseForHeight(*enemy);
    }
    void onFrame() override {
        // The ground is needed in either case. Without isWholeClip it goes on at the first touch,
        // even in the middle of the clip.
        if (enemy->isGround && (isClipOver() || !isWholeClip)) enemy->ChangeState(next);
    }
};
STATE_BEHAVIOUR(FlyDownVoltrassa, StateBehaviour)

// Dazed after the fall. Nothing else comes meanwhile.
class DownDizzinessVoltrassa : public EnemyBehaviour {
public:
    float downDizzinessTm = 10;  // seconds
    FIELDS(downDizzinessTm)

    DownDizzinessVoltrassa() : EnemyBehaviour(DownDizziness) {}

protected:
    void onEnter() override {
        Boss& boss = as<Boss>();
        // Both checks stay off for the whole daze, and onExit turns them on again however it ends.
        boss.isCanCheckQteHp = boss.isCanCheckAngerHp = false;
        endDizzinessTm = Time::game() + downDizzinessTm;
        show(enemy->dizzinessEffect, true);
    }
    void onFrame() override {
        if (Time::game() > endDizzinessTm) enemy->ChangeState(DownDizzinessOver);
    }
    void onExit() override {
        Boss& boss = as<Boss>();
        boss.isCanCheckQteHp = boss.isCanCheckAngerHp = boss.isCanCheckWeakTm = true;
        show(enemy->dizzinessEffect, false);
    }

private:
    double endDizzinessTm = 0;  // game time
};
STATE_BEHAVIOUR(DownDizzinessVoltrassa, StateBehaviour)

class DownDizzinessOverVoltrassa : public EnemyBehaviour {
public:
    DownDizzinessOverVoltrassa() : EnemyBehaviour(DownDizzinessOver) {}

protected:
    void onFrame() override {
        if (isClipOver()) enemy->ChangeState(Back);
    }
};
STATE_BEHAVIOUR(DownDizzinessOverVoltrassa, StateBehaviour)

// ---------------------------------------------------------------- answers to blows

class DefenseVoltrassa : public DefenseNormalBoss {
protected:
    void AfterDefense() override {
        // A take-off that is due goes before striking back. One without health is left to the base
        // class, which sends it to Dead.
        if (enemy->curHp > 0 && as<TakeOff>().isCanSetFly)
            enemy->ChangeState(Jump);
        else
            DefenseNormalBoss::AfterDefense();
    }
};
STATE_BEHAVIOUR(DefenseVoltrassa, DefenseNormalBoss)

// It may strike as soon as it is up.
class WakeUpVoltrassa : public WakeUpNormalEnemy {
public:
    float setAttackOrSkillRate = 0.5f, setAttackRate = 0.5f;  // as those of DefenseNormalBoss
    FIELDS(setAttackOrSkillRate, setAttackRate)

protected:
    void AfterWakeUp() override {
        // One that is afraid or fleeing doesn't strike, but goes on like any other.
        bool mayStrike = enemy->curHp > 0 && !enemy->isEscape && !enemy->isFear;
        if (!mayStrike || !strikesBack(setAttackOrSkillRate, setAttackRate)) dieOrGoOn();
    }
};
STATE_BEHAVIOUR(WakeUpVoltrassa, WakeUpNormalEnemy)

// ---------------------------------------------------------------- the one that hovers

class ComeNethrax : public ComeNormalEnemy {
protected:
    void StateEnter() override {
        ComeNormalEnemy::StateEnter();
        Object& body = enemy->object();
        // This comes after the base step, so that its own height and track hold. Only z is kept
        // from where it was.
        body.setPosition({enemy->trackX, as<Nethrax>().normalHeight, body.position().z});
        enemy->isGravity = false;
    }
    void AfterCome() override {
        // It was put at its height on entry, so isReachH holds without a pass through Down.
        enemy->isBorned = as<Nethrax>().isReachH = true;
        enemy->ChangeState(Fly);
    }
};
STATE_BEHAVIOUR(ComeNethrax, ComeNormalEnemy)

// It never walks.
class MoveNethrax : public EnemyBehaviour {
public:
    MoveNethrax() : EnemyBehaviour(Move) {}

protected:
    // Other states may still lead to Move, such as a fall whose next is left at its default. This
    // passes it on in the first frame.
    void onFrame() override { enemy->HaveToChange(); }
};
STATE_BEHAVIOUR(MoveNethrax, StateBehaviour)

class BackNethrax : public BackNormalEnemy {
public:
    BackNethrax() : BackNormalEnemy(Back, Fly) { leastPassed = 0; }
};
STATE_BEHAVIOUR(BackNethrax, BackNormalEnemy)

// Back to its height, from above or below.
class DownNethrax : public EnemyBehaviour {
public:
    DownNethrax() : EnemyBehaviour(Down) {}

protected:
    void onEnter() override {
        enemy->isGravity = false;
        // This stays false until the height is reached.
        as<Nethrax>().isReachH = false;
    }
    void onFrame() override {
        constexpr float near = 0.2f;
        auto& eye = as<Nethrax>();
        float way = eye.normalHeight - eye.object().position().y;
        // With a normalHeight of 4 it sinks from 6, and at 4.1 it is close enough and set to
        // exactly 4. Without this margin it could overshoot and swing about its height without
        // end.
        if (std::abs(way) > near) return eye.DomoveY(way > 0 ? eye.downSpeed : -eye.downSpeed);
        Tool::SetPositionY(eye.object(), eye.normalHeight);
        eye.isReachH = true;
        eye.ChangeState(Fly);
    }
};
STATE_BEHAVIOUR(DownNethrax, StateBehaviour)
