/*
 * Plays one clip over the objects below the component's own, with time counted as a share of the
 * clip from 0 to 1. Enabling starts a play; frames and skips both go through goTo, which calls the
 * events passed, then poses the parts, then raises finished.
 */
#include "engine/animation/Timeline.h"

#include "engine/core/Time.h"

namespace engine {

COMPONENT(Timeline, Component)

void Timeline::play() {
    parts_.release();
    played_ = clip;
    if (played_) parts_.bind(object(), played_->parts);
    playing_ = true;
    time_ = 0;
    ++play_;
}

void Timeline::skip() {
    if (playing_) goTo(1);
}

void Timeline::enable() {
    play();
}

void Timeline::frame() {
    if (playing_)
        goTo(played_ ? time_ + (realTime ? Time::realStep() : Time::gameStep()) / played_->length : 1);
}

void Timeline::disable() {
    playing_ = false;
}

void Timeline::goTo(double time) {
    constexpr double tolerance = 1e-5;  // many short steps may fall short of the end by a rounding error
    const bool atEnd = time >= 1 - tolerance;
    const double from = time_;
    time_ = atEnd ? 1 : time;
    const long play = play_;
    // An event may switch this timeline off or play it anew. The count tells a new play from this
    // one, which then ends without touching it.
    auto goesOn = [&] { return playing_ && play == play_; };
    // Events at the very end belong to it.
    if (played_)
        played_->eachEvent(from, atEnd ? 1 + tolerance : time, [&](const AnimationClip::Event& event) {
            if (goesOn()) OperationCall(event.call).run(object());
        });
    if (!goesOn()) return;
    if (played_) {
        played_->sample(time_, parts_.authored(), pose_);
        parts_.show(pose_);
    }
    if (!atEnd || !goesOn()) return;
    playing_ = false;
    finished();
}

}  // namespace engine
