/*
 * Steps the active animators once a frame: a change of state first, then time with the clips'
 * events, the drawn pose and the frame calls. Events and behaviours may call back into the
 * animator, reset it or swap its controller in the middle of a step. Hence all that belongs to one
 * controller sits in a Machine that can be set aside, and a step compares lives_ after such calls
 * to see whether it may go on. Requests to play are only noted, and the next step takes them up.
 * Blending of the picture runs apart from the states: it mixes from the pose last shown to that of
 * the newest state.
 */
#include "engine/animation/Animator.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

namespace engine {

COMPONENT(Animator, Component)

namespace {

std::vector<Animator*> active;  // in order of activation; none where one left during a run

}  // namespace

// --- what is asked of it

void Animator::play(const std::string& state) {
    request_ = state;
    restart_ = true;
}

void Animator::playOn(const std::string& state) {
    request_ = state;
    restart_ = false;
}

AnimatorState Animator::state() const {
    const Machine& m = machine();
    // Before the first step nothing has been entered, so the default state is described at time 0.
    if (m.current.state >= 0) return describe(m, m.current);
    Playing first;
    first.state = m.controller->defaultState();
    return describe(m, first);
}

void Animator::set(std::string_view parameter, double value) {
    Machine& m = machine();
    int index = m.controller->parameter(parameter);
    if (index < 0) return;
    double before = std::exchange(m.parameters[size_t(index)], value);
    // A change of 1 or more is a jump and gets a blend, such as 0 to 1. A smaller one, such as 0.2
    // to 0.5, shows directly through the share of the mix.
    if (m.current.state < 0 || std::abs(value - before) < 1) return;
    // Another motion of the playing state: the parts flow into it, too.
    const AnimatorController::State& playing = m.controller->states()[size_t(m.current.state)];
    if (playing.mixedBy == index) blendFor(playing.blend);
}

double Animator::get(std::string_view parameter) const {
    const Machine& m = machine();
    int index = m.controller->parameter(parameter);
    return index >= 0 ? m.parameters[size_t(index)] : 0;
}

const AnimatorController& Animator::usedController() const {
    return *machine().controller;
}

// The new machine is in place before the old states get their exit calls, so those calls already
// see the new controller. Raising lives_ ends a step that is under way.
void Animator::setController(const AnimatorController* next) {
    std::unique_ptr<Machine> old = std::move(machine_);
    controller = next;
    machine_ = makeMachine(next);
    request_.clear();
    ++lives_;
    parts_.release();
    if (!old) return;
    // Parameters without a namesake in the old controller keep their start values.
    for (size_t i = 0; i < old->parameters.size(); ++i)
        for (size_t k = 0; k < machine_->parameters.size(); ++k)
            if (old->controller->parameters()[i].name == machine_->controller->parameters()[k].name)
                machine_->parameters[k] = old->parameters[i];
    // One of the old machine's behaviours may be making this very call, so the machine is kept
    // until no call is on the stack.
    retired_.push_back(std::move(old));
    leaveRetired();
}

void Animator::stepNow() {
    if (running()) step(0);
}

// --- a step

void Animator::step(float seconds) {
    // A step inside a step or a behaviour's call would change the states under the code that is
    // running, so it is only noted.
    if (stepping_ || calls_ > 0) {
        stepAgain_ = true;
        return;
    }
    stepping_ = true;
    stepAgain_ = false;
    advance(seconds);
    // Once at most: a step asked for during this second pass is not run again, so behaviours that
    // ask each time can't keep it going forever.
    if (stepAgain_ && running()) advance(0);
    stepping_ = false;
}

void Animator::advance(float seconds) {
    // After a swap this machine may already be destroyed. Whatever calls events or behaviours has
    // to be followed by a check of interrupted before m is used again.
    Machine& m = machine();
    const long life = lives_;
    // Whether calls of this step have reset it, swapped its controller or switched it off.
    auto interrupted = [&] { return life != lives_ || !running(); };

    // Change: what was asked for by name goes before the transitions.
    bool entered = false;  // in this step: its time and frame calls begin with the next one
    if (int wanted = takeRequest(); wanted >= 0) {
        cut(wanted);
        entered = true;
    } else if (m.current.state < 0) {
        return;  // a controller without states
    } else if (const AnimatorController::Transition* transition = dueTransition()) {
        // Triggers are unset before the exit and entry calls, so one that a behaviour sets there
        // stays set.
        for (const AnimatorController::Condition& condition : transition->conditions)
            if (m.controller->parameters()[size_t(condition.parameter)].trigger)
                m.parameters[size_t(condition.parameter)] = 0;
        entered = true;
        // Only two states can play at once, so a change during an overlap is a cut that leaves
        // both.
        if (transition->overlap > 0 && m.next.state < 0)
            beginOverlap(*transition);
        else
            cut(transition->to);
    }
    if (interrupted()) return;

    // Time, with the clips' events.
    bool overlap = m.next.state >= 0;
    // After a cut the new state is just drawn at time 0. In the step that begins an overlap the
    // old state still gets its time and frame call, and the new one waits.
    bool newOnly = entered && !overlap;
    if (!newOnly && !moveOn(m.current, seconds)) return;
    if (overlap && !entered && !moveOn(m.next, seconds)) return;
    showPose(seconds);
    if (interrupted() || newOnly) return;

    // Frame calls.
    call(m, m.current, Moment::Frame);
    if (interrupted() || entered || !overlap) return;
    call(m, m.next, Moment::Frame);
    if (interrupted()) return;
    // The step that began the overlap has returned above, so 0.2 seconds at steps of 0.05 end in
    // the fourth step after it.
    m.overlapLeft -= seconds;
    constexpr double tolerance = 1e-5;  // many short steps may fall short of a length by a rounding error
    if (m.overlapLeft <= tolerance) endOverlap();
}

// The state to cut to now, or -1. In the first step that is the default state when no other was asked for.
int Animator::takeRequest() {
    // A request is cleared whether or not it leads to a state, so a name that gives none isn't
    // tried again.
    const Machine& m = machine();
    int wanted = -1;
    if (!request_.empty()) {
        wanted = m.controller->state(request_);
        request_.clear();
        if (!restart_ && (wanted == m.current.state || wanted == m.next.state)) wanted = -1;
    }
    return wanted < 0 && m.current.state < 0 ? m.controller->defaultState() : wanted;
}

const AnimatorController::Transition* Animator::dueTransition() const {
    const Machine& m = machine();
    // States that already play are passed over, or a condition that stays true would enter them
    // anew at every step. The first transition that holds wins.
    for (const auto& transition : m.controller->fromAnyState())
        if (transition.to != m.current.state && transition.to != m.next.state && holds(transition))
            return &transition;
    // During an overlap only transitions from any state count; the playing state's own ones wait.
    if (m.next.state >= 0) return nullptr;
    for (const auto& transition : m.controller->states()[size_t(m.current.state)].transitions)
        if (transition.to != m.current.state && holds(transition)) return &transition;
    return nullptr;
}

bool Animator::holds(const AnimatorController::Transition& transition) const {
    using Test = AnimatorController::Condition::Test;
    const Machine& m = machine();
    // All conditions have to be met; a transition without any passes straight to the test of time.
    for (const AnimatorController::Condition& condition : transition.conditions) {
        double value = m.parameters[size_t(condition.parameter)];
        bool met = condition.test == Test::Equal     ? value == condition.value
                   : condition.test == Test::Unequal ? value != condition.value
                   : condition.test == Test::Above   ? value > condition.value
                                                     : value < condition.value;
        if (!met) return false;
    }
    // By the time that the behaviours have seen: they may ask for another state first.
    return transition.after < 0 || state().time > transition.after;
}

void Animator::cut(int state) {
    Machine& m = machine();
    const long life = lives_;
    // The first state has no earlier pose to flow from and appears at once; later ones take the
    // blend of the state being entered.
    blendFor(m.current.state < 0 ? 0 : m.controller->states()[size_t(state)].blend);
    leaveAll();
    if (life != lives_) return;
    m.next = {};
    enter(m.current, state);
}

void Animator::beginOverlap(const AnimatorController::Transition& transition) {
    machine().overlapLeft = transition.overlap;
    // The blend lasts as long as the overlap. The old state goes on with its time and calls, but
    // the picture flows from the pose it had here into the new state.
    blendFor(transition.overlap);
    enter(machine().next, transition.to);
}

void Animator::endOverlap() {
    Machine& m = machine();
    const long life = lives_;
    leave(m, m.current);
    if (life != lives_) return;
    // The new state carries its time over and gets no second entry call.
    m.current = m.next;
    m.next = {};
}

void Animator::enter(Playing& playing, int state) {
    // Set before the call, so that behaviours asking for the state after a cut are told the new
    // one, and so that its exit is owed from here on.
    playing = {state, 0, true};
    call(machine(), playing, Moment::Enter);
}

void Animator::leave(Machine& machine, Playing& playing) {
    // The flag goes down before the call: an exit that leads back here can't be called twice.
    if (std::exchange(playing.entered, false)) call(machine, playing, Moment::Exit);
}

// A machine that is swapped out during the first exit gets the second one there.
void Animator::leaveAll() {
    Machine& m = machine();
    const long life = lives_;
    leave(m, m.current);
    if (life == lives_) leave(m, m.next);
}

// False when one of the clip's events has ended this step.
bool Animator::moveOn(Playing& playing, float seconds) {
    const Machine& m = machine();
    // Time is counted in plays: 0.1 seconds at speed 2 in a clip of 0.4 seconds are 0.5 plays.
    const double from = playing.time, to = from + double(seconds) * speed_ / describe(m, playing).length;
    playing.time = to;
    auto [first, second, share] = m.controller->mixOf(playing.state, m.parameters);
    if (!first) return true;
    // Of two mixed clips only the one with the larger share runs its events, so they don't come
    // double. Once a call has reset or stopped the animator, the remaining events are passed over.
    const long life = lives_;
    (share < 0.5f ? first : second)->eachEvent(from, to, [&](const AnimationClip::Event& event) {
        if (life == lives_ && running()) OperationCall(event.call).run(object());
    });
    return life == lives_ && running();
}

void Animator::call(Machine& machine, const Playing& playing, Moment moment) {
    const AnimatorState state = describe(machine, playing);
    const long life = lives_;
    const auto& behaviours = machine.behaviours[size_t(playing.state)];
    const auto& types = machine.controller->states()[size_t(playing.state)].behaviours;
    constexpr const char* names[] = {"enter", "frame", "exit"};
    // While this is above 0, a machine that is swapped out stays alive, and with it the lists that
    // the loop goes through.
    ++calls_;
    for (size_t i = 0; i < behaviours.size(); ++i) {
        // Entry and frame calls stop after a reset or swap, but exit calls go through to the last
        // behaviour.
        if (moment != Moment::Exit && life != lives_) break;
        try {
            if (moment == Moment::Enter)
                behaviours[i]->enter(*this, state);
            else if (moment == Moment::Frame)
                behaviours[i]->frame(*this, state);
            else
                behaviours[i]->exit(*this, state);
        } catch (const std::exception& error) {
            // An exception is reported and costs only this one call; the behaviours after it still
            // get theirs.
            std::string callback =
                fmt::format("{} {}.{}", state.name, types[i].type->name, names[int(moment)]);
            World::report(*this, callback.c_str(), error.what());
        }
    }
    --calls_;
    leaveRetired();
}

// The states of controllers that were swapped out get their exit calls once no behaviour is being called.
void Animator::leaveRetired() {
    while (calls_ == 0 && !retired_.empty()) {
        // Taken off the list first, since the exit calls come back to this method. The machine is
        // destroyed at the end of the round.
        std::unique_ptr<Machine> old = std::move(retired_.back());
        retired_.pop_back();
        leave(*old, old->current);
        leave(*old, old->next);
    }
}

AnimatorState Animator::describe(const Machine& machine, const Playing& playing) const {
    if (playing.state < 0) return {};
    const AnimatorController::State& state = machine.controller->states()[size_t(playing.state)];
    float length = state.length;
    // A state without a length of its own takes that of its clips: 0.4 and 0.8 seconds at share
    // 0.25 give 0.5. Without a clip a play lasts 1 second.
    if (length <= 0) {
        auto [first, second, share] = machine.controller->mixOf(playing.state, machine.parameters);
        length = first ? first->length + (second->length - first->length) * share : 1;
    }
    return {state.name, float(playing.time), length};
}

// --- life

std::unique_ptr<Animator::Machine> Animator::makeMachine(const AnimatorController* controller) {
    auto machine = std::make_unique<Machine>();
    machine->controller = controller ? controller : &AnimatorController::none();
    for (const AnimatorController::State& state : machine->controller->states()) {
        // Each animator gets its own copies of the behaviours, so what they store isn't shared
        // through the controller.
        auto& behaviours = machine->behaviours.emplace_back();
        for (const AnimatorController::Behaviour& behaviour : state.behaviours)
            behaviours.push_back(behaviour.type->copy(*behaviour.model));
    }
    for (const AnimatorController::Parameter& parameter : machine->controller->parameters())
        machine->parameters.push_back(parameter.start);
    return machine;
}

Animator::Machine& Animator::machine() const {
    // Made on demand, so parameters can be set before the animator wakes.
    if (!machine_) machine_ = makeMachine(controller);
    return *machine_;
}

void Animator::wake() {
    machine();
}
void Animator::enable() {
    Animators::enlist(*this);
}
void Animator::disable() {
    Animators::delist(*this);
}

void Animator::hidden() {
    leaveAll();
    // Fetched only after the exit calls, since one of them may have swapped the controller.
    Machine& m = machine();
    m.current = m.next = {};
    for (size_t i = 0; i < m.parameters.size(); ++i)
        m.parameters[i] = m.controller->parameters()[i].start;
    request_.clear();
    speed_ = 1;
    blendLeft_ = 0;
    // Tells a step that is under way that its states are gone.
    ++lives_;
}

// Only one that is destroyed alone, on an object that lives on, still has a state to leave.
void Animator::destroyed() {
    leaveAll();
}

// --- the drawn pose

void Animator::blendFor(float seconds) {
    blendLength_ = blendLeft_ = seconds;
    // The shown pose may itself be half blended; starting from it keeps the parts from jumping. A
    // length of 0 ends a running blend.
    if (seconds > 0) blendFrom_ = parts_.shown();
}

void Animator::sample(const Playing& playing, std::vector<Placement>& pose) const {
    const Machine& m = machine();
    auto [first, second, share] = m.controller->mixOf(playing.state, m.parameters);
    if (!first) {
        pose.assign(parts_.authored().begin(), parts_.authored().end());
        return;
    }
    first->sample(playing.time, parts_.authored(), pose);
    if (share == 0) return;
    static std::vector<Placement> other;
    // Both clips are sampled at the same number of plays, so clips of different lengths stay in
    // step.
    second->sample(playing.time, parts_.authored(), other);
    for (size_t i = 0; i < pose.size(); ++i)
        pose[i] = mix(pose[i], other[i], share);
}

void Animator::showPose(float seconds) {
    const Machine& m = machine();
    if (m.controller->parts().empty()) return;
    if (!parts_.bound()) parts_.bind(object(), m.controller->parts());
    static std::vector<Placement> pose;
    sample(m.next.state >= 0 ? m.next : m.current, pose);
    // A pose kept from a controller with another number of parts can't be matched and is passed
    // over.
    if (blendLeft_ > 0 && blendFrom_.size() == pose.size()) {
        // The first picture of a blend has share 0. With a blend of 0.2 seconds and steps of 0.05,
        // the next ones stand at 0.25, 0.5 and 0.75 before easing.
        float share = eased(Ease::InOutSine, 1 - blendLeft_ / blendLength_);
        for (size_t i = 0; i < pose.size(); ++i)
            pose[i] = mix(blendFrom_[i], pose[i], share);
        blendLeft_ -= seconds;
    }
    parts_.show(pose);
}

// --- all of them

void Animators::enlist(Animator& animator) {
    animator.place_ = int(active.size());
    active.push_back(&animator);
}

void Animators::delist(Animator& animator) {
    // Leaves a gap instead of erasing, so the places of the others hold while run goes through the
    // list.
    active[size_t(animator.place_)] = nullptr;
    animator.place_ = -1;
}

void Animators::run() {
    // Those that the calls switch on wait for the next frame.
    for (size_t i = 0, count = active.size(); i < count; ++i)
        if (Animator* animator = active[i])
            animator->step(animator->realTime ? Time::realStep() : Time::gameStep());
    // Closes the gaps in order: of A, none, C, the last moves from place 2 to 1. Animators
    // enlisted during the steps are kept as well.
    size_t kept = 0;
    for (Animator* animator : active)
        if (animator) {
            animator->place_ = int(kept);
            active[kept++] = animator;
        }
    active.resize(kept);
}

}  // namespace engine
