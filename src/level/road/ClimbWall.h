#pragma once
#include "combat/RoleBase.h"

// Carries the hero up a wall, or over its edge, as long as it is shown: as fast as the climb of the role
// above it, which wants to be known before.
class ClimbWall : public Component {
public:
    bool isUp = true;
    FIELDS(isUp)

    void wake() override;
    void enable() override;
    void physicsStep() override;

private:
    Ref<RoleBase> roleBase;  // whose speeds it takes
    vec3 moveSpeed{0};       // units a second
};
