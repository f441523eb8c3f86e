/*
 * Drives three kinds of spiders through their states, with most of what the states share kept on
 * the SpiderMother object. The queen comes in, runs to the nest chosen for her and settles there,
 * then goes back and forth between Spawn, which decides how many to call, and Call, which throws
 * that many. A thrown spider flies in Come, walks in Move and changes to Explosion near its
 * target. Guards lay their patrol around the queen and drop back to Move whenever
 * GuardsSpider::queen() finds none.
 */
#include "enemies/troops/BlewSpider.h"
#include "enemies/troops/GuardsSpider.h"
#include "enemy_states/BackNormalEnemy.h"
#include "enemy_states/HurtStates.h"
#include "enemy_states/MoveNormalEnemy.h"
#include "enemy_states/ReactionStates.h"
#include "enemy_states/troops/TroopStates.h"
#include "level/road/GroundBoard.h"

// The spider queen, her guards, and the spiders that burst.

// ---------------------------------------------------------------- queen

class ComeSpiderMother : public ComeBesideTarget {
public:
    float spawnDistanceFormWall = 4;  // so near to a door she nests at once
    FIELDS(spawnDistanceFormWall)

protected:
    void StateEnter() override {
        ComeBesideTarget::StateEnter();
        // Chosen before the entrance plays, because AfterCome can settle her beside a door without
        // choosing again.
        as<SpiderMother>().chooseNest();
    }
    void AfterCome() override {
        SpiderMother& queen = as<SpiderMother>();
        float z = enemy->object().position().z;
        // Null doors are skipped, and either side of a door counts: with the door at z 10 and a
        // distance of 4, she settles at 13 but runs on from 15.
        for (const Ref<Object>& door : enemy->doorTFs)
            if (door && std::abs(door->position().z - z) <= spawnDistanceFormWall) return queen.settle();
        // FindTargetSpiderMother reads spawnBoard and spawnPosZ from its first frame on, so the
        // choice comes before the change of state.
        queen.chooseNest();
        enemy->ChangeState(FindTarget);
    }
};
STATE_BEHAVIOUR(ComeSpiderMother, ComeBesideTarget)

class FindTargetSpiderMother : public RunBehaviour {
public:
    FindTargetSpiderMother() : RunBehaviour(FindTarget) {}

protected:
    void onFrame() override {
        SpiderMother& queen = as<SpiderMother>();
        // The order matters: while SetFindSpring returns true, runsTo isn't called and she doesn't
        // run as well. She settles only in a frame where both return false.
        if (!enemy->SetFindSpring(queen.spawnBoard) && !runsTo(queen.spawnPosZ)) queen.settle();
    }
};
STATE_BEHAVIOUR(FindTargetSpiderMother, StateBehaviour)

// In her nest: she calls as soon as she may, unless the hero is down or bitten.
class SpawnSpiderMother : public EnemyBehaviour {
public:
    SpawnSpiderMother() : EnemyBehaviour(Spawn) {}

protected:
    void onEnter() override {
        // Call leaves canSpawnNum used up or partly used, so each return to the nest counts afresh
        // instead of waiting for checkTm.
        countBrood();
        faceAlongZ(-1);
    }
    void onFrame() override {
        SpiderMother& queen = as<SpiderMother>();
        if (!queen.isSpawn) return enemy->SetBack();  // a blow has driven her out
        if (enemy->isPlayerDead || enemy->isPlayerBite) return;
        if (Time::game() > checkTm) countBrood();
        if (queen.canSpawnNum <= 0 || !queen.isCanCall) return;
        // Cleared before the change of state, so that coming back from Call doesn't start another
        // call at once. The cooldown runs from the start of the call: begun at 20 s with a callCD
        // of 8, it gives a callTm of 28.
        queen.isCanCall = false;
        queen.callTm = Time::game() + queen.callCD;
        enemy->ChangeState(Call);
    }

private:
    void countBrood() {
        constexpr int atOnce = 3, most = 6;
        SpiderMother& queen = as<SpiderMother>();
        checkTm = Time::game() + 1;
        // With 4 spiders in the list she may call 2, with none 3, and with 6 or more 0. The cast
        // to int keeps the subtraction signed: an unsigned 6 - 7 would wrap to a huge number and
        // pass as 3.
        queen.canSpawnNum = std::clamp(most - int(queen.blewSpiders.size()), 0, atOnce);
    }

    double checkTm = 0;  // game time of the next count
};
STATE_BEHAVIOUR(SpawnSpiderMother, StateBehaviour)

class CallSpiderMother : public CallBehaviour {
public:
    Template blewSpider;
    float minY = 0, maxY = 0, minZ = 0, maxZ = 0;  // speed of the throw: upward, and to one side or the other
    FIELDS(blewSpider, minY, maxY, minZ, maxZ)

protected:
    void onEnter() override {
        CallBehaviour::onEnter();
        // Kept before she turns toward lower z, so that AfterCall can give it back.
        oriQua = enemy->object().rotation();
        faceAlongZ(-1);
    }
    // A reference to the queen's own counter: what CallBehaviour takes off here is what
    // SpawnSpiderMother finds afterwards.
    int& canSpawnNum() override { return as<SpiderMother>().canSpawnNum; }
    bool callOne() override {
        Ref<BlewSpider> spider = release<BlewSpider>(blewSpider);
        if (!spider) return false;
        // The side is drawn apart from the speed, so one range serves both: a speed of 3 becomes 3
        // or -3 along z.
        float side = Random::range(0, 2) == 0 ? 1 : -1;
        spider->SetHost(as<SpiderMother>());
        spider->AddForce({0, Random::range(minY, maxY), Random::range(minZ, maxZ) * side});
        as<SpiderMother>().AddToBlew(*spider);
        return true;
    }
    void AfterCall() override {
        enemy->Rotate(oriQua);
        enemy->ChangeState(Spawn);
    }

private:
    quat oriQua{1, 0, 0, 0};  // how she sat
};
STATE_BEHAVIOUR(CallSpiderMother, CallBehaviour)

// ---------------------------------------------------------------- guards

class MoveGuardsSpider : public MoveNormalEnemy {
    void StateEnter() override {
        // Runs at each entry into Move, so a guard that has lost its queen is handed to the next
        // one, and the same queen may get the same guard more than once. Without a queen it just
        // walks on as MoveNormalEnemy does.
        if (Ref<SpiderMother> queen = GuardsSpider::queen()) queen->AddToGuards(as<GuardsSpider>());
    }
};
STATE_BEHAVIOUR(MoveGuardsSpider, MoveNormalEnemy)

class FindTargetGuardsSpider : public RunBehaviour {
public:
    FindTargetGuardsSpider() : RunBehaviour(FindTarget) {}

protected:
    void onFrame() override {
        GuardsSpider& guard = as<GuardsSpider>();
        // Asked in every frame, and before GetTargetPos, because the queen can be gone while the
        // guard is still running.
        if (!GuardsSpider::queen()) return enemy->ChangeState(Move);
        if (runsTo(guard.GetTargetPos(guard.minPatrolR).z)) return;
        // ProvocativeGuardsSpider reads this to find its way back after a taunt. It stays set when
        // the queen is lost, which does no more than lead through Patrol, whose next active frame
        // changes to Move.
        guard.isPatrol = true;
        enemy->ChangeState(Patrol);
    }
};
STATE_BEHAVIOUR(FindTargetGuardsSpider, StateBehaviour)

// To and fro between the ends of its stretch, which moves with the queen.
class PatrolGuardsSpider : public RunBehaviour {
public:
    PatrolGuardsSpider() : RunBehaviour(Patrol) {}

protected:
    void onFrame() override {
        bool isWaiting = enemy->isPlayerDead || enemy->isPlayerBite;
        setForward(isWaiting ? 0 : 1);
        if (isWaiting) return;
        GuardsSpider& guard = as<GuardsSpider>();
        if (!GuardsSpider::queen()) return enemy->ChangeState(Move);

        constexpr float near = 0.2f;
        float z = enemy->object().position().z;
        // Either end may have the lower z, hence the sorting. The braces matter: minmax of a list
        // returns copies, while its form with two arguments returns references, which could
        // outlive the temporaries they point to.
        auto [low, high] =
            std::minmax({guard.GetTargetPos(guard.minPatrolR).z, guard.GetTargetPos(guard.maxPatrolR).z});
        // Between the ends it keeps its facing. With ends at 10 and 16 it turns up at 10.2 and
        // down at 15.8; if the queen has moved and left it at 20, it heads down until it is back
        // inside.
        if (z <= low + near) faceAlongZ(1);
        if (z >= high - near) faceAlongZ(-1);
        walkOn(enemy->walkSpeed);
        if (distance() < enemy->minSearchTargetDistance) enemy->CheckProvocative();
    }
};
STATE_BEHAVIOUR(PatrolGuardsSpider, StateBehaviour)

class ProvocativeGuardsSpider : public ProvocativeNormalEnemy {
    void AfterTaunt() override { enemy->ChangeState(as<GuardsSpider>().isPatrol ? Patrol : Move); }
};
STATE_BEHAVIOUR(ProvocativeGuardsSpider, ProvocativeNormalEnemy)

// ---------------------------------------------------------------- those that burst

// Its entrance is its flight.
class ComeBlewSpider : public EnemyBehaviour {
public:
    ComeBlewSpider() : EnemyBehaviour(Come) {}

protected:
    void onFrame() override {
        enemy->DoForceMove();
        // Touching ground isn't enough: a spider just thrown may still count as grounded while it
        // rises, and would end its flight in the first frame.
        if (enemy->isGround && enemy->curSpeedY <= 0) enemy->ChangeState(Move);
    }
};
STATE_BEHAVIOUR(ComeBlewSpider, StateBehaviour)

class MoveBlewSpider : public EnemyBehaviour {
public:
    MoveBlewSpider() : EnemyBehaviour(Move) {}

protected:
    void onEnter() override {
        enemy->isBorned = true;
        enemy->LookTarget();
    }
    void onFrame() override {
        bool isWaiting = enemy->isPlayerDead || enemy->isPlayerBite;
        setForward(isWaiting ? 0 : 1);
        if (isWaiting) return;
        if (enemy->isCollideWall) turnFromWall();
        enemy->SetRotationToTarget();
        enemy->moveSpeed = enemy->walkSpeed;
        enemy->DoMove(enemy->moveSpeed);
        // Being near isn't enough, as the target may stand on another board within the radius.
        // Then it looks for a spring to that board instead of bursting.
        if (distance() < as<BlewSpider>().explosionRadius && isOnTargetsBoard())
            enemy->ChangeState(Explosion);
        else if (enemy->target)
            enemy->SetFindSpring(enemy->target->curGroundBoard);
    }
};
STATE_BEHAVIOUR(MoveBlewSpider, StateBehaviour)

class ExplosionBlewSpider : public BurstBehaviour {
    // BurstBehaviour calls this in each frame from its moment of bursting on, so ExplosionHurt is
    // reached again for as long as the state lasts.
    void burst() override { as<BlewSpider>().ExplosionHurt(); }
};
STATE_BEHAVIOUR(ExplosionBlewSpider, BurstBehaviour)

class BackBlewSpider : public BackNormalEnemy {
public:
    BackBlewSpider() { leastPassed = 0; }
};
STATE_BEHAVIOUR(BackBlewSpider, BackNormalEnemy)

class HurtBlewSpider : public HurtNormalEnemy {
    void AfterHurt() override {
        // In the air it changes nothing, so the hurt state goes on. On the ground a curHp of 0 or
        // less leads to Dead, and 1 is enough to walk on.
        if (enemy->isGround) enemy->ChangeState(enemy->curHp <= 0 ? Dead : Move);
    }
};
STATE_BEHAVIOUR(HurtBlewSpider, HurtNormalEnemy)
