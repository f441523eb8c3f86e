#pragma once
#include "framework/Game.h"

namespace engine {
struct Contact;
}

// Something that bursts out of an enemy, hangs in the air for a moment and flies to the hero. It comes from
// the pool.
class Drop : public Component {
public:
    // --- the burst: how far along the level, and how high
    float ExplodeRadiusMin = 0.5f, ExplodeRadiusMax = 2;
    float ExplodeHighMin = 0.5f, ExplodeHighMax = 1.5f;
    float WaitForMoveTm = 0.8f;  // seconds from the burst until it may fly or be taken
    float AttractRadius = 1;     // it flies when the hero is as near as this
    float flySpeed = 40;         // units a second
    Ref<Object> trail;           // shown from the burst on
    FIELDS(ExplodeRadiusMin, ExplodeRadiusMax, ExplodeHighMin, ExplodeHighMax, WaitForMoveTm, AttractRadius,
           flySpeed)
    OPTIONAL_FIELDS(trail)

    // Whoever spawned it calls this once.
    void Explode();
    // It may fly at once, unless it still hangs.
    void SetCoinMove() { IsCanCoinMove = !stayForMove; }
    CALLABLE(SetCoinMove)

    void enable() override;
    void frame() override;

protected:
    // The hero takes it. False when he can't now: it stays.
    virtual bool collect() = 0;
    virtual bool comesFromAfar() const { return false; }  // wherever the hero is
    void take();

    float takeDistance = 0.5f;  // from the hero, along the level
    bool isLasting = false;     // it waits for him for ever

private:
    bool isExpired() const;

    bool stayForMove = false;    // it hangs
    bool IsCanCoinMove = false;  // it may fly
    float tempWaitTm = 0;        // seconds since the burst
    double creatTm = 0;          // game time at which it stopped hanging
};
