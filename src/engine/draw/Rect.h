/*
 * Describes a rectangle by its lowest and highest corner; the edges belong to it, so holds() is
 * true for points right on them.
 */
#pragma once
#include "engine/core/Maths.h"

namespace engine {

// An upright rectangle, y up.
struct Rect {
    vec2 min{0}, max{0};
    vec2 size() const { return max - min; }
    vec2 centre() const { return (min + max) * 0.5f; }
    bool holds(vec2 point) const {
        return point.x >= min.x && point.y >= min.y && point.x <= max.x && point.y <= max.y;
    }
    static Rect around(vec2 centre, vec2 size) { return {centre - size * 0.5f, centre + size * 0.5f}; }
};

}  // namespace engine
