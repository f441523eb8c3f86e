/*
 * Measures a drag from where the finger was pressed and fires one event when it has gone far
 * enough sideways; dragBegin readies it for the next swipe.
 */
#include "framework/SlideEventTrigger.h"

#include "engine/draw/Screen.h"

COMPONENT(SlideEventTrigger, PointerTarget)

void SlideEventTrigger::setMoveAction(Action<> btnleft, Action<> btnright, Action<> btnclick) {
    // Cleared first, so the new actions replace earlier listeners instead of joining them.
    BtnLeft.clear();
    BtnRight.clear();
    BtnClick.clear();
    BtnLeft.add(std::move(btnleft));
    BtnRight.add(std::move(btnright));
    BtnClick.add(std::move(btnclick));
}

void SlideEventTrigger::drag(Pointer& pointer) {
    constexpr float step = 50;  // panel units
    float way = (pointer.position.x - pointer.pressedAt.x) / Screen::pixelsPerPanelUnit();
    // At 2 pixels a unit, 90 pixels make 45 units and do nothing yet; 100 pixels fire.
    if (hasStepped || std::abs(way) < step) return;
    hasStepped = true;
    (way > 0 ? BtnLeft : BtnRight)();
}
