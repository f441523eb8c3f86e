/*
 * Turns what each finger does into calls on the components under it. `Pointers::deliver` keeps one
 * Pointer for each finger id and lets it follow that finger's state: hits first, then enter and
 * exit, wheel, press, move and release. `taker` climbs the tree to an object that wants a call,
 * `send` runs the call there, and `sendUp` carries it on while it is passed. All pointers share
 * one selection.
 */
#include "engine/ui/Pointer.h"

#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "engine/input/Fingers.h"
#include "engine/input/Input.h"
#include "engine/ui/Area.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerTarget.h"

namespace engine {

COMPONENT(PointerTarget, Component)

namespace {

// A finger that trembles still clicks. Panel units.
constexpr float dragThreshold = 8;

std::vector<std::unique_ptr<Pointer>> pointers;
Ref<Object> selection;

void run(PointerCall call, PointerTarget& target, Pointer& pointer) {
    switch (call) {
        case PointerCall::Enter:
            return target.pointerEnter(pointer);
        case PointerCall::Exit:
            return target.pointerExit(pointer);
        case PointerCall::Down:
            return target.pointerDown(pointer);
        case PointerCall::Up:
            return target.pointerUp(pointer);
        case PointerCall::Click:
            return target.pointerClick(pointer);
        case PointerCall::DragBegin:
            return target.dragBegin(pointer);
        case PointerCall::Drag:
            return target.drag(pointer);
        case PointerCall::DragEnd:
            return target.dragEnd(pointer);
        case PointerCall::Drop:
            return target.drop(pointer);
        case PointerCall::Wheel:
            return target.wheel(pointer);
        case PointerCall::Selected:
            return target.selected(pointer);
        case PointerCall::Deselected:
            return target.deselected(pointer);
    }
}

// The type's mask holds one bit for each call, at the place of its enum value: Click is 4, so it
// is taken when bit 16 is set.
bool takes(PointerCall call, const Component& component) {
    return component.running() && component.type().furtherCalls >> int(call) & 1;
}

// Starts with `from` itself and climbs to the root. Empty when nobody takes the call or `from` is
// empty.
Ref<Object> taker(PointerCall call, Ref<Object> from) {
    for (; from; from = from->parent())
        for (Component* component : from->components())
            if (component->alive() && castTo<PointerTarget>(*component) && takes(call, *component))
                return from;
    return {};
}

}  // namespace

vec2 Pointer::on(const Area& area) const {
    return vec2(area.object().toLocal(Canvas::fromScreen(position, area.object())));
}

// Both ends are converted and then subtracted, so the offset of the area's origin drops out and a
// way remains, not a place.
vec2 Pointer::movementOn(const Area& area) const {
    return on(area) - vec2(area.object().toLocal(Canvas::fromScreen(position - movement, area.object())));
}

void Pointer::send(PointerCall call, Object& object) {
    // The size is read again each round because a handler may change the object's components.
    for (size_t i = 0; i < object.components().size(); ++i) {
        Component& component = *object.components()[i];
        PointerTarget* target = component.alive() ? castTo<PointerTarget>(component) : nullptr;
        if (!target || !takes(call, component)) continue;
        World::guarded(component, "pointer event", [&] { run(call, *target, *this); });
    }
}

// One component that passes is enough to send the call on, even if others on the same object keep
// it. The flag is cleared before each object, so an earlier pass doesn't count for the next.
void Pointer::sendUp(PointerCall call, Ref<Object> target) {
    while (target) {
        passed_ = false;
        send(call, *target);
        if (!passed_) return;
        target = taker(call, target->parent());
    }
}

void Pointer::follow(const Finger& state) {
    position = state.position;
    movement = state.movement;
    // Comes first: `under()` reads these hits in all the steps below.
    Canvas::findHits(position, hits_);
    enterAndExit();
    wheel = state.wheel;
    if (wheel != vec2(0)) sendUp(PointerCall::Wheel, taker(PointerCall::Wheel, under()));
    if (state.pressed()) press();
    if (down && !state.pressed()) move();
    // Press and release can both run in one frame, so a very short tap still clicks. While input
    // is off, the release only lets go, without click or drop.
    if (down && state.released()) release(Input::enabled());
    // A lifted finger is over nothing, so empty hits make everything it had entered get its Exit.
    // The mouse goes on hovering.
    if (!state.down && finger != Fingers::mouse) {
        hits_.clear();
        enterAndExit();
    }
}

// Compares the chains from the topmost hit to the root. From button A to button B in one panel, A
// gets Exit, then B gets Enter, and the panel gets neither because it is in both lists.
void Pointer::enterAndExit() {
    std::swap(entered_, before_);
    entered_.clear();
    for (Ref<Object> object = under(); object; object = object->parent())
        entered_.push_back(object);
    auto holds = [](const std::vector<Ref<Object>>& list, const Ref<Object>& object) {
        return std::find(list.begin(), list.end(), object) != list.end();
    };
    for (const Ref<Object>& object : before_)
        if (object && !holds(entered_, object)) send(PointerCall::Exit, *object);
    for (const Ref<Object>& object : entered_)
        if (object && !holds(before_, object)) send(PointerCall::Enter, *object);
}

void Pointer::press() {
    down = true;
    dragging = false;
    pressedAt = position;
    movement = vec2(0);
    // The takers of click and drag are settled before any handler of this press runs.
    clickTaker_ = taker(PointerCall::Click, under());
    dragged = taker(PointerCall::Drag, under());
    select();
    pressed = taker(PointerCall::Down, under());
    sendUp(PointerCall::Down, pressed);
    // An object that takes clicks but not Down still counts as pressed, so it gets its Up.
    if (!pressed) pressed = clickTaker_;
}

// Without a taker for the drag, `dragging` stays false, and the press can still click however far
// the finger went.
void Pointer::move() {
    if (movement == vec2(0) || !dragged) return;
    if (!dragging) {
        // Measured from where the press began, so trembling doesn't add up. At 2.5 pixels for each
        // panel unit the drag starts 20 pixels away.
        if (glm::distance(position, pressedAt) < dragThreshold * Screen::pixelsPerPanelUnit()) return;
        dragging = true;
        // A list that is dragged by one of its buttons lets go of the button.
        if (pressed && pressed != dragged) {
            send(PointerCall::Up, *pressed);
            // Emptied so that `release` doesn't send a second Up.
            pressed = nullptr;
        }
        sendUp(PointerCall::DragBegin, dragged);
    }
    sendUp(PointerCall::Drag, dragged);
}

// Up comes first, then Drop before DragEnd, or else a click. The fields are emptied last, so the
// handlers can still read `dragged` and `pressed`.
void Pointer::release(bool counts) {
    down = false;
    if (pressed) send(PointerCall::Up, *pressed);
    if (dragging) {
        if (counts) sendUp(PointerCall::Drop, taker(PointerCall::Drop, under()));
        sendUp(PointerCall::DragEnd, dragged);
    } else if (counts && clickTaker_ && clickTaker_ == taker(PointerCall::Click, under())) {
        sendUp(PointerCall::Click, clickTaker_);
    }
    dragging = false;
    pressed = dragged = clickTaker_ = nullptr;
}

void Pointer::select() {
    Ref<Object> next = taker(PointerCall::Selected, under());
    if (next == selection) return;
    // The new selection is stored before the calls, so handlers already find it in place. Pressing
    // where nobody takes Selected leaves it empty.
    Ref<Object> last = std::exchange(selection, next);
    if (last) send(PointerCall::Deselected, *last);
    if (next) send(PointerCall::Selected, *next);
}

void Pointers::deliver() {
    for (const Finger& finger : Fingers::all()) {
        auto found = std::find_if(pointers.begin(), pointers.end(),
                                  [&](const auto& pointer) { return pointer->finger == finger.id; });
        if (found == pointers.end()) {
            // A Pointer stays for later touches with the same id, until `reset`.
            found = pointers.insert(pointers.end(), std::make_unique<Pointer>());
            (*found)->finger = finger.id;
        }
        (*found)->follow(finger);
    }
}

const Pointer* Pointers::of(int finger) {
    for (const auto& pointer : pointers)
        if (pointer->finger == finger) return pointer.get();
    return nullptr;
}

void Pointers::deselect() {
    // No finger is behind this call, so the handler gets a Pointer with default values.
    Pointer pointer;
    if (Ref<Object> last = std::exchange(selection, nullptr)) pointer.send(PointerCall::Deselected, *last);
}

// Forgets everything without sending Exit, Up or Deselected.
void Pointers::reset() {
    pointers.clear();
    selection = nullptr;
}

}  // namespace engine
