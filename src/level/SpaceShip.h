#pragma once
#include "combat/RoleBase.h"

// The ship that the hero guards in some levels. None has one yet.
class SpaceShip : public RoleBase {
public:
    void SetWin() {}
};
