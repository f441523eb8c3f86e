#pragma once
#include "engine/core/Type.h"

namespace engine {

// Holds for an object and all below it.
class Group : public Component {
public:
    float alpha = 1;        // opacity
    bool touchable = true;  // else fingers reach what lies below
    bool answers = true;    // else buttons and the like are dead, but still cover what lies below
    FIELDS(alpha, touchable, answers)

    // Whether buttons and the like of this object answer, as far as the groups around it say.
    static bool letsAnswer(const Object& object);
};

}  // namespace engine
