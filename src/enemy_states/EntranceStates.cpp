#include "enemy_states/EntranceStates.h"

#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "framework/Tool.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

// ---------------------------------------------------------------- what entrance clips share

STATE_BEHAVIOUR(EntranceClip, StateBehaviour)

void EntranceClip::pauseForName() {
    if (!isHaveInterput || isInterput || clip.time < animatorInterputTm) return;
    isInterput = true;
    if (UIManager::panelGame) UIManager::panelGame->BossName(enemy->enemyType, interputTm, hideTm);
    enemy->SetInterrupt(interputTm, true);
    if (enemy->comeCameraAnimator) enemy->comeCameraAnimator->setEnabled(false);
}

// The boss's name goes with it, and the player's controls come back: the first blow may follow at once.
void EntranceClip::leaveEntranceCamera() {
    show(enemy->comeCamera, false);
    if (UIManager::panelGame) UIManager::panelGame->EndBossName();
}

// It may be broken off: a boss that comes in anew with another pattern can be drawn away, or get weak.
void EntranceClip::onExit() {
    if (isBoss() && enemy->comeCamera && enemy->comeCamera->active()) leaveEntranceCamera();
}

// ---------------------------------------------------------------- the entrance of most

STATE_BEHAVIOUR(ComeNormalEnemy, EntranceClip)

void ComeNormalEnemy::onEnter() {
    speak(enemy->comeAC);
    StateEnter();
    if (isBoss())
        enemy->SetBossComeCamera();
    else
        findLane();
    isInterput = false;
    if (isShowCG && DataManager::Instance->savePassChapterI == showCGChapterI)
        enemy->start(showCutscene(*enemy, delayCG));
}

void ComeNormalEnemy::StateEnter() {
    if (isFaceScreen)
        enemy->Rotate(vec3(1, 0, 0));
    else
        enemy->LookTarget();
}

// Is it there already?
void ComeNormalEnemy::findLane() {
    enemy->isBorned = enemy->GetIsOnTrack();
    if (enemy->isBorned) {
        enemy->isOnTrack = true;
        enemy->moveMode = Stop;
    }
    setForward(enemy->isBorned ? 0 : 1);
}

// It waits while the hero is dead or dying: he is revived or lost as in any fight, or his partner comes down.
// Then he stands in it as he stood before.
Routine ComeNormalEnemy::showCutscene(Enemy& boss, float delay) {
    co_await gameSeconds(delay);
    co_await until([] {
        const Ref<Player> hero = Player::Instance;
        return !Time::paused() && hero && !hero->beDead() && hero->stateType != PlayerStateType::Relive &&
               hero->stateType != PlayerStateType::ComeIn && hero->isGround;
    });
    if (GameSceneManager::Instance && boss.curHp > 0) show(GameSceneManager::Instance->cinemaMgrInGame, true);
}

void ComeNormalEnemy::onFrame() {
    if (isBoss()) pauseForName();
    if (isClipOver()) {
        if (isBoss()) {
            findLane();
            leaveEntranceCamera();
        }
        if (enemy->isBorned) enemy->LookTarget();
        AfterCome();
    } else if (enemy->runsAway()) {
        AfterCome();  // it is in a hurry
    }
}

void ComeNormalEnemy::AfterCome() {
    if (enemy->isBorned)
        enemy->HaveToChange();
    else
        enemy->ChangeState(MoveToTrack);
}

// Comes in on its lane.
class ComeEqualX : public ComeNormalEnemy {
    void StateEnter() override {
        Tool::SetPositionX(enemy->object(), enemy->trackX);
        ComeNormalEnemy::StateEnter();
    }
};
STATE_BEHAVIOUR(ComeEqualX, ComeNormalEnemy)

// ---------------------------------------------------------------- out of the depth of the scene

// A boss that comes toward the camera. The biggest one breaks the buildings on its way.
class ComeFaceScreen : public EntranceClip {
public:
    float destoryBuilding = 0;  // time of the clip at which they break
    float showStoneTm = 0;      // and that at which
    Template stone;             // this falls,
    vec3 addPos{0};             // seen from the boss
    FIELDS(destoryBuilding, showStoneTm, stone, addPos)

protected:
    void onEnter() override {
        constexpr float depth = 5;  // behind its target
        enemy->trackX = enemy->target->object().position().x - depth;
        Tool::SetPositionX(enemy->object(), enemy->trackX);
        enemy->object().setRotation(lookRotation(vec3(1, 0, 0)));  // also one that never turns by itself
        isShowStone = isDestroyBuilding = false;
        if (isBoss()) enemy->SetBossComeCamera();
        speak(enemy->comeAC);
        isInterput = false;
        if (isGiant()) callFirstHero();
    }

    void onFrame() override {
        if (isGiant()) breakBuildings();
        pauseForName();
        if (!isClipOver()) return;
        enemy->isBorned = true;
        if (isBoss()) leaveEntranceCamera();
        enemy->ChangeState(Move);
    }

private:
    // In one level it meets the first hero, who is lent a companion there.
    void callFirstHero() {
        constexpr int levelOfTrial = 4;
        const DataManager& data = *DataManager::Instance;
        if (data.selectChapterI == levelOfTrial && !data.isTryUseKestrune &&
            LevelManger::Instance->CurIsUsePet && UIManager::panelGame)
            UIManager::panelGame->SetChangePlayer(true);
    }

    void breakBuildings() {
        if (!isDestroyBuilding && clip.time >= destoryBuilding) {
            isDestroyBuilding = true;
            LevelManger::Instance->DestoryBuilding();
        }
        if (!isShowStone && clip.time >= showStoneTm) {
            isShowStone = true;
            if (stone) stone.createAt(enemy->object().toWorld(addPos));
        }
    }

    bool isDestroyBuilding = false, isShowStone = false;  // done
};
STATE_BEHAVIOUR(ComeFaceScreen, EntranceClip)

// ---------------------------------------------------------------- waiting

STATE_BEHAVIOUR(ComeIdleNormalEnemy, StateBehaviour)

void ComeIdleNormalEnemy::onEnter() {
    isAwake = false;
    enemy->isBorned = enemy->isComeIdle = true;
}

void ComeIdleNormalEnemy::onFrame() {
    if (!LevelManger::Instance->isPlayerCome) return;
    if (distance() <= enemy->searchRadius) isAwake = true;
    if (!isAwake) return;
    enemy->isComeIdle = false;
    AfterIdle();
}

// ---------------------------------------------------------------- onto the lane

STATE_BEHAVIOUR(MoveToTrackNormalEnemy, StateBehaviour)

void MoveToTrackNormalEnemy::onEnter() {
    float way = enemy->trackX - enemy->object().position().x;
    enemy->isMoveToTrack = true;
    enemy->SetBlock(false);
    enemy->Rotate(vec3(way, 0, 0));
    enemy->moveSpeed = enemy->runSpeed;
    totalTm = std::abs(way) / enemy->runSpeed;
    costTm = 0;
    setForward(1);
    StateEnter();
}

void MoveToTrackNormalEnemy::onFrame() {
    if (costTm < totalTm && !isGiant()) {  // its steps lead along the level
        if (isBoss()) enemy->playMoveAudio();
        costTm += Time::gameStep();
        enemy->moveSpeed = enemy->runSpeed;
        enemy->DoMove(enemy->moveSpeed);
        return;
    }
    enemy->isMoveToTrack = false;
    enemy->LookTarget();
    enemy->isBorned = enemy->isOnTrack = true;
    if (!isBoss()) enemy->moveMode = Stop;
    setForward(0);
    AfterMove();
}

void MoveToTrackNormalEnemy::AfterMove() {
    if (std::exchange(enemy->isNeedProvoke, false))
        enemy->ChangeState(ComeProvoke);
    else
        enemy->HaveToChange();
}

// Runs into view, and taunts there.
class ComeProvokeNormalEnemy : public EnemyBehaviour {
public:
    ComeProvokeNormalEnemy() : EnemyBehaviour(ComeProvoke) {}

protected:
    void onEnter() override {
        Tool::SetPositionX(enemy->object(), enemy->trackX);
        enemy->LookTarget();
        enemy->isBorned = enemy->isOnTrack = true;
    }
    void onFrame() override {
        if (isInView(0)) return enemy->ChangeState(Provoke);
        enemy->moveSpeed = enemy->runSpeed;
        enemy->DoMove(enemy->moveSpeed);
    }
};
STATE_BEHAVIOUR(ComeProvokeNormalEnemy, StateBehaviour)
