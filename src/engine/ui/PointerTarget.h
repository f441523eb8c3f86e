#pragma once
#include "engine/core/Type.h"
#include "engine/ui/Pointer.h"

namespace engine {

// A component that gets the events of the fingers and the mouse. An event goes to the nearest object, from
// the one under the finger upward, with a running component that overrides its call; `pointer.pass()` lets
// the next one above have it too.
class PointerTarget : public Component {
public:
    virtual void pointerEnter(Pointer& pointer) {}  // these two also reach all objects above
    virtual void pointerExit(Pointer& pointer) {}
    virtual void pointerDown(Pointer& pointer) {}
    // To whom took the press, wherever the finger is by then.
    virtual void pointerUp(Pointer& pointer) {}
    // Pressed and let go on the same object, without a drag between.
    virtual void pointerClick(Pointer& pointer) {}
    virtual void dragBegin(Pointer& pointer) {}
    virtual void drag(Pointer& pointer) {}  // once a frame, while the finger moves
    virtual void dragEnd(Pointer& pointer) {}
    // Something else was dragged here and let go.
    virtual void drop(Pointer& pointer) {}
    virtual void wheel(Pointer& pointer) {}
    // The last object pressed is the selected one, until something else is pressed.
    virtual void selected(Pointer& pointer) {}
    virtual void deselected(Pointer& pointer) {}

    template <class T>
    static constexpr unsigned overriddenCalls() {
        using None = void (PointerTarget::*)(Pointer&);
        auto bit = [](PointerCall call, bool overridden) { return overridden ? 1u << int(call) : 0; };
        return bit(PointerCall::Enter, !std::is_same_v<decltype(&T::pointerEnter), None>) |
               bit(PointerCall::Exit, !std::is_same_v<decltype(&T::pointerExit), None>) |
               bit(PointerCall::Down, !std::is_same_v<decltype(&T::pointerDown), None>) |
               bit(PointerCall::Up, !std::is_same_v<decltype(&T::pointerUp), None>) |
               bit(PointerCall::Click, !std::is_same_v<decltype(&T::pointerClick), None>) |
               bit(PointerCall::DragBegin, !std::is_same_v<decltype(&T::dragBegin), None>) |
               bit(PointerCall::Drag, !std::is_same_v<decltype(&T::drag), None>) |
               bit(PointerCall::DragEnd, !std::is_same_v<decltype(&T::dragEnd), None>) |
               bit(PointerCall::Drop, !std::is_same_v<decltype(&T::drop), None>) |
               bit(PointerCall::Wheel, !std::is_same_v<decltype(&T::wheel), None>) |
               bit(PointerCall::Selected, !std::is_same_v<decltype(&T::selected), None>) |
               bit(PointerCall::Deselected, !std::is_same_v<decltype(&T::deselected), None>);
    }
};

}  // namespace engine
