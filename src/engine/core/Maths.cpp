/*
 * Helpers for colours, rotations and motion, without state of their own. Angles are in degrees
 * outside and in radians within. fromAngles and toAngles must keep to one order of turns, and
 * lookRotation builds on the first of them.
 */
#include "engine/core/Maths.h"

namespace engine {

Color lerp(const Color& from, const Color& to, float share) {
    return {lerp(from.r, to.r, share), lerp(from.g, to.g, share), lerp(from.b, to.b, share),
            lerp(from.a, to.a, share)};
}

quat fromAngles(const vec3& degrees) {
    // A quaternion holds the cosine and sine of half the angle, w first: 90 about y gives (0.707,
    // 0, 0.707, 0), which turns +z to +x.
    vec3 half = glm::radians(degrees) * 0.5f;
    quat x(std::cos(half.x), std::sin(half.x), 0, 0);
    quat y(std::cos(half.y), 0, std::sin(half.y), 0);
    quat z(std::cos(half.z), 0, 0, std::sin(half.z));
    // The rightmost factor turns first.
    return y * x * z;
}

vec3 toAngles(const quat& r) {
    if (r.x == 0 && r.y == 0 && r.z == 0) return vec3(0);
    vec3 forward = r * vec3(0, 0, 1);
    vec3 up = r * vec3(0, 1, 0);
    vec3 right = r * vec3(1, 0, 0);
    float x = std::asin(glm::clamp(-forward.y, -1.f, 1.f));
    float y, z;
    constexpr float nearlyVertical = 0.99999f;
    if (std::abs(forward.y) < nearlyVertical) {
        y = std::atan2(forward.x, forward.z);
        z = std::atan2(right.y, up.y);
    } else {
        // Looking straight up or down, the turns about y and z share one axis. All of it is given
        // to y, read from `right`, as `forward` no longer shows it.
        y = std::atan2(-right.z, right.x);
        z = 0;
    }
    vec3 degrees = glm::degrees(vec3(x, y, z));
    for (int i = 0; i < 3; ++i) {
        if (degrees[i] < 0) degrees[i] += 360;
        // A tiny negative angle plus 360 rounds to 360 itself in a float.
        if (degrees[i] >= 360) degrees[i] = 0;
    }
    return degrees;
}

quat lookRotation(const vec3& forward, const quat& otherwise) {
    float length = glm::length(forward);
    if (length < 1e-6f) return otherwise;
    vec3 f = forward / length;
    // Spares these two directions the rounding of sines and cosines.
    if (f.x == 0 && f.y == 0) return f.z > 0 ? quat(1, 0, 0, 0) : quat(0, 0, 1, 0);
    float yaw = std::atan2(f.x, f.z);
    float pitch = std::asin(glm::clamp(-f.y, -1.f, 1.f));
    return fromAngles(glm::degrees(vec3(pitch, yaw, 0)));
}

float angleBetween(const vec3& a, const vec3& b) {
    float lengths = glm::length(a) * glm::length(b);
    if (lengths < 1e-12f) return 0;
    // Rounding may carry the quotient just past 1, where acos gives NaN.
    return glm::degrees(std::acos(glm::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

vec3 smoothDamp(const vec3& from, const vec3& target, vec3& velocity, float smoothTime, float step) {
    if (step <= 0) return from;
    float omega = 2 / std::max(smoothTime, 0.0001f);
    float x = omega * step;
    // A rational approximation of e^-x that stays stable for long steps.
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    vec3 change = from - target;
    vec3 pull = (velocity + omega * change) * step;
    velocity = (velocity - omega * pull) * decay;
    vec3 result = target + (change + pull) * decay;
    if (glm::dot(target - from, result - target) > 0) {  // never past the target
        velocity = vec3(0);
        return target;
    }
    return result;
}

vec3 alongCurve(const vec3& before, const vec3& from, const vec3& to, const vec3& after, float share) {
    float t = share, t2 = t * t, t3 = t2 * t;  // Catmull and Rom's
    // Share 0 gives `from` and share 1 gives `to`; the share isn't clamped.
    return 0.5f * (2.f * from + (to - before) * t + (2.f * before - 5.f * from + 4.f * to - after) * t2 +
                   (3.f * from - before - 3.f * to + after) * t3);
}

float lerp(float from, float to, float share) {
    return from + (to - from) * glm::clamp(share, 0.f, 1.f);
}
vec3 lerp(const vec3& from, const vec3& to, float share) {
    return from + (to - from) * glm::clamp(share, 0.f, 1.f);
}

}  // namespace engine
