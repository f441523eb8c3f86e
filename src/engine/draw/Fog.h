#pragma once
#include "engine/core/Maths.h"

namespace engine {

// Far things fade into one colour, evenly between two distances from the camera.
struct Fog {
    bool on = false;
    Color color{0.6f, 0.75f, 0.9f, 1};
    float start = 30, end = 120;

    // The one in force.
    static Fog& scene() {
        static Fog fog;
        return fog;
    }
};

}  // namespace engine
