#pragma once
#include "engine/core/Action.h"
#include "engine/ui/PointerTarget.h"

namespace engine {

// Can be pressed. The object and all below it shrink under the finger, and overshoot a little when it leaves.
class Button : public PointerTarget {
public:
    bool interactable = true;  // else it is dead and looks faded
    Event<> clicked;
    FIELDS(interactable, clicked)

    // Whether a press counts now: the groups around it may also say no.
    bool answers() const;
    // As if a finger had done it.
    void click();

    // Called for every button that was clicked, before its own actions: for the sound.
    static Event<Button&>& anyClicked();

    void pointerDown(Pointer& pointer) override;
    void pointerUp(Pointer& pointer) override;
    void pointerClick(Pointer& pointer) override { click(); }
    void disable() override { down_ = false; }

    // How it is drawn now.
    float pressSize() const;
    float opacity() const { return interactable ? 1 : 0.45f; }

private:
    bool down_ = false;
    double changedAt_ = -1;  // real time of the last press or release
};

}  // namespace engine
