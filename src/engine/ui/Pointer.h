#pragma once
#include <vector>

#include "engine/core/Entity.h"
#include "engine/core/Maths.h"

namespace engine {

class Area;
class Object;
struct Finger;

enum class PointerCall {
    Enter,
    Exit,
    Down,
    Up,
    Click,
    DragBegin,
    Drag,
    DragEnd,
    Drop,
    Wheel,
    Selected,
    Deselected
};

// One finger, or the mouse, as the interface sees it.
class Pointer {
public:
    int finger = 0;     // see Fingers
    vec2 position{0};   // pixels from the lower left corner of the screen
    vec2 movement{0};   // since the last frame, pixels
    vec2 wheel{0};      // notches that the mouse's wheel turned; away from the player: above 0
    vec2 pressedAt{0};  // where it came down
    bool down = false;
    bool dragging = false;  // it moved so far that the press is no click any more
    Ref<Object> pressed;    // took the press
    Ref<Object> dragged;    // gets the drag

    // Every object under the finger, the topmost first.
    const std::vector<Ref<Object>>& hits() const { return hits_; }
    Ref<Object> under() const { return hits_.empty() ? Ref<Object>() : hits_.front(); }
    // Where the finger is in the units of an area, from its pivot.
    vec2 on(const Area& area) const;
    vec2 movementOn(const Area& area) const;
    // The event goes on to the next object above that takes it.
    void pass() { passed_ = true; }

private:
    friend class Pointers;
    void follow(const Finger& finger);
    void enterAndExit();
    void press();
    void move();
    void release(bool counts);
    void select();
    // Runs the call on the object's components.
    void send(PointerCall call, Object& object);
    // The same, and on the next one above that takes it when they pass it on.
    void sendUp(PointerCall call, Ref<Object> target);

    std::vector<Ref<Object>> hits_;
    std::vector<Ref<Object>> entered_;  // the topmost hit and all above it in the tree
    std::vector<Ref<Object>> before_;   // the same, in the last frame
    Ref<Object> clickTaker_;            // would get the click if the finger went up where it came down
    bool passed_ = false;
};

class Pointers {
public:
    // Step of the frame: turns what the fingers did into events.
    static void deliver();
    // The pointer of a finger; none while it neither touches nor hovers.
    static const Pointer* of(int finger);
    static void deselect();
    static void reset();
};

}  // namespace engine
