#pragma once
#include "enemies/Enemy.h"

// An enemy of the ride. It takes up a place in the view, which drives on, keeps pace with it for a while, and
// is gone when the view has left it behind. It fights on whatever happens: no hit makes it flinch, and nobody
// holds it.
class RideEnemy : public Enemy {
public:
    static float rideSpeed();    // of the view, in units a second
    void keepPace();             // a frame's way: it stays where it is in the view
    bool isHeroToRight() const;  // at higher z
    void faceHero();

    void SpawnInit(const EnemyClass& enemyClass) override;
    StateType usualState() const override { return StateType::FindTarget; }
    void SubUpdate() override;

    // --- hits cost hit points, and do nothing else
    bool GetIsCanReceive(AttackParam& attackParam) override;
    void GetDefense(AttackParam& attackParam) override { isDefense = false; }
    bool GetIsCanShowHurt(AttackParam& attackParam) override;

    // --- what others impose on enemies doesn't reach it
    bool GetIsCanBeAdsorption() override { return false; }
    bool GetIsCanBeCorrect() override { return false; }
    void SetAwayWhenBite(bool isBite) override {}
    void SetEnemyFear() override {}

protected:
    virtual void act() {}  // its own part of a frame, while it lives
    virtual void goWhenLeftBehind();

private:
    void climbAlong();
};
