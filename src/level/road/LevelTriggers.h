#pragma once
#include "battle_ui/GamePanelRecords.h"
#include "combat/TeamRole.h"
#include "engine/physics/Collider.h"
#include "framework/EnumUIType.h"

class Player;

// Volumes, and objects to switch on, that change the rules at a point of a level's road.

Ref<Player> heroIn(const Contact& contact);  // who has touched one; none if it isn't a hero

// Teaches something. It works once.
class TriggerTeach : public Component {
public:
    TriggerTeachEnum triggerTeachEnum = TriggerTeachEnum::Move;
    FIELDS(triggerTeachEnum)

    void contactEnter(const Contact& contact) override;
};

// The story goes on: the dialog for the middle of this level plays. That of the first level is for beginners,
// who see it as often as they come here. It works once.
class ChangePlayer : public Component {
public:
    void contactEnter(const Contact& contact) override;
};

// Opens a panel for the hero. It works once.
class PanelTrigger : public Component {
public:
    EnumUIType uiType = EnumUIType::None;
    std::string operation;  // called on the panel then: "PanelTry.Init(3)"; empty: none
    FIELDS(uiType, operation)

    void contactEnter(const Contact& contact) override;
};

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

// The hero goes to a place by himself, once. A wall he climbs as often as he comes to its foot: who is struck
// on his way up, or falls back later, would stay below for ever.
class PlotMove : public Component {
public:
    PlotMoveType moveType = PlotMoveType::PlotRun;
    Ref<Object> goalTF;
    FIELDS(moveType, goalTF)

    void contactEnter(const Contact& contact) override { send(contact); }
    void contactStay(const Contact& contact) override { send(contact); }

private:
    void send(const Contact& contact);

    bool isOn = false;  // somebody has set off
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
