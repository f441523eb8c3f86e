#pragma once
#include "framework/Game.h"

// One of the two places of a level where a boss's tentacle may rise.
class TentacleSpawnPos : public Component {
public:
    int index = 0;  // 0 or 1
    FIELDS(index)

    void wake() override;
};
