#pragma once
#include <functional>
#include <span>

#include "engine/animation/Ease.h"
#include "engine/core/Action.h"
#include "engine/core/Object.h"

namespace engine {

enum class Loop {
    Restart,      // each lap starts over
    Yoyo,         // every other lap runs backward
    Incremental,  // each lap starts where the last one ended
};

// Axes that a movement may change. The others stay free, also for other tweens.
enum Axes { X = 1, Y = 2, Z = 4, AllAxes = 7 };

struct TweenState;

// A running movement, for those who set it up or stop it. Once it has ended, everything here does nothing.
//     Tweens::moveLocal(door, {0, 3, 0}, 0.5f).ease(Ease::OutBounce).onDone([this] { … });
class Tween {
public:
    Tween() = default;

    // --- how it runs; set right after it was made
    Tween& ease(Ease ease);  // left out: OutQuad
    Tween& delay(float seconds);
    Tween& loops(int count, Loop loop = Loop::Restart);  // below 0: for ever
    Tween& bySpeed();                                    // its seconds mean units a second instead
    Tween& realTime(bool real = true);                   // goes on in a pause and ignores slow motion
    Tween& onDone(Action<> action);                      // not called when it is stopped

    bool running() const;
    void stop();      // where it is
    void complete();  // jumps to the end of its last lap; onDone is called

private:
    friend class Tweens;
    explicit Tween(TweenState& state);
    TweenState* state_ = nullptr;  // states are kept and used again, never freed
    long serial_ = 0;
};

struct TweenPath {
    std::vector<vec3> points;  // the movement starts where its object stands and goes through all of them
    bool smooth = true;        // a Catmull-Rom curve; else straight lines
    bool closed = false;       // returns to the first point
    int axes = AllAxes;
};

struct TweenShake {
    vec3 strength{1};       // the farthest way from its place, for each axis
    int vibrato = 10;       // swings a second
    float randomness = 90;  // degrees that a swing's direction may stray
};

// Moves things over time. A movement starts from where its object is at its first frame after the delay, ends
// exactly on its target, goes on while its object is inactive, and ends quietly with it.
class Tweens {
public:
    static Tween move(Object& object, const vec3& to, float seconds, int axes = AllAxes);
    static Tween moveLocal(Object& object, const vec3& to, float seconds, int axes = AllAxes);
    static Tween scale(Object& object, const vec3& to, float seconds, int axes = AllAxes);
    // To angles in degrees, the shorter way round.
    static Tween rotate(Object& object, const vec3& degrees, float seconds);
    static Tween rotateLocal(Object& object, const vec3& degrees, float seconds);
    // Turns by all of these degrees: 720 are two turns.
    static Tween turnLocal(Object& object, const vec3& degrees, float seconds);
    static Tween along(Object& object, TweenPath path, float seconds);
    // Shakes the local position and puts it back.
    static Tween shake(Object& object, float seconds, TweenShake shake = {});
    // Anything else: `apply` gets each value in turn. The tween ends with `owner`.
    static Tween number(const Entity& owner, float from, float to, float seconds,
                        std::function<void(float)> apply);
    static Tween vector(const Entity& owner, const vec3& from, const vec3& to, float seconds,
                        std::function<void(const vec3&)> apply);
    static Tween color(const Entity& owner, const Color& from, const Color& to, float seconds,
                       std::function<void(const Color&)> apply);

    // All that move this object, or that were made with this owner.
    static void stop(const Entity& target);
    static void complete(const Entity& target);

    static void run();  // a step of the frame
};

}  // namespace engine
