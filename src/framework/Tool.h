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

    // One coordinate of a place, keeping the other two.
    static void SetPositionX(Object& object, float value);
    static void SetPositionY(Object& object, float value);
    static void SetPositionZ(Object& object, float value);
    static void SetLocalPositionX(Object& object, float value);
    static void SetLocalPositionY(Object& object, float value);
    static void SetLocalPositionZ(Object& object, float value);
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
