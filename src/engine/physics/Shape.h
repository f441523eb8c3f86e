#pragma once
#include "engine/core/Maths.h"

namespace engine {

// Where a solid or a volume is: a box in any position, or a capsule (a ball when its ends meet).
struct Shape {
    enum class Kind { Box, Capsule } kind = Kind::Box;
    vec3 center{0};
    vec3 axes[3] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};  // a box's own directions, of length 1
    vec3 half{0.5f};                                   // a box's half lengths along them
    vec3 from{0}, to{0};                               // the ends of a capsule's middle line
    float radius = 0;

    static Shape box(const mat4& place, const vec3& center, const vec3& size);
    static Shape capsule(const vec3& from, const vec3& to, float radius);
    static Shape ball(const vec3& center, float radius) { return capsule(center, center, radius); }

    vec3 lowest() const;
    vec3 highest() const;
    bool contains(const vec3& point) const;
    vec3 nearestPoint(const vec3& point) const;  // on or in the shape

    // Where a ray from `from` along `direction` (length 1) enters, in units from its start; below 0 when it
    // misses. The surface's direction there goes to `normal`.
    float enteredBy(const vec3& from, const vec3& direction, vec3& normal) const;
};

// How far and in which direction a capsule must move to leave a shape; depth 0 or less: they don't touch.
struct Push {
    vec3 normal{0, 1, 0};
    float depth = 0;
};
Push pushOut(const Shape& capsule, const Shape& solid);

bool overlap(const Shape& a, const Shape& b);

}  // namespace engine
