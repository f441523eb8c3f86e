/*
 * Passes pointer events on to its handlers and repeats onUpdateSelect in each frame from selection
 * until deselected() or disable().
 */
#include "framework/EventTrgListen.h"

#include "framework/Tool.h"

COMPONENT(EventTrgListen, PointerTarget)

EventTrgListen& EventTrgListen::Get(Object& go) {
    return GetOrAddComponent<EventTrgListen>(go);
}

void EventTrgListen::selected(Pointer&) {
    isSelected = true;
    onSelect();
}

void EventTrgListen::frame() {
    if (isSelected) onUpdateSelect();
}
