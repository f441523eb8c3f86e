#pragma once
#include "enemy_states/EnemyBehaviour.h"
#include "engine/content/Template.h"

// How an enemy comes into the fight. It is born, and can be hit, once it stands on its lane.

// An entrance clip. That of a boss has a camera of its own, and may stand still while the boss's name shows.
class EntranceClip : public EnemyBehaviour {
public:
    bool isHaveInterput = false;   // the name shows,
    float animatorInterputTm = 0;  // from this time of the clip on,
    float interputTm = 0;          // while the clip stands for so many seconds;
    float hideTm = 0;              // it goes after so many
    FIELDS(isHaveInterput, animatorInterputTm, interputTm, hideTm)

protected:
    EntranceClip() : EnemyBehaviour(Come) {}
    void onFrame() override = 0;
    void onExit() override;
    void pauseForName();
    void leaveEntranceCamera();

    bool isInterput = false;  // the name has shown
};

class ComeNormalEnemy : public EntranceClip {
public:
    bool isFaceScreen = false;  // else it faces its target
    bool isShowCG = false;      // a cutscene begins,
    float delayCG = 0;          // so many seconds later,
    int showCGChapterI = 0;     // for players who have passed just so many levels
    FIELDS(isFaceScreen, isShowCG, delayCG, showCGChapterI)

protected:
    virtual void StateEnter();
    virtual void AfterCome();

    // A boss that changes its pattern may come in anew.
    bool acts() const override { return EntranceClip::acts() || enemy->curStateType == HpChange; }
    void onEnter() override;
    void onFrame() override;

private:
    void findLane();
    static Routine showCutscene(Enemy& boss, float delay);
};

// Waits in a pose until the hero is near.
class ComeIdleNormalEnemy : public EnemyBehaviour {
public:
    ComeIdleNormalEnemy() : EnemyBehaviour(ComeIdle) {}

protected:
    virtual void AfterIdle() { enemy->ChangeState(MoveToTrack); }
    void onEnter() override;
    void onFrame() override;

private:
    bool isAwake = false;
};

// Runs onto its lane. It takes the time that the way needs: who is slowed down may stop short of it.
class MoveToTrackNormalEnemy : public EnemyBehaviour {
public:
    MoveToTrackNormalEnemy() : EnemyBehaviour(MoveToTrack) {}

protected:
    virtual void StateEnter() {}
    virtual void AfterMove();
    void onEnter() override;
    void onFrame() override;

private:
    float totalTm = 0, costTm = 0;  // seconds it takes, and those that have gone by
};
