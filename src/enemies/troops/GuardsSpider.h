#pragma once
#include "enemies/Enemy.h"

// A guard of the spider queen. It patrols before her until she sends it at the hero. Without her it fights as
// others do.
class GuardsSpider : public Enemy {
public:
    float minPatrolR = 5, maxPatrolR = 7;  // how far from her its stretch begins and ends
    FIELDS(minPatrolR, maxPatrolR)

    // --- of its present life
    bool isSetFindTarget = false;  // it has had its orders: to its post, or at the hero
    bool isPatrol = false;         // it is at its post

    void SetIgnoreAttack();                  // the hero is near her, or hits her
    vec3 GetTargetPos(float radius) const;   // so far from her, on the side with more room
    static Ref<class SpiderMother> queen();  // or none

    void InitData() override { isSetFindTarget = isPatrol = false; }
    void SubOnDisable() override;
    void SubUpdate() override;
    void SetProvokeWhenDead(bool isDead) override;
    void SetAwayWhenBite(bool isBite) override;

protected:
    void leaveState(StateType next) override;

private:
    void forgetOrders();
    bool isFree() const;
};
