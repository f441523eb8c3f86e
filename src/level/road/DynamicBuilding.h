#pragma once
#include "engine/animation/Animator.h"
#include "framework/Game.h"

class Player;
namespace engine {
struct Contact;
}

// A building beside the road that breaks: under a finisher, or for a boss.
class DynamicBuilding : public Component {
public:
    bool isForBoss = false;
    Ref<Animator> animator;  // plays "Normal", "Destory0" and "Destory1"
    float showTm = 0.5f;     // time of the clip at which
    Ref<Object> effect;      // this is shown
    FIELDS(isForBoss, showTm)
    OPTIONAL_FIELDS(animator, effect)

    void DestoryBuilding();              // altogether
    void DestoryBuilding(float radius);  // if the hero is so near

    void wake() override;
    void frame() override;
    void contactEnter(const Contact& contact) override;

private:
    void join();

    int destoryI = -1;    // how it breaks; -1: it stands, and nobody knows it yet
    Ref<Player> breaker;  // the hero whose finisher breaks it
    float delayTime = 0;  // seconds since it woke
    bool isBroken = false;
};
