#pragma once
#include "enemies/EnemySpring.h"

// A tile of the floor. Enemies find from tile to tile by its springs.
class GroundBoard : public Component {
public:
    int index = 0;                                         // its place along the level
    Ref<EnemySpringPath> springPathLeft, springPathRight;  // over its lower and its higher end in z
    OPTIONAL_FIELDS(springPathLeft, springPathRight)

    void firstFrame() override;
};
