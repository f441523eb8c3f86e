#pragma once
#include "engine/core/Type.h"

namespace engine {

// Lets its object, with all in it, spring up when it is switched on: a little too large, then settled. Only
// the look changes, not the object's scale.
class Appear : public Component {
public:
    float from = 0.85f;  // the size it starts with
    float seconds = 0.2f;
    FIELDS(from, seconds)

    void enable() override;
    float size() const;  // now

private:
    double startedAt_ = -1;  // real time
};

}  // namespace engine
