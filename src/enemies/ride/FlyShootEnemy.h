#pragma once
#include "enemies/ride/RideEnemy.h"

// A flyer. It hovers at its place in the view, dips to attack, and climbs back. A squad does so together.
class FlyShootEnemy : public RideEnemy {
public:
    static constexpr float stayBelow = 3;  // seconds from the end of a dip to the climb

    float stayTargetTime = 3;  // seconds that it hovers at its height
    float liftTime = 0;        // seconds that a dip takes, and a climb
    float life = 10;           // seconds that it keeps pace, from its arrival on
    FIELDS(stayTargetTime, liftTime, life)

    // --- of its present life
    bool isReachTarget = false;   // it has arrived
    float targetY = 0;            // how high above the camera it did
    float curStayTargetTime = 0;  // seconds until it may dip or climb. In a squad the FlyManager tells it
    bool isCanMove = false;       // it may
    float curLife = 0;            // seconds of `life` that are left
    bool isTeam = false;          // it is one of a squad

    // --- also for clips
    void SetMove(bool isMove) { isCanMove = isMove; }
    void SetStayTime(float seconds);  // it hovers so long, then it may dip or climb
    CALLABLE(SetMove, SetStayTime)

    void SpawnInit(const EnemyClass& enemyClass) override;
    void InitData() override;
    void SubOnDisable() override;

protected:
    void act() override;
};
