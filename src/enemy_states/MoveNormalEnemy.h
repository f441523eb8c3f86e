#pragma once
#include "enemy_states/EnemyBehaviour.h"

// The walk between two actions. Far from its target an enemy runs toward it; near, it strolls to and fro,
// keeps its distance, and looks for a moment to strike. The heart of how a room of enemies surrounds the
// hero.
class MoveNormalEnemy : public EnemyBehaviour {
public:
    MoveNormalEnemy() : MoveNormalEnemy(Move, Back) {}

protected:
    // Walks like it: in another state, with another one to step back.
    MoveNormalEnemy(EnemyStateType served, EnemyStateType back) : EnemyBehaviour(served), back(back) {}

    // ---------------------------------------------------------------- numbers of a kind's walk

    const EnemyStateType back;
    float maxAnimatorSpeed = 2;        // "Forward" of its fastest pace
    float escapeAnimatorSpeed = 2;     // and of the run from a wall,
    float escapeTime = 1.5f;           // which takes so many seconds,
    float shortEscapeTime = 0.5f;      // or so many with another wall ahead
    float viewMargin = 2;              // so far outside the view, in units, it comes running twice as fast
    bool standsWhenHeroIsDown = true;  // or is bitten
    bool crossesBoards = true;         // else it ignores platforms

    // ---------------------------------------------------------------- steps that kinds replace

    virtual void begin();                         // unless another way must be ended first
    virtual void StateEnter() {}                  // last step of that
    virtual void leaveWall() { turnFromWall(); }  // at its touch: turns to where the run shall lead
    virtual void IgnoreAction();                  // runs from a wall, whatever its target does
    virtual void goToTargetsBoard();              // its target stands on another platform
    virtual void OutOfCameraAction();             // comes back into view
    virtual void setPace();                       // toward its target
    virtual bool moveAway();                      // from it. False: it does something else now
    // Picks another way to stroll once it is time. False: it does something else now.
    virtual bool choiceMoveMode();
    // One pick of three. Most go on as before. False: it does something else now.
    virtual bool goesNeitherWay() { return true; }
    // Chance to step back when too near. One that attacks without pause always does.
    virtual float retreatRate() const { return enemy->isIgnoreCd ? 1 : enemy->backRate; }
    virtual void tryToFight();

    bool acts() const override { return EnemyBehaviour::acts() || isGiant(); }
    void onEnter() final;
    void onFrame() override;
    void onExit() override;

    float ignoreTime = 0;   // seconds left of the run from a wall
    bool isIgnore = false;  // it is on that run

private:
    bool SetSelectMove();
    void setRetreat();
    bool SetMoveSpeed();
    Enemy::MoveMode toward() const { return enemy->DistanceToPlayer > 0 ? Left : Right; }
};
