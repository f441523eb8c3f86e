#pragma once
#include "combat/TeamRole.h"
#include "engine/physics/Collider.h"

// Volumes, and objects to switch on, that change the rules at a point of a level's road.

// The end of the road.
class RoadEndGoal : public Component {
public:
    void contactEnter(const Contact& contact) override;
};

// From the fight to the ride, or back. It works once.
class ChangeGameMode : public Component {
public:
    void contactEnter(const Contact& contact) override;
};

// How the hero moves from here on.
class MoveModeChange : public Component {
public:
    PlayerMoveMode moveMode = PlayerMoveMode::RunMode;
    FIELDS(moveMode)

    void contactEnter(const Contact& contact) override;

private:
    bool isOn = false;  // it worked already
};

// The hero goes to a place by himself.
class PlotMove : public Component {
public:
    PlotMoveType moveType = PlotMoveType::PlotRun;
    Ref<Object> goalTF;
    FIELDS(moveType, goalTF)

    void contactEnter(const Contact& contact) override;

private:
    bool isOn = false;  // it worked already
};

// Throws back enemies that a blow drives against it.
class BoundTrg : public Component {
public:
    void contactEnter(const Contact& contact) override;
};

// Strikes enemies.
class BackAttackTrg : public Component {
public:
    vec3 vec{0};  // the push
    float damage = 0;
    FIELDS(vec, damage)

    void contactEnter(const Contact& contact) override;
};

// Freezes all enemies, or releases them, when it is shown.
class SetStopAnimator : public Component {
public:
    bool isStop = true;
    FIELDS(isStop)

    void enable() override;
};

// Hides all enemies when it is shown.
class SetEnemysVisible : public Component {
public:
    float delay = 1;  // seconds until they are seen again
    FIELDS(delay)

    void enable() override;
};
