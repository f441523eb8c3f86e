#pragma once
#include "engine/animation/Tween.h"
#include "engine/content/Template.h"
#include "framework/Game.h"

class Enemy;
namespace engine {
struct Contact;
}

// The way over which enemies jump from one platform to the next: an arc through three places.
class EnemySpringPath : public Component {
public:
    enum class TimeValue { time = 0, speed = 1 };  // `speed` is the flight's seconds, or units a second
    enum class LoopMode { none = 0, loop = 1, pingPong = 2, random = 3, yoyo = 4 };

    std::vector<Ref<Object>> pathPointTFs;  // start, bend and landing
    TimeValue timeValue = TimeValue::time;
    LoopMode loopMode = LoopMode::none;
    float speed = 0;
    FIELDS(pathPointTFs, timeValue, loopMode, speed)

    // Flies an object along it.
    Tween SetPathMove(Object& moveTF) const;
    vec3 landing() const { return pathPointTFs.back()->position(); }

    void wake() override;

private:
    std::vector<vec3> realPoints;
};

// The pad at its start. It launches the enemies that head for its path.
class EnemySpring : public Component {
public:
    Ref<EnemySpringPath> springPath;  // left out: the one above it
    Template colliderEffectObj;       // shown at each launch
    FIELDS(colliderEffectObj)
    OPTIONAL_FIELDS(springPath)

    void wake() override;
    void contactEnter(const Contact& contact) override;

private:
    void bounce();
    void launch(Enemy& enemy) const;
    static void land(Enemy& enemy);

    vec3 initScale{1};
};
