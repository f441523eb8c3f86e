#pragma once
#include "framework/Game.h"

// A platform that moves once, and may carry the hero.
class MovePlane : public Component {
public:
    Ref<Object> moveTf;                       // the platform
    vec3 GoalPositon{0};                      // where it goes, in its parent's space,
    float moveTm = 0, delayTm = 0;            // in so many seconds, after so many
    bool isSetPlayerMove = false;             // it carries the hero
    std::vector<Ref<Object>> movePlaneDoors;  // keep him on it; the second one opens at the goal
    FIELDS(moveTf, GoalPositon, moveTm, delayTm, isSetPlayerMove)
    OPTIONAL_FIELDS(movePlaneDoors)

    void SetMove();

private:
    void go();
    void arrive();
};

// Several platforms that one switch moves.
class SetPlaneMove : public Component {
public:
    std::vector<Ref<MovePlane>> movePlaneTfs;
    FIELDS(movePlaneTfs)

    void SetMove();
};
