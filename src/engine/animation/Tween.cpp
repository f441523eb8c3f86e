/*
 * Changes objects and values over time. Each tween is a pooled TweenState: make takes one from the
 * free list, puts it on the active list and gives it a new serial, which the Tween handle compares
 * so that it does nothing once the state serves another. Tweens::run steps the active states:
 * begin reads the start values at the first step past the delay, show sets the value for the time
 * reached, and finish ends the tween and calls onDone. Ended states return to the free list only
 * after that loop, so callbacks may make, stop or complete tweens meanwhile.
 */
#include "engine/animation/Tween.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"

namespace engine {
namespace {
enum class Moves { World, Local, Scale, RotationWorld, RotationLocal, Angles, Path, Shake, Value };
constexpr int samplesPerSegment = 10;
}  // namespace

struct TweenState {
    // --- whose it is, and what it does
    Ref<Entity> owner;
    Object* object = nullptr;  // the owner, when it moves an object itself
    Moves moves = Moves::Value;
    std::function<void(const vec4&)> apply;
    vec4 from{0}, to{0};
    quat turnFrom, turnTo;
    int axes = AllAxes;
    TweenPath path;
    std::vector<vec3> samples;    // of the path
    std::vector<float> distance;  // along the path, at each sample
    TweenShake shake;
    vec3 swingFrom{0}, swingTo{0};
    // Starts at -1 so that swing 0 counts as new and gets its target.
    int swing = -1;

    // --- how it runs
    float seconds = 0;
    Ease ease = Ease::OutQuad;
    int laps = 1;  // below 0: for ever
    Loop loop = Loop::Restart;
    bool bySpeed = false, realTime = false;
    Action<> done;

    // Given numbers start at 1, so a cleared state, with 0, matches no handle.
    long serial = 0;
    bool running = false, begun = false;
    double elapsed = 0;  // below 0 during the delay

    void begin();
    void show(double laps);
    vec3 pointAt(float share) const;
    vec3 shakenAt(float share);
    void layPath();
    // How many laps it has when it ends now.
    double lastLap() const {
        // An endless tween ends with the lap it is in: 5 seconds into laps of 2 gives 3. During
        // the delay that is the first lap.
        return laps >= 0 ? laps : std::floor(std::max(elapsed, 0.) / std::max(seconds, 1e-6f)) + 1;
    }
    void finish();
};

namespace {

// The first list owns the states and never shrinks. The other two point into it, and stay valid as
// it grows because each state is allocated on its own.
struct Service {
    std::vector<std::unique_ptr<TweenState>> all;
    std::vector<TweenState*> active;  // in the order they were made
    std::vector<TweenState*> free;
    long lastSerial = 0;
};
Service& service() {
    static Service service;
    return service;
}

// Axes 5 is X and Z: x and z come from wanted, y stays as in place.
vec3 withAxes(vec3 place, const vec3& wanted, int axes) {
    for (int i = 0; i < 3; ++i)
        if (axes & 1 << i) place[i] = wanted[i];
    return place;
}

// Tweens call the game's code: what it throws ends up as one line in the log.
template <class Call>
void guarded(const Ref<Entity>& owner, Call call) {
    try {
        call();
    } catch (const std::exception& error) {
        // Looked up only after the throw, since the call itself may have destroyed the owner.
        auto* component = dynamic_cast<Component*>(owner.get());
        auto* object = component ? &component->object() : dynamic_cast<Object*>(owner.get());
        Log::error("{} tween: {}", object ? object->path() : "destroyed object", error.what());
    }
}

// The tween is active at once but moves only when run reaches it, so its maker can still set it up
// through the handle.
TweenState& make(const Entity& owner, Moves moves, const vec4& to, float seconds) {
    Service& s = service();
    if (s.free.empty()) s.free.push_back(s.all.emplace_back(std::make_unique<TweenState>()).get());
    TweenState& state = *s.free.back();
    s.free.pop_back();
    s.active.push_back(&state);
    state.owner = const_cast<Entity&>(owner);
    state.moves = moves;
    state.to = to;
    state.seconds = seconds;
    state.serial = ++s.lastSerial;
    state.running = true;
    return state;
}

TweenState& make(Object& object, Moves moves, const vec3& to, float seconds, int axes = AllAxes) {
    TweenState& state = make(static_cast<const Entity&>(object), moves, vec4(to, 0), seconds);
    state.object = &object;
    state.axes = axes;
    return state;
}

// Ready for the next user. What its lists have grown to is kept.
void clear(TweenState& state) {
    // Assigning a fresh state also drops the callbacks with all they captured. A new field of
    // TweenState needs a default there to be reset here.
    TweenState fresh;
    fresh.samples = std::move(state.samples);
    fresh.distance = std::move(state.distance);
    state = std::move(fresh);
}

}  // namespace

// --- the movement

void TweenState::begin() {
    begun = true;
    float way = 0;
    switch (moves) {
        case Moves::World:
            from = vec4(object->position(), 0);
            break;
        case Moves::Local:
            from = vec4(object->localPosition(), 0);
            break;
        case Moves::Scale:
            from = vec4(object->localScale(), 0);
            break;
        case Moves::RotationWorld:
        case Moves::RotationLocal:
            turnFrom = moves == Moves::RotationWorld ? object->rotation() : object->localRotation();
            turnTo = fromAngles(vec3(to));
            // A quaternion and its negative are the same turn. With a dot of at least 0 the way
            // between them is at most 180 degrees; the min below keeps a rounding error above 1
            // out of acos.
            if (glm::dot(turnFrom, turnTo) < 0) turnFrom = -turnFrom;
            way = glm::degrees(2 * std::acos(std::min(glm::dot(turnFrom, turnTo), 1.f)));
            break;
        case Moves::Angles:
            from = vec4(object->localAngles(), 0);
            // The target was given as a difference: 720 from an angle of 10 becomes 730.
            to += from;
            break;
        case Moves::Path:
            layPath();
            way = distance.back();
            break;
        case Moves::Shake:
            from = vec4(object->localPosition(), 0);
            break;
        case Moves::Value:
            break;
    }
    if (!bySpeed) return;
    if (way == 0) {
        vec4 all = to - from;
        // Axes that the tween leaves alone add nothing to the distance.
        if (object) all = vec4(withAxes(vec3(0), vec3(all), axes), 0);
        way = glm::length(all);
    }
    // Until here seconds held a speed, from now on a duration: 12 units at 4 a second take 3.
    seconds = way / std::max(seconds, 1e-6f);
}

void TweenState::layPath() {
    std::vector<vec3>& points = path.points;
    vec3 start = object->position();
    // Closed before the start goes in front, so the way back leads to the first given point and
    // not to where the object stood.
    if (path.closed && !points.empty()) points.push_back(points.front());
    if (points.empty() || glm::distance(points.front(), start) > 1e-4f) points.insert(points.begin(), start);

    samples.assign(1, points.front());
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        if (!path.smooth) {
            samples.push_back(points[i + 1]);
            continue;
        }
        vec3 a = points[i], b = points[i + 1];
        // The ends have no neighbour: the nearest piece goes on straight.
        vec3 before = i > 0 ? points[i - 1] : path.closed ? points[points.size() - 2] : a + a - b;
        vec3 after = i + 2 < points.size() ? points[i + 2] : path.closed ? points[1] : b + b - a;
        for (int k = 1; k <= samplesPerSegment; ++k)
            samples.push_back(alongCurve(before, a, b, after, float(k) / samplesPerSegment));
        samples.back() = b;
    }
    // The running length at each sample: pieces of 3 and 4 give 0, 3, 7.
    distance.assign(1, 0);
    for (size_t i = 1; i < samples.size(); ++i)
        distance.push_back(distance.back() + glm::distance(samples[i - 1], samples[i]));
}

// Goes by length and not by point, so that widely spaced points are not passed faster. With
// lengths 0, 3, 7 a share of 0.5 lies at 3.5: in the second piece, an eighth of the way along.
vec3 TweenState::pointAt(float share) const {
    if (share >= 1) return samples.back();
    float at = share * distance.back();
    size_t i = size_t(std::upper_bound(distance.begin(), distance.end(), at) - distance.begin());
    if (i == 0) return samples.front();
    if (i == samples.size()) return samples.back();
    float part = (at - distance[i - 1]) / std::max(distance[i] - distance[i - 1], 1e-6f);
    return samples[i - 1] + (samples[i] - samples[i - 1]) * part;
}

// Swings to and fro, ever less far; each swing strays a little from the one before.
vec3 TweenState::shakenAt(float share) {
    if (share >= 1) return vec3(from);
    // At least one swing, however short the shake: a vibrato of 10 over 0.5 seconds makes 5.
    float swings = std::max(1.f, std::round(float(shake.vibrato) * seconds));
    int now = int(share * swings);
    // A target is drawn once for each swing; the frames within it move toward the same point.
    if (now != swing) {
        // Of 5 swings the targets reach 0.8, -0.6, 0.4, -0.2 and 0 of the strength, so the last
        // one ends at rest.
        float side = now % 2 ? -1.f : 1.f, left = 1 - float(now + 1) / swings;
        swingFrom = now == 0 ? vec3(0) : swingTo;
        for (int i = 0; i < 3; ++i) {
            // Each axis strays by its own angle, which only shortens the swing there: 0 degrees
            // keep its full reach, 60 leave half.
            float stray = glm::radians(Random::range(0.f, shake.randomness));
            swingTo[i] = side * left * shake.strength[i] * std::cos(stray);
        }
        swing = now;
    }
    return vec3(from) + glm::mix(swingFrom, swingTo, eased(Ease::InOutSine, share * swings - float(now)));
}

// Where it stands after so many laps: 2.5 is the middle of the third.
void TweenState::show(double laps) {
    double lap = std::floor(laps);
    auto time = float(laps - lap);
    // After exactly 2 laps it stands at the end of lap 1, counted from 0. Without this a Restart
    // tween would finish on its start value.
    if (time == 0 && lap > 0) {  // the end of a lap, not the start of the next
        time = 1;
        lap -= 1;
    }
    // Laps count from 0, so the odd ones run backward and a Yoyo of two laps ends where it began.
    bool backward = loop == Loop::Yoyo && std::fmod(lap, 2) == 1;
    // A shake eases each swing by itself, so its share stays plain time.
    float share = moves == Moves::Shake ? time : eased(ease, backward ? 1 - time : time);
    float earlier = loop == Loop::Incremental ? float(lap) : 0;
    // At the end the target itself is taken, free of the rounding in the sum. Incremental laps add
    // whole ways: from 0 to 10, a share of 0.5 in the third lap gives 25.
    vec4 value = share == 1 && earlier == 0 ? to : from + (to - from) * (share + earlier);

    switch (moves) {
        case Moves::World:
            object->setPosition(withAxes(object->position(), vec3(value), axes));
            break;
        case Moves::Local:
            object->setLocalPosition(withAxes(object->localPosition(), vec3(value), axes));
            break;
        case Moves::Scale:
            object->setLocalScale(withAxes(object->localScale(), vec3(value), axes));
            break;
        case Moves::RotationWorld:
        case Moves::RotationLocal: {
            quat turn = share == 1 && earlier == 0 ? turnTo : glm::slerp(turnFrom, turnTo, share + earlier);
            if (moves == Moves::RotationWorld)
                object->setRotation(turn);
            else
                object->setLocalRotation(turn);
            break;
        }
        case Moves::Angles:
            object->setLocalAngles(vec3(value));
            break;
        case Moves::Path: {
            // Each Incremental lap is shifted by the way from the path's first sample to its last.
            vec3 point = pointAt(share) + (samples.back() - samples.front()) * earlier;
            object->setPosition(withAxes(object->position(), point, path.axes));
            break;
        }
        case Moves::Shake:
            object->setLocalPosition(shakenAt(share));
            break;
        case Moves::Value:
            guarded(owner, [&] { apply(value); });
            break;
    }
}

// May come during the delay, so it begins the tween first: show needs the start values, and
// bySpeed its real duration.
void TweenState::finish() {
    if (!begun) begin();
    double end = lastLap();
    running = false;  // its own calls find it ended
    show(end);
    guarded(owner, [call = std::move(done)] { call(); });
}

// --- handles

Tween::Tween(TweenState& state) : state_(&state), serial_(state.serial) {}

// The serial comes before the rest, since the state may belong to another tween by now. A tween
// whose owner is gone counts as ended even before run has collected it.
bool Tween::running() const {
    return state_ && state_->serial == serial_ && state_->running && state_->owner;
}

Tween& Tween::ease(Ease ease) {
    if (running()) state_->ease = ease;
    return *this;
}
Tween& Tween::delay(float seconds) {
    // The delay is time below 0: after 0.5 the count starts at -0.5 and the movement begins once
    // it reaches 0.
    if (running()) state_->elapsed = -seconds;
    return *this;
}
Tween& Tween::loops(int count, Loop loop) {
    if (!running()) return *this;
    state_->laps = count == 0 ? 1 : count;
    state_->loop = loop;
    return *this;
}
Tween& Tween::bySpeed() {
    if (running()) state_->bySpeed = true;
    return *this;
}
Tween& Tween::realTime(bool real) {
    if (running()) state_->realTime = real;
    return *this;
}
Tween& Tween::onDone(Action<> action) {
    if (running()) state_->done = std::move(action);
    return *this;
}

void Tween::stop() {
    if (!running()) return;
    state_->running = false;
    // Its resting place is known only once it has begun; before that the object has not been
    // moved.
    if (state_->moves == Moves::Shake && state_->begun) state_->object->setLocalPosition(vec3(state_->from));
}

void Tween::complete() {
    if (running()) state_->finish();
}

// --- the service

Tween Tweens::move(Object& object, const vec3& to, float seconds, int axes) {
    return Tween(make(object, Moves::World, to, seconds, axes));
}
Tween Tweens::moveLocal(Object& object, const vec3& to, float seconds, int axes) {
    return Tween(make(object, Moves::Local, to, seconds, axes));
}
Tween Tweens::scale(Object& object, const vec3& to, float seconds, int axes) {
    return Tween(make(object, Moves::Scale, to, seconds, axes));
}
Tween Tweens::rotate(Object& object, const vec3& degrees, float seconds) {
    return Tween(make(object, Moves::RotationWorld, degrees, seconds));
}
Tween Tweens::rotateLocal(Object& object, const vec3& degrees, float seconds) {
    return Tween(make(object, Moves::RotationLocal, degrees, seconds));
}
Tween Tweens::turnLocal(Object& object, const vec3& degrees, float seconds) {
    return Tween(make(object, Moves::Angles, degrees, seconds));
}
Tween Tweens::along(Object& object, TweenPath path, float seconds) {
    TweenState& state = make(object, Moves::Path, vec3(0), seconds);
    state.path = std::move(path);
    return Tween(state);
}
Tween Tweens::shake(Object& object, float seconds, TweenShake shake) {
    TweenState& state = make(object, Moves::Shake, vec3(0), seconds);
    state.shake = shake;
    return Tween(state);
}

Tween Tweens::number(const Entity& owner, float from, float to, float seconds,
                     std::function<void(float)> apply) {
    TweenState& state = make(owner, Moves::Value, vec4(to, 0, 0, 0), seconds);
    // A value tween has no object to read its start from, so it is set here and begin leaves it
    // alone.
    state.from = vec4(from, 0, 0, 0);
    state.apply = [apply = std::move(apply)](const vec4& value) { apply(value.x); };
    return Tween(state);
}
Tween Tweens::vector(const Entity& owner, const vec3& from, const vec3& to, float seconds,
                     std::function<void(const vec3&)> apply) {
    TweenState& state = make(owner, Moves::Value, vec4(to, 0), seconds);
    state.from = vec4(from, 0);
    state.apply = [apply = std::move(apply)](const vec4& value) { apply(vec3(value)); };
    return Tween(state);
}
Tween Tweens::color(const Entity& owner, const Color& from, const Color& to, float seconds,
                    std::function<void(const Color&)> apply) {
    TweenState& state = make(owner, Moves::Value, vec4(to.r, to.g, to.b, to.a), seconds);
    state.from = vec4(from.r, from.g, from.b, from.a);
    state.apply = [apply = std::move(apply)](const vec4& v) { apply(Color{v.x, v.y, v.z, v.w}); };
    return Tween(state);
}

void Tweens::stop(const Entity& target) {
    auto& active = service().active;
    for (size_t i = 0; i < active.size(); ++i)
        if (active[i]->owner == &target) Tween(*active[i]).stop();
}

void Tweens::complete(const Entity& target) {
    auto& active = service().active;
    // The count is taken first: onDone may make a new tween for the same target, and a callback
    // that always does so would keep this loop going for ever.
    for (size_t i = 0, count = active.size(); i < count; ++i)
        if (active[i]->owner == &target) Tween(*active[i]).complete();
}

void Tweens::run() {
    Service& s = service();
    // Tweens made by callbacks during the loop wait for the next run. Indexes are used because
    // adding one may move the list's memory.
    for (size_t i = 0, count = s.active.size(); i < count; ++i) {
        TweenState& state = *s.active[i];
        if (!state.running || !state.owner) continue;
        state.elapsed += state.realTime ? Time::realStep() : Time::gameStep();
        if (state.elapsed < 0) continue;
        // What a step exceeds the delay by already counts: from -0.1 a step of 0.2 starts the
        // movement 0.1 seconds in.
        if (!state.begun) state.begin();
        // The sum of many steps may fall short of the end by a rounding error.
        constexpr double tolerance = 1e-5;
        bool over = state.laps >= 0 && state.elapsed + tolerance >= double(state.seconds) * state.laps;
        // Checked after begin, which turns a bySpeed tween with no way to go into one of 0
        // seconds. Such a tween ends at once, even with endless laps, and never reaches the
        // division below.
        if (over || state.seconds <= 0)
            state.finish();
        else
            state.show(state.elapsed / state.seconds);
    }
    std::erase_if(s.active, [&s](TweenState* state) {
        if (state->running && state->owner) return false;
        clear(*state);
        s.free.push_back(state);
        return true;
    });
}

}  // namespace engine
