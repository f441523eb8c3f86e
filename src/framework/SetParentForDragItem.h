#pragma once
#include "engine/ui/Image.h"
#include "framework/Game.h"

// An area in which one thing at a time is dragged. The things themselves say so.
class SetParentForDragItem : public Component {
public:
    bool isDraging = false;
    Ref<Object> dragItemParent;  // carries what is dragged
    Ref<Image> dragImage;        // follows the finger
    FIELDS(dragItemParent)
    OPTIONAL_FIELDS(dragImage)

    void disable() override;
};
