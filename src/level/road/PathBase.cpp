/*
 * Turns a list of placed objects into a tween that carries something through them at an even pace.
 */
#include "level/road/PathBase.h"

#include "engine/content/Checker.h"

COMPONENT(PathBase, Component)

static Checker::AtLeast places(1, &PathBase::pathPointTFs, "pathPointTFs");

void PathBase::firstFrame() {
    if (pathPointTFs.empty()) Log::error("{}: a path needs places", object().path());
}

std::vector<vec3> PathBase::getMovePoints() const {
    std::vector<vec3> points;
    // With startPointI 2 and five places this yields places 2, 3 and 4; an index past the end
    // yields none.
    for (size_t i = size_t(startPointI); i < pathPointTFs.size(); ++i)
        points.push_back(pathPointTFs[i]->position());
    return points;
}

Tween PathBase::SetPathMove(Object& moveTF, Action<> arrived) const {
    std::vector<vec3> points = getMovePoints();
    // Here arrived runs before the call returns, so a caller must have set up its state
    // beforehand.
    if (points.size() < 2 || speed <= 0) {
        if (!points.empty()) moveTF.setPosition(points.back());
        arrived();
        return {};
    }
    if (!isMoveToPath) moveTF.setPosition(points.front());
    // A lock of (1, 0, 0) leaves Y and Z to the tween.
    int axes = (lockPosition.x > 0 ? 0 : X) | (lockPosition.y > 0 ? 0 : Y) | (lockPosition.z > 0 ? 0 : Z);
    TweenPath path{std::move(points), pathType == PathType::curve, isClosePath, axes};
    Tween flight =
        Tweens::along(moveTF, std::move(path), speed).ease(Ease::Linear).onDone(std::move(arrived));
    if (timeValue == TimeValue::speed) flight.bySpeed();
    if (loopMode == LoopMode::loop) flight.loops(-1, Loop::Restart);
    if (loopMode == LoopMode::yoyo) flight.loops(-1, Loop::Yoyo);
    return flight;
}
