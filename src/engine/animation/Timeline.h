#pragma once
#include "engine/animation/AnimationClip.h"
#include "engine/animation/PosedParts.h"
#include "engine/core/Component.h"

namespace engine {

// A cutscene: whenever it is shown, it plays one clip on the objects below its own, from start to end. The
// clip moves and shows them, and its events call everything else.
class Timeline : public Component {
public:
    const AnimationClip* clip = nullptr;
    bool realTime = false;  // plays on in a pause
    FIELDS(clip, realTime)

    // Raised once for each play, when it has reached its end or was skipped. Not when it is switched off
    // before.
    Event<> finished;

    void play();  // from the start
    // Jumps to the end: the events on the way are called, and all objects are left as they are at the end.
    void skip();
    bool playing() const { return playing_; }
    CALLABLE(play, skip)

    void enable() override;
    void frame() override;
    void disable() override;

private:
    void goTo(double time);

    const AnimationClip* played_ = nullptr;  // the clip when the play began
    PosedParts parts_;
    std::vector<Placement> pose_;
    double time_ = 0;  // in plays of the clip
    bool playing_ = false;
    long play_ = 0;  // counts the plays
};

}  // namespace engine
