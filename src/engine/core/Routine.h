#pragma once
#include <coroutine>
#include <functional>
#include <memory>

namespace engine {

class Component;
class Object;
struct RoutineState;

// What a wait is for. Write `co_await nextFrame();` and the like in a routine.
struct Wait {
    enum class Kind { Frame, EndOfFrame, GameTime, RealTime, Condition } kind;
    double until = 0;                      // the moment on the clock, for the two times
    std::function<bool()> condition = {};  // asked once a frame

    bool await_ready() const;
    void await_suspend(std::coroutine_handle<struct RoutinePromise> routine);
    void await_resume() const {}
};
Wait nextFrame();
Wait endOfFrame();                // after drawing
Wait gameSeconds(float seconds);  // with 0 or less: one frame
Wait realSeconds(float seconds);  // with 0 or less: no wait
Wait until(std::function<bool()> condition);

// A started routine, for those who want to wait for its end (`co_await handle`) or stop it.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineState> state) : state_(std::move(state)) {}
    bool done() const;  // also true when it was cancelled or never started
    void stop();
    Wait operator co_await() const;

private:
    std::shared_ptr<RoutineState> state_;
};

// A coroutine that waits without blocking the game. Component::start runs its first stretch at once; it goes
// on in later frames and is cancelled for good when its component's object is deactivated or destroyed. A
// stretch that is running is always finished.
class Routine {
public:
    using promise_type = RoutinePromise;
    explicit Routine(std::shared_ptr<RoutineState> state) : state_(std::move(state)) {}
    Routine(Routine&&) = default;
    Routine& operator=(Routine&&) = default;
    ~Routine();  // one that was never started is freed

private:
    friend class Routines;
    friend Routine keepWith(std::shared_ptr<void> kept, Routine routine);
    std::shared_ptr<RoutineState> state_;
};
// `kept` lives as long as the routine.
Routine keepWith(std::shared_ptr<void> kept, Routine routine);

struct RoutinePromise {
    std::shared_ptr<RoutineState> state;
    RoutinePromise();
    Routine get_return_object();
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();
};

// All running routines.
class Routines {
public:
    static RoutineHandle start(Component& host, Routine routine);
    static void cancel(const Object& host);
    static void cancel(const Component& host);

    static void run();            // those whose wait is over
    static void runEndOfFrame();  // those that wait for the frame's end
    static void reset();
};

}  // namespace engine
