#pragma once
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

// What a finger does on a control of the level, such as the joystick: each event counts.
class EventTrgListen : public PointerTarget {
public:
    Event<> onClick, onDown, onEnter, onExit, onUp;
    Event<> onSelect, onUpdateSelect;  // when it is pressed, and each frame until something else is
    Event<vec2> onDrag;                // the finger's movement, in pixels of the screen
    Event<> onDragOut;                 // the drag ended
    FIELDS(onClick, onDown, onEnter, onExit, onUp, onSelect, onUpdateSelect, onDrag, onDragOut)

    // The control's own, added when it has none.
    static EventTrgListen& Get(Object& go);

    void pointerClick(Pointer&) override { onClick(); }
    void pointerDown(Pointer&) override { onDown(); }
    void pointerUp(Pointer&) override { onUp(); }
    void pointerEnter(Pointer&) override { onEnter(); }
    void pointerExit(Pointer&) override { onExit(); }
    void drag(Pointer& pointer) override { onDrag(pointer.movement); }
    void dragEnd(Pointer&) override { onDragOut(); }
    void selected(Pointer&) override;
    void deselected(Pointer&) override { isSelected = false; }
    void frame() override;
    void disable() override { isSelected = false; }

private:
    bool isSelected = false;
};
