#pragma once
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

using glm::mat4;
using glm::quat;
using glm::vec2;
using glm::vec3;
using glm::vec4;

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    friend bool operator==(const Color&, const Color&) = default;
    friend Color operator*(const Color& a, const Color& b) {
        return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
    }
};
Color lerp(const Color& from, const Color& to, float share);

// Angles in degrees, turned about z, then x, then y.
quat fromAngles(const vec3& degrees);
// Each angle between 0 and 360; exactly 0, 0, 0 for the rotation that looks toward +z.
vec3 toAngles(const quat& rotation);
// Looks along `forward` with y up. Exact toward +z and −z; a zero vector gives `otherwise`.
quat lookRotation(const vec3& forward, const quat& otherwise = quat(1, 0, 0, 0));
// The angle between two vectors, in degrees; 0 when one of them has no length.
float angleBetween(const vec3& a, const vec3& b);
// A critically damped step toward `target`; `velocity` belongs to the caller and is kept between steps.
vec3 smoothDamp(const vec3& from, const vec3& target, vec3& velocity, float smoothTime, float step);
// Between `from` and `to` on the smooth curve that also goes through their neighbours.
vec3 alongCurve(const vec3& before, const vec3& from, const vec3& to, const vec3& after, float share);
// The share is held between 0 and 1.
float lerp(float from, float to, float share);
vec3 lerp(const vec3& from, const vec3& to, float share);

}  // namespace engine
