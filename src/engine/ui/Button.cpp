#include "engine/ui/Button.h"

#include "engine/core/Object.h"
#include "engine/core/Time.h"
#include "engine/ui/Group.h"

namespace engine {
COMPONENT(PointerTarget, Component)
COMPONENT(Button, PointerTarget)

namespace {
constexpr float pressedSize = 0.93f, overshoot = 0.06f;
constexpr float pressTime = 0.05f, settleTime = 0.2f;  // seconds
}  // namespace

Event<Button&>& Button::anyClicked() {
    static Event<Button&> event;
    return event;
}

bool Button::answers() const {
    return interactable && running() && Group::letsAnswer(object());
}

void Button::click() {
    if (!answers()) return;
    anyClicked()(*this);
    clicked();
}

void Button::pointerDown(Pointer&) {
    if (!answers()) return;
    down_ = true;
    changedAt_ = Time::real();
}

void Button::pointerUp(Pointer&) {
    if (!std::exchange(down_, false)) return;
    changedAt_ = Time::real();
}

float Button::pressSize() const {
    if (changedAt_ < 0) return 1;
    float passed = float(Time::real() - changedAt_);
    if (down_) return glm::mix(1.f, pressedSize, std::min(passed / pressTime, 1.f));
    if (passed >= settleTime) return 1;
    // One swing past the full size and back.
    float share = passed / settleTime;
    float rise = std::min(share * 3, 1.f);
    return glm::mix(pressedSize, 1.f, rise) + overshoot * std::sin(share * glm::pi<float>()) * rise;
}

}  // namespace engine
