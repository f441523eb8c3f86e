#pragma once
#include "enemies/Enemy.h"

// In a step of a skill: pulls the hero to the enemy if he is ahead and in reach.
class HeroPull : public Component {
public:
    float catchR = 5;  // along the level
    FIELDS(catchR)

    void wake() override { enemy = object().getUpward<Enemy>(true); }
    void enable() override;

protected:
    virtual bool mayPull() const { return true; }
    virtual Ref<Object> pullTo() const { return enemy->object(); }
    virtual void hasCaught() = 0;  // he is on his way

    Ref<Enemy> enemy;
};

// A boss strikes him then. It never pulls his partner, nor one who can't be interrupted.
class CatchPlayer : public HeroPull {
protected:
    bool mayPull() const override;
    Ref<Object> pullTo() const override;
    void hasCaught() override;
};

// The tongue of a stealthy dog, which bites him then.
class TongueAttack : public HeroPull {
protected:
    void hasCaught() override;
};
