#pragma once
#include "engine/core/Component.h"

namespace engine {

// Draws its object and all below it as if it stood nearer to the eye, at the same place of the picture:
// before what would hide it.
class Nearer : public Component {
public:
    float by = 0;  // world units
    FIELDS(by)

    void enable() override;
    void disable() override;
};

}  // namespace engine
