/*
 * Runs coroutines in stretches on behalf of a host component. Routines::start lists a routine's
 * state and resumes it at once; each co_await that suspends stores its Wait there, and run or
 * runEndOfFrame resumes the routine once due agrees. Promise, handles and list share one
 * RoutineState, but the coroutine frame is freed by hand. Cancelling frees a suspended frame right
 * away and only marks a running one, which resume then frees.
 */
#include "engine/core/Routine.h"

#include "engine/core/Object.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

namespace engine {

struct RoutineState {
    std::coroutine_handle<RoutinePromise> frame;  // none once freed
    Component* host = nullptr;
    std::shared_ptr<void> kept;
    Wait wait{Wait::Kind::Frame};
    long waitingSince = 0;  // logic frame in which the wait began
    bool running = false;   // a stretch of it is on the stack: its frame must not be freed
    bool cancelled = false;

    // The handle is emptied before destroy, so destructors of the routine's locals that call done
    // or stop find it ended. Those locals may still use what is kept, so that goes last. The
    // caller must hold a share of this state, since destroy drops the promise's.
    void free() {
        if (!frame) return;
        std::exchange(frame, {}).destroy();
        kept.reset();
    }
};

namespace {

std::vector<std::shared_ptr<RoutineState>> routines;  // in the order they were started

// A moment that the sum of many frames reaches but for a rounding error counts as reached.
constexpr double clockTolerance = 1e-4;

bool due(const RoutineState& state, bool frameEnds) {
    const Wait& wait = state.wait;
    if (wait.kind == Wait::Kind::EndOfFrame) return frameEnds;
    if (frameEnds) return false;
    if (wait.kind == Wait::Kind::Condition) return wait.condition();
    // A wait begun in frame 7 is not due before frame 8, even gameSeconds(0), whose moment has
    // already come.
    if (state.waitingSince >= Time::frame()) return false;
    switch (wait.kind) {
        case Wait::Kind::GameTime:
            return Time::game() >= wait.until - clockTolerance;
        case Wait::Kind::RealTime:
            return Time::real() >= wait.until - clockTolerance;
        default:
            return true;
    }
}

void resume(const std::shared_ptr<RoutineState>& state) {
    state->running = true;
    state->frame.resume();
    state->running = false;
    if (state->cancelled || state->frame.done()) state->free();
}

void runDue(bool frameEnds) {
    // The count is fixed first: routines started during the pass are appended behind it and have
    // already had their first stretch.
    for (size_t i = 0, count = routines.size(); i < count; ++i) {
        auto state = routines[i];
        if (!state->frame || state->running) continue;
        bool ready = false;
        World::guarded(*state->host, "routine", [&] { ready = due(*state, frameEnds); });
        if (ready) resume(state);
    }
    std::erase_if(routines, [](auto& state) { return !state->frame; });
}

void cancelWhere(auto&& matches) {
    for (size_t i = 0; i < routines.size(); ++i) {
        auto state = routines[i];
        if (!state->frame || !matches(*state)) continue;
        state->cancelled = true;
        if (!state->running) state->free();
    }
}

}  // namespace

// False for game time, so gameSeconds(0) still suspends; a real moment already reached or a
// condition already true goes straight on.
bool Wait::await_ready() const {
    if (kind == Kind::RealTime) return until <= Time::real();
    return kind == Kind::Condition && condition();
}

void Wait::await_suspend(std::coroutine_handle<RoutinePromise> routine) {
    RoutineState& state = *routine.promise().state;
    state.wait = std::move(*this);
    state.waitingSince = Time::frame();
}

Wait nextFrame() {
    return {Wait::Kind::Frame};
}
Wait endOfFrame() {
    return {Wait::Kind::EndOfFrame};
}
Wait gameSeconds(float seconds) {
    return {Wait::Kind::GameTime, Time::game() + std::max(seconds, 0.f)};
}
Wait realSeconds(float seconds) {
    return {Wait::Kind::RealTime, Time::real() + seconds};
}
Wait until(std::function<bool()> condition) {
    return {Wait::Kind::Condition, 0, std::move(condition)};
}

bool RoutineHandle::done() const {
    return !state_ || !state_->frame;
}

void RoutineHandle::stop() {
    if (done()) return;
    state_->cancelled = true;
    if (!state_->running) state_->free();
}

// A routine that starts another and awaits it stands before it in the list: if the other ends in
// the run of frame 10, the first goes on in frame 11.
Wait RoutineHandle::operator co_await() const {
    return until([handle = *this] { return handle.done(); });
}

RoutinePromise::RoutinePromise() : state(std::make_shared<RoutineState>()) {}

Routine RoutinePromise::get_return_object() {
    state->frame = std::coroutine_handle<RoutinePromise>::from_promise(*this);
    return Routine(state);
}

void RoutinePromise::unhandled_exception() {
    World::guarded(*state->host, "routine", [] { throw; });
}

// An unstarted frame must be freed here, because its promise shares the state and so keeps it
// alive. A moved-from Routine has no state.
Routine::~Routine() {
    if (state_ && !state_->host) state_->free();
}

Routine keepWith(std::shared_ptr<void> kept, Routine routine) {
    routine.state_->kept = std::move(kept);
    return routine;
}

RoutineHandle Routines::start(Component& host, Routine routine) {
    if (!host.alive() || !host.object().activeInWorld()) return {};
    auto state = routine.state_;
    // Host and list entry come before the first stretch: an exception in it is reported through
    // the host, and a cancel during it must find the routine.
    state->host = &host;
    routines.push_back(state);
    resume(state);
    return RoutineHandle(state);
}

void Routines::cancel(const Object& host) {
    cancelWhere([&](const RoutineState& state) { return &state.host->object() == &host; });
}

void Routines::cancel(const Component& host) {
    cancelWhere([&](const RoutineState& state) { return state.host == &host; });
}

void Routines::run() {
    runDue(false);
}
void Routines::runEndOfFrame() {
    runDue(true);
}

void Routines::reset() {
    cancelWhere([](const RoutineState&) { return true; });
    routines.clear();
}

}  // namespace engine
