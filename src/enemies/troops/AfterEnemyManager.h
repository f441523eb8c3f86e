#pragma once
#include "framework/Game.h"

class AfterEnemy;

// Leads the burrowers of a level until they have struck together, once. It gives each a place on one side of
// the hero or the other.
class AfterEnemyManager : public Component {
public:
    static Ref<AfterEnemyManager> mInstance;
    static AfterEnemyManager& Instance();  // made at first use

    bool Register(AfterEnemy& enemy);  // false when the squad is over
    void UnRegister(AfterEnemy& enemy);

    // How many to wait for. Left out: the squad is complete when nobody has come for half a second.
    void SetEnemyCount(int count);
    void Dead() { --enemyCount; }

    // The places for so many, by z: the larger half behind the hero, all of them inside the room.
    std::vector<vec3> GetTargetPoints(int count) const;

    void frame() override;

private:
    bool isComplete() const;
    void plan();
    void CheckToSkill();

    std::vector<Ref<AfterEnemy>> afterEnemys;
    int enemyCount = 0;       // 0: not known
    double bornTm = 0;        // game time from which on nobody more is expected
    bool isCanThink = false;  // the squad was complete
    bool isFormation = true;  // it hasn't struck yet
    bool hasJoined = false;   // somebody has no place yet
    float thinkCD = 0.1f;     // seconds until it thinks again
    vec3 lastPlayerPos{0};    // where the hero was at the last plan
};
