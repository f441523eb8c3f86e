#pragma once
#include "enemies/Enemy.h"

// The lane of an enemy where that one stands on the hero's.
inline float laneBeside(const Enemy& enemy, const RoleBase& role) {
    return role.object().position().x - enemy.behindLane;
}
