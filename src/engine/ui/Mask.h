#pragma once
#include "engine/core/Type.h"

namespace engine {

// Cuts off what lies below its object in the tree at the edges of the object's area, for fingers too.
class Mask : public Component {
public:
    float margin = 0;  // shows this much more on all sides, panel units
    FIELDS(margin)
};

}  // namespace engine
