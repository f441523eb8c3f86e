/*
 * Holds helpers that keep no state of their own: delayed actions run as routines on a host, single
 * coordinates, distances, curves and text. The coordinate setters read the whole position, change
 * one axis (0, 1, 2 for x, y, z) and write it back, in the world or relative to the parent.
 */
#include "framework/Tool.h"

#include <glm/gtx/spline.hpp>

RoutineHandle Tool::SetCoroutine(Component& host, Action<> action, float delay, bool isIgnoreTimeScale) {
    return host.start(StartDelay(std::move(action), delay, isIgnoreTimeScale));
}

Routine Tool::StartDelay(Action<> action, float delay, bool isIgnoreTimeScale) {
    co_await (isIgnoreTimeScale ? realSeconds(delay) : gameSeconds(delay));
    action();
}

static void setWorld(Object& object, int axis, float value) {
    vec3 position = object.position();
    position[axis] = value;
    object.setPosition(position);
}

static void setLocal(Object& object, int axis, float value) {
    vec3 position = object.localPosition();
    position[axis] = value;
    object.setLocalPosition(position);
}

void Tool::SetPositionX(Object& object, float value) {
    setWorld(object, 0, value);
}
void Tool::SetPositionY(Object& object, float value) {
    setWorld(object, 1, value);
}
void Tool::SetPositionZ(Object& object, float value) {
    setWorld(object, 2, value);
}
void Tool::SetLocalPositionX(Object& object, float value) {
    setLocal(object, 0, value);
}
void Tool::SetLocalPositionY(Object& object, float value) {
    setLocal(object, 1, value);
}
void Tool::SetLocalPositionZ(Object& object, float value) {
    setLocal(object, 2, value);
}

float Tool::GetDistanceDisBody(const vec3& target, const vec3& own, float targetRadius, float ownRadius) {
    // Negative when the bodies overlap: centres 5 apart with radii 3 and 4 give -2.
    return glm::distance(target, own) - targetRadius - ownRadius;
}

int Tool::GetAddRandom(int num) {
    return num < 2 ? 1 : num + Random::range(0, 10);
}

vec3 Tool::GetPointOnCurve(const std::vector<vec3>& points, float t) {
    // Each piece needs four neighbouring points and runs between the middle two, so six points
    // make three pieces.
    int pieces = int(points.size()) - 3;
    float place = float(pieces) * std::clamp(t, 0.f, 1.f);
    // Six points and t = 0.5 give place 1.5: halfway through piece 1. At t = 1 place is 3, one
    // past the last piece, so piece is held at 2 and the fraction becomes 1, its end.
    int piece = std::min(int(place), pieces - 1);
    // With fewer than four points piece is negative, which as size_t is far out of range, so at
    // throws.
    auto point = [&](int i) { return points.at(size_t(piece + i)); };
    return glm::catmullRom(point(0), point(1), point(2), point(3), place - float(piece));
}

void Tool::SetCheckEfficiency(const Action<>& action, int count) {
    // A steady clock, as changes to the system time would falsify the result.
    auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < count; ++i)
        action();
    std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
    Log::info("效率检测{}", seconds.count());
}

std::array<vec3, 11> MyBezier::GetBezier(const Object& p0, const Object& p1, const Object& p2) {
    std::array<vec3, 11> points;
    vec3 from = p0.position(), bend = p1.position(), to = p2.position();
    for (size_t i = 0; i < points.size(); ++i) {
        float t = float(i) / float(points.size() - 1), u = 1 - t;
        // The three weights add up to 1. At i = 5, t is 0.5 and they are 0.25, 0.5 and 0.25, so
        // the arc leans toward bend without being led through it.
        points[i] = u * u * from + 2 * u * t * bend + t * t * to;
    }
    return points;
}

std::string_view GetSubString(std::string_view text, std::string_view separator) {
    size_t found = text.rfind(separator);
    // Skips one character, so the separator is to be a single one: "a/b/c" gives "c", "a/" gives
    // nothing. The view points into text and mustn't outlive it.
    return found == text.npos ? text : text.substr(found + 1);
}
