/*
 * Turns presses into clicks and into a size that changes with time. Pressing and releasing only
 * set a flag and a real-time stamp, and pressSize works out the scale from these two whenever it
 * is asked, so nothing has to run per frame.
 */
#include "engine/ui/Button.h"

#include "engine/animation/Ease.h"
#include "engine/core/Object.h"
#include "engine/core/Time.h"
#include "engine/ui/Group.h"

namespace engine {
COMPONENT(Button, PointerTarget)

namespace {
constexpr float pressedSize = 0.92f;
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
    // No question to answers() here: a button that went dead while held must still grow back. A
    // release without a counted press leaves the stamp alone.
    if (!std::exchange(down_, false)) return;
    changedAt_ = Time::real();
}

float Button::pressSize() const {
    if (changedAt_ < 0) return 1;
    float passed = float(Time::real() - changedAt_);
    // Halfway through the press, at 0.025 s, this gives 0.96; from 0.05 s on it stays at 0.92.
    if (down_) return glm::mix(1.f, pressedSize, std::min(passed / pressTime, 1.f));
    return passed < settleTime ? glm::mix(pressedSize, 1.f, eased(Ease::OutBack, passed / settleTime)) : 1;
}

}  // namespace engine
