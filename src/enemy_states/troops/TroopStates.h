#pragma once
#include "enemy_states/EntranceStates.h"

// What several kinds of troops do.

// 1 toward higher z, −1 toward lower: the way from a wall that leads into the room.
float awayFromNearerDoor(const Enemy& enemy);

// Comes in on its target's lane, and can be hit at once.
class ComeBesideTarget : public ComeNormalEnemy {
protected:
    void StateEnter() override;
};

// Calls helpers, one after another.
class CallBehaviour : public EnemyBehaviour {
public:
    float animationStart = 0;  // time of its clip from which on they come
    float spawnCd = 0.2f;      // seconds between two of them
    FIELDS(animationStart, spawnCd)

protected:
    CallBehaviour() : EnemyBehaviour(Call) {}
    virtual int& canSpawnNum() = 0;  // how many it still calls
    virtual bool callOne() = 0;      // false when there is nobody to call
    virtual void AfterCall() = 0;
    void onEnter() override { curSpawnCd = 0; }
    void onFrame() override;
    // A helper as strong as its caller, at its place. None, with a line in the log, without a template.
    template <class Kind>
    Ref<Kind> release(const Template& helper) const {
        Ref<Enemy> called = releaseEnemy(helper);
        return called ? called->object().get<Kind>() : Ref<Kind>();
    }

private:
    Ref<Enemy> releaseEnemy(const Template& helper) const;

    float curSpawnCd = 0;  // seconds until the next one
};

// Swells, with a sign for all to get away, and bursts.
class BurstBehaviour : public EnemyBehaviour {
public:
    Template effectPrefab;  // that sign,
    vec3 effectPos{0};      // from its feet, as it looks
    FIELDS(effectPrefab, effectPos)

protected:
    BurstBehaviour() : EnemyBehaviour(Explosion) {}
    virtual void burst() = 0;
    void onEnter() override;
    void onFrame() override;
    void onExit() override;

private:
    Ref<Object> effect;
};

// On the way to a place along the level.
class RunBehaviour : public EnemyBehaviour {
protected:
    using EnemyBehaviour::EnemyBehaviour;
    void turnTo(float z);                     // not when it is near
    bool runsTo(float z, float near = 0.2f);  // a frame's run. False when it is there
    void walkOn(float speed);                 // along its facing, in units a second
};
