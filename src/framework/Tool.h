#pragma once
#include <array>
#include <string_view>

#include "framework/Game.h"

// Small operations that every part of the game uses.
class Tool {
public:
    // Runs the action after the delay, in seconds of game time or (isIgnoreTimeScale) of real time. A delay
    // of 0 waits one frame on game time and not at all on real time. The action never runs when the host's
    // object is deactivated before.
    static RoutineHandle SetCoroutine(Component& host, Action<> action, float delay,
                                      bool isIgnoreTimeScale = false);
    // The wait and the action, not started yet.
    static Routine StartDelay(Action<> action, float delay, bool isIgnoreTimeScale);

    // One coordinate of a place, keeping the other two.
    static void SetPositionX(Object& object, float value);
    static void SetPositionY(Object& object, float value);
    static void SetPositionZ(Object& object, float value);
    static void SetLocalPositionX(Object& object, float value);
    static void SetLocalPositionY(Object& object, float value);
    static void SetLocalPositionZ(Object& object, float value);

    // The way between two bodies of these radii.
    static float GetDistanceDisBody(const vec3& target, const vec3& own, float targetRadius,
                                    float ownRadius = 0);
    // 1 for numbers below 2; else up to 9 more.
    static int GetAddRandom(int num);
    // A point of the smooth curve through all but the first and the last of at least four points; t: 0 to 1.
    static vec3 GetPointOnCurve(const std::vector<vec3>& points, float t);
    // Logs how many seconds so many runs take.
    static void SetCheckEfficiency(const Action<>& action, int count = 100000);
};

// The arc that springs throw along: eleven points from the first to the last place, bent toward the middle
// one.
class MyBezier {
public:
    static std::array<vec3, 11> GetBezier(const Object& p0, const Object& p1, const Object& p2);
};

// The text behind the last separator; all of it when there is none.
std::string_view GetSubString(std::string_view text, std::string_view separator);

template <class T>
T& GetOrAddComponent(Object& object) {
    Ref<T> found = object.get<T>();
    return found ? *found : object.add<T>();
}
