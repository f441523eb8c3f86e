#pragma once
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

// Tells others of drags on a control, with all that is known of the finger.
class TolmuDragHandler : public PointerTarget {
public:
    Event<Pointer&> onBeginDrag, onDrag, onEndDrag;
    Event<Pointer&> onDrop;  // something else was let go here

    // The control's own, added when it has none.
    static TolmuDragHandler& Get(Object& go);

    void dragBegin(Pointer& pointer) override { onBeginDrag(pointer); }
    void drag(Pointer& pointer) override { onDrag(pointer); }
    void dragEnd(Pointer& pointer) override { onEndDrag(pointer); }
    void drop(Pointer& pointer) override { onDrop(pointer); }
};
