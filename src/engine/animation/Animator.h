#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/PosedParts.h"
#include "engine/core/Component.h"

namespace engine {

// Plays the states of a controller on the parts below its object, and calls their behaviours.
//
// One step a frame, after all other code: a requested play is carried out, else a transition that is due;
// else time goes on and the frame calls of the playing state run. A change is a cut: exit of the old state,
// then entry of the new one. A transition with an overlap enters the new state first, plays both, and leaves
// the old one at the end; until then the old one is reported. Switched off, the animator stands still and
// keeps what is asked of it. When its object is deactivated, the playing state is left, and the animator goes
// back to its default state, parameters and speed.
class Animator : public Component {
public:
    // From its start, also when it already plays. Carried out at the animator's next step; the last request
    // wins.
    void play(const std::string& state);
    // The same, but a state that already plays goes on.
    void playOn(const std::string& state);
    // What plays. A request counts only once it is carried out.
    AnimatorState state() const;

    // Parameters of the controller, whatever their kind: numbers, flags, and triggers, which the transition
    // that they bring about unsets.
    void set(std::string_view parameter, double value);
    double get(std::string_view parameter) const;

    // A factor on the clip's time. 0 stops the clip, but neither transitions nor calls.
    void setSpeed(float speed) { speed_ = speed; }
    float speed() const { return speed_; }
    void setRealTime(bool real) { realTime = real; }

    // Leaves the playing state for the new controller's default one. Parameters keep their values by name.
    void setController(const AnimatorController* next);
    const AnimatorController& usedController() const;

    // A step of no time, at once: a requested play takes effect. From inside a behaviour's call it runs right
    // after the step that made the call.
    void stepNow();

    void wake() override;
    void enable() override;
    void disable() override;
    void hidden() override;
    void destroyed() override;

private:
    const AnimatorController* controller = nullptr;
    bool realTime = false;  // plays on in a pause and ignores slow motion

public:
    FIELDS(controller, realTime)
    CALLABLE(play, playOn, setSpeed)

private:
    friend class Animators;
    struct Playing {
        int state = -1;
        double time = 0;       // in plays of its clip
        bool entered = false;  // its exit call is still to come
    };
    // What belongs to one controller; a swap replaces all of it.
    struct Machine {
        const AnimatorController* controller;
        std::vector<std::vector<std::unique_ptr<StateBehaviour>>> behaviours;  // for each state
        std::vector<double> parameters;
        Playing current;
        Playing next;            // during an overlap
        double overlapLeft = 0;  // seconds
    };
    enum class Moment { Enter, Frame, Exit };

    Machine& machine() const;
    static std::unique_ptr<Machine> makeMachine(const AnimatorController* controller);
    void step(float seconds);
    void advance(float seconds);
    int takeRequest();
    const AnimatorController::Transition* dueTransition() const;
    bool holds(const AnimatorController::Transition& transition) const;
    void cut(int state);
    void beginOverlap(const AnimatorController::Transition& transition);
    void endOverlap();
    bool moveOn(Playing& playing, float seconds);
    void enter(Playing& playing, int state);
    void leave(Machine& machine, Playing& playing);
    void leaveAll();
    void call(Machine& machine, const Playing& playing, Moment moment);
    void leaveRetired();
    AnimatorState describe(const Machine& machine, const Playing& playing) const;

    void blendFor(float seconds);
    void showPose(float seconds);
    void sample(const Playing& playing, std::vector<Placement>& pose) const;

    mutable std::unique_ptr<Machine> machine_;       // made when it is first needed
    std::vector<std::unique_ptr<Machine>> retired_;  // swapped out during one of their own calls
    std::string request_;                            // state to play; empty for none
    bool restart_ = true;                            // also when it already plays
    float speed_ = 1;
    long lives_ = 0;  // counts resets and swaps: a step that finds it changed after a call ends there
    int calls_ = 0;   // behaviour calls on the stack
    bool stepping_ = false, stepAgain_ = false;

    PosedParts parts_;
    std::vector<Placement> blendFrom_;
    float blendLength_ = 0, blendLeft_ = 0;  // seconds
    int place_ = -1;                         // in the list of running animators
};

// All animators that are switched on and active.
class Animators {
public:
    static void run();  // a step of the frame

private:
    friend class Animator;
    static void enlist(Animator& animator);
    static void delist(Animator& animator);
};

}  // namespace engine
