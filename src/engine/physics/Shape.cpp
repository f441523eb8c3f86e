/*
 * Builds boxes and capsules and answers where they are, where a ray meets them and whether they
 * overlap. Box questions project onto the box's axes and compare with its half lengths; capsule
 * questions measure the distance to the middle line and compare it with the radius. A pair with a
 * capsule in it goes through pushOut, two boxes through a test of separating directions.
 */
#include "engine/physics/Shape.h"

namespace engine {

// Each column of the matrix holds a direction times a scale: the scale goes into half, the
// direction into axes. A size of 2 under a scale of 3 gives a half length of 3. A column of length
// 0 keeps its default axis, since dividing by 0 would spoil it.
Shape Shape::box(const mat4& place, const vec3& center, const vec3& size) {
    Shape box;
    box.center = vec3(place * vec4(center, 1));
    for (int i = 0; i < 3; ++i) {
        vec3 axis(place[i]);
        float length = glm::length(axis);
        box.half[i] = std::abs(size[i]) * length / 2;
        if (length > 0) box.axes[i] = axis / length;
    }
    return box;
}

Shape Shape::capsule(const vec3& from, const vec3& to, float radius) {
    Shape capsule;
    capsule.kind = Kind::Capsule;
    capsule.center = (from + to) * 0.5f;
    capsule.from = from;
    capsule.to = to;
    capsule.radius = radius;
    return capsule;
}

vec3 Shape::lowest() const {
    if (kind == Kind::Capsule) return glm::min(from, to) - radius;
    return center - glm::abs(axes[0]) * half.x - glm::abs(axes[1]) * half.y - glm::abs(axes[2]) * half.z;
}

// Both kinds are symmetric around their center, so one corner mirrors the other: center 5 and
// lowest 3 give 7.
vec3 Shape::highest() const {
    return center * 2.f - lowest();
}

static vec3 nearestOnLine(const vec3& from, const vec3& to, const vec3& point) {
    vec3 line = to - from;
    float length2 = glm::dot(line, line);
    // Clamping keeps the point between the ends. A ball has both ends in one place, so length2 is
    // 0 and the division must be left out.
    float share = length2 > 0 ? glm::clamp(glm::dot(point - from, line) / length2, 0.f, 1.f) : 0;
    return from + line * share;
}

// A point inside comes back unchanged. In a capsule the division by distance is reached only when
// distance exceeds the radius, so it isn't 0.
vec3 Shape::nearestPoint(const vec3& point) const {
    if (kind == Kind::Box) {
        vec3 nearest = center;
        for (int i = 0; i < 3; ++i)
            nearest += axes[i] * glm::clamp(glm::dot(point - center, axes[i]), -half[i], half[i]);
        return nearest;
    }
    vec3 middle = nearestOnLine(from, to, point);
    vec3 away = point - middle;
    float distance = glm::length(away);
    return distance <= radius ? point : middle + away * (radius / distance);
}

bool Shape::contains(const vec3& point) const {
    if (kind == Kind::Capsule) return glm::distance(point, nearestOnLine(from, to, point)) <= radius;
    for (int i = 0; i < 3; ++i)
        if (std::abs(glm::dot(point - center, axes[i])) > half[i]) return false;
    return true;
}

float Shape::enteredBy(const vec3& start, const vec3& direction, vec3& normal) const {
    if (kind == Kind::Box) {
        // The ray is in the box while it is between all three pairs of faces: from the latest
        // entry to the earliest exit. As enter begins at 0 and side at -1, a start inside the box
        // counts as a miss, whereas a capsule answers 0 there.
        float enter = 0, leave = INFINITY;
        int side = -1;
        for (int i = 0; i < 3; ++i) {
            float place = glm::dot(start - center, axes[i]), speed = glm::dot(direction, axes[i]);
            // Parallel to this pair of faces: outside them the ray can't hit, between them they
            // set no limit.
            if (std::abs(speed) < 1e-9f) {
                if (std::abs(place) > half[i]) return -1;
                continue;
            }
            // With half 1, place 3 and speed -1, a is 4 and b is 2: in at 2, out at 4. The sign of
            // speed decides which is smaller, hence min and max.
            float a = (-half[i] - place) / speed, b = (half[i] - place) / speed;
            if (std::min(a, b) > enter) {
                enter = std::min(a, b);
                side = i;
            }
            leave = std::min(leave, std::max(a, b));
        }
        if (enter > leave || side < 0) return -1;
        normal = axes[side] * (glm::dot(direction, axes[side]) > 0 ? -1.f : 1.f);
        return enter;
    }
    // Walks along the ray by the distance that is surely free: few steps are enough for a round shape.
    constexpr int mostSteps = 32;
    constexpr float closeEnough = 1e-4f;
    float length = 0;
    // No point of the capsule is farther from the start than this, so a ray that got here has
    // missed.
    float reach = glm::distance(start, center) + glm::distance(from, to) + radius;
    for (int i = 0; i < mostSteps && length < reach; ++i) {
        vec3 point = start + direction * length;
        vec3 away = point - nearestOnLine(from, to, point);
        float free = glm::length(away) - radius;
        if (free < closeEnough) {
            normal = glm::normalize(away);
            return length;
        }
        length += free;
    }
    return -1;
}

// Where a capsule's middle line is nearest to a box, from 0 at its one end to 1 at the other. The distance to
// a box is convex along a line: it falls to that place and grows after it.
static float nearestShare(const Shape& capsule, const Shape& box) {
    vec3 start, line;  // in the box's own directions
    for (int i = 0; i < 3; ++i) {
        start[i] = glm::dot(capsule.from - box.center, box.axes[i]);
        line[i] = glm::dot(capsule.to - capsule.from, box.axes[i]);
    }
    // Has the sign of the distance's slope along the line: below 0 the box still comes nearer,
    // above 0 it recedes. Inside the box it is 0.
    auto growth = [&](float share) {
        vec3 point = start + line * share;
        return glm::dot(point - glm::clamp(point, -box.half, box.half), line);
    };
    if (growth(1) <= 0) return 1;
    if (growth(0) > 0) return 0;
    float low = 0, high = 1;
    // Each halving keeps the turning point between low and high; 14 of them leave 1/16384 of the
    // line.
    constexpr int halvings = 14;
    for (int i = 0; i < halvings; ++i) {
        float middle = (low + high) / 2;
        (growth(middle) > 0 ? high : low) = middle;
    }
    return (low + high) / 2;
}

static Push pushOutOfBox(const Shape& capsule, const Shape& box) {
    vec3 onLine = glm::mix(capsule.from, capsule.to, nearestShare(capsule, box));
    vec3 away = onLine - box.nearestPoint(onLine);
    float distance = glm::length(away);
    // With radius 0.5, a distance of 0.3 gives a depth of 0.2, and 0.8 gives -0.3, which means
    // apart.
    if (distance > 1e-6f) return {away / distance, capsule.radius - distance};
    // The line itself is in the box: out through the nearest side.
    Push best{{0, 1, 0}, INFINITY};
    for (int i = 0; i < 3; ++i)
        for (float sign : {-1.f, 1.f}) {
            vec3 side = box.axes[i] * sign;
            // The end that lies deepest must pass the face, and the radius after it. With half 1,
            // ends at 0.2 and 0.6 and radius 0.5 the depth is 1 - 0.2 + 0.5 = 1.3.
            float lowest =
                std::min(glm::dot(capsule.from - box.center, side), glm::dot(capsule.to - box.center, side));
            float depth = box.half[i] - lowest + capsule.radius;
            if (depth < best.depth) best = {side, depth};
        }
    return best;
}

static Push pushOutOfCapsule(const Shape& capsule, const Shape& other) {
    // Alternating between the two lines ends at their nearest points.
    vec3 a = capsule.center, b;
    for (int i = 0; i < 4; ++i) {
        b = nearestOnLine(other.from, other.to, a);
        a = nearestOnLine(capsule.from, capsule.to, b);
    }
    vec3 away = a - b;
    float distance = glm::length(away);
    // Lines that meet give no direction to divide out, so a fixed one stands in.
    return {distance > 1e-6f ? away / distance : vec3(0, 0, 1), capsule.radius + other.radius - distance};
}

// The first shape must be a capsule; its kind isn't checked here.
Push pushOut(const Shape& capsule, const Shape& solid) {
    return solid.kind == Shape::Kind::Box ? pushOutOfBox(capsule, solid) : pushOutOfCapsule(capsule, solid);
}

// Two boxes are apart exactly when they are apart seen along one of these fifteen directions.
static bool boxesOverlap(const Shape& a, const Shape& b) {
    vec3 between = b.center - a.center;
    // Compares the distance of the centers with the sum of both boxes' half extents. Both sides
    // grow with the direction's length, so it needn't be 1.
    auto apartAlong = [&](const vec3& direction) {
        float reach = 0;
        for (int i = 0; i < 3; ++i)
            reach += a.half[i] * std::abs(glm::dot(a.axes[i], direction)) +
                     b.half[i] * std::abs(glm::dot(b.axes[i], direction));
        return std::abs(glm::dot(between, direction)) > reach;
    };
    for (int i = 0; i < 3; ++i)
        if (apartAlong(a.axes[i]) || apartAlong(b.axes[i])) return false;
    for (const vec3& x : a.axes)
        for (const vec3& y : b.axes) {
            vec3 cross = glm::cross(x, y);
            // Parallel edges have a cross product near 0, where rounding alone could show a gap.
            // The face directions already cover that case.
            if (glm::dot(cross, cross) > 1e-6f && apartAlong(cross)) return false;
        }
    return true;
}

// Shapes that just touch overlap: depth 0 counts here, and boxesOverlap wants a real gap to call
// them apart.
bool overlap(const Shape& a, const Shape& b) {
    if (a.kind == Shape::Kind::Capsule) return pushOut(a, b).depth >= 0;
    if (b.kind == Shape::Kind::Capsule) return pushOut(b, a).depth >= 0;
    return boxesOverlap(a, b);
}

}  // namespace engine
