#include "framework/SlideEventTrigger.h"

COMPONENT(SlideEventTrigger, PointerTarget)

void SlideEventTrigger::setMoveAction(Action<> btnleft, Action<> btnright, Action<> btnclick) {
    BtnLeft.clear();
    BtnRight.clear();
    BtnClick.clear();
    BtnLeft.add(std::move(btnleft));
    BtnRight.add(std::move(btnright));
    BtnClick.add(std::move(btnclick));
}

void SlideEventTrigger::drag(Pointer& pointer) {
    constexpr float step = 50;  // pixels in one frame; slower ones are no swipe
    if (pointer.movement.x >= step) BtnLeft();
    if (pointer.movement.x <= -step) BtnRight();
}
