/*
 * Disabling the area also ends the drag and hides its image, if any.
 */
#include "framework/SetParentForDragItem.h"

COMPONENT(SetParentForDragItem, Component)

void SetParentForDragItem::disable() {
    isDraging = false;
    if (dragImage) dragImage->object().setActive(false);
}
