#pragma once
#include "engine/animation/Tween.h"
#include "framework/Game.h"

// A way through some places, along which things fly.
class PathBase : public Component {
public:
    enum class TimeValue { time = 0, speed = 1 };  // `speed` is the flight's seconds, or units a second
    enum class LoopMode {
        none = 0,
        loop = 1,
        pingPong = 2,
        random = 3,
        yoyo = 4
    };  // loop and yoyo never end
    enum class PathType { straight = 0, curve = 1 };

    std::vector<Ref<Object>> pathPointTFs;
    int startPointI = 0;        // the place at which it begins
    bool isClosePath = false;   // it ends where it began
    bool isMoveToPath = false;  // things fly to the first place, too; else they are put there
    vec3 lockPosition{0};       // 1 for each axis along which nothing moves
    PathType pathType = PathType::curve;
    TimeValue timeValue = TimeValue::speed;
    LoopMode loopMode = LoopMode::none;
    float speed = 0;
    FIELDS(pathPointTFs, startPointI, isClosePath, isMoveToPath, lockPosition, pathType, timeValue, loopMode,
           speed)

    void firstFrame() override;

    // Flies an object along it, and tells when it is there. With less than two places, or no speed, it is
    // there at once.
    Tween SetPathMove(Object& moveTF, Action<> arrived = {}) const;
    virtual std::vector<vec3> getMovePoints() const;
};
