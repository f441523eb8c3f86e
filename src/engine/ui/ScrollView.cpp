#include "engine/ui/ScrollView.h"

#include "engine/core/Object.h"
#include "engine/core/Time.h"

namespace engine {
COMPONENT(ScrollView, PointerTarget)

namespace {
constexpr float slowdown = 0.135f;  // what is left of the speed after a second
constexpr float wheelWay = 60;      // panel units for each notch
constexpr float slowest = 2;        // panel units a second; below it the content stands
constexpr float springTime = 0.1f;  // seconds back from past an end
constexpr float pullResistance = 0.55f;

// A pull past an end meets more and more resistance, and never gets farther than the view's size.
float resisted(float beyond, float viewSize) {
    float far = std::abs(beyond);
    return viewSize > 0 ? std::copysign((1 - 1 / (far * pullResistance / viewSize + 1)) * viewSize, beyond)
                        : 0;
}
}  // namespace

const Area& ScrollView::view() const {
    return Area::of(*content->object().parent());
}
vec2 ScrollView::place() const {
    return vec2(content->object().localPosition());
}
void ScrollView::setPlace(vec2 place) {
    content->object().setLocalPosition(vec3(place, content->object().localPosition().z));
}

ScrollView::Range ScrollView::range() const {
    Rect frame = view().rect(), whole = content->rect();
    Range range{{frame.min.x - whole.min.x, frame.max.y - whole.max.y},
                {frame.max.x - whole.max.x, frame.min.y - whole.min.y}};
    // A content that is smaller than the view stays at its left and upper ends.
    range.last = {std::min(range.last.x, range.first.x), std::max(range.last.y, range.first.y)};
    if (!horizontal) range.first.x = range.last.x = place().x;
    if (!vertical) range.first.y = range.last.y = place().y;
    return range;
}

vec2 ScrollView::position() const {
    if (!content) return {0, 1};
    Range range = this->range();
    vec2 way = range.last - range.first, gone = place() - range.first;
    vec2 size = view().size();
    // Without a way to go, a pull counts by the view's size.
    float x = gone.x / (way.x != 0 ? way.x : -std::max(size.x, 1.f));
    float y = gone.y / (way.y != 0 ? way.y : std::max(size.y, 1.f));
    return {x, 1 - y};
}

void ScrollView::setPosition(vec2 position) {
    if (!content) return;
    Range range = this->range();
    speed_ = vec2(0);
    setPlace(range.first + (range.last - range.first) * vec2(position.x, 1 - position.y));
}

void ScrollView::enable() {
    if (content) lastPlace_ = place();
}

void ScrollView::pointerDown(Pointer&) {
    speed_ = vec2(0);
}

void ScrollView::wheel(Pointer& pointer) {
    if (!content || held_) return;
    // A list that only runs sideways takes the common wheel too.
    vec2 turned(vertical ? -pointer.wheel.x : pointer.wheel.y, -pointer.wheel.y);
    speed_ = vec2(0);
    setPlace(range().held(place() + turned * vec2(horizontal, vertical) * wheelWay));
}

void ScrollView::dragBegin(Pointer&) {
    if (!content) return;
    held_ = true;
    speed_ = vec2(0);
    wanted_ = place();
}

void ScrollView::drag(Pointer& pointer) {
    if (!held_ || !content) return;
    wanted_ += pointer.movementOn(view()) * vec2(horizontal, vertical);
    vec2 inside = range().held(wanted_), beyond = wanted_ - inside, size = view().size();
    setPlace(inside + vec2(resisted(beyond.x, size.x), resisted(beyond.y, size.y)));
}

void ScrollView::dragEnd(Pointer&) {
    held_ = false;
    if (!inertia) speed_ = vec2(0);
}

void ScrollView::lateFrame() {
    if (!content) return;
    float step = Time::realStep();
    if (held_)
        speed_ = glm::mix(speed_, (place() - lastPlace_) / step, std::min(step * 10, 1.f));
    else
        settle();
    if (place() == lastPlace_) return;
    lastPlace_ = place();
    changed(position());
}

// Runs on after a drag, and springs back from past an end.
void ScrollView::settle() {
    Range range = this->range();
    vec2 from = place(), to = from;
    vec2 inside = range.held(from);
    float step = Time::realStep();
    for (int i = 0; i < 2; ++i) {
        if (from[i] != inside[i]) {
            vec3 speed(speed_[i], 0, 0);
            to[i] = smoothDamp(vec3(from[i], 0, 0), vec3(inside[i], 0, 0), speed, springTime, step).x;
            speed_[i] = speed.x;
            if (std::abs(to[i] - inside[i]) < 0.1f) to[i] = inside[i];
        } else if (speed_[i] != 0) {
            speed_[i] *= std::pow(slowdown, step);
            if (std::abs(speed_[i]) < slowest) speed_[i] = 0;
            to[i] += speed_[i] * step;
        }
    }
    if (to != from) setPlace(to);
}

}  // namespace engine
