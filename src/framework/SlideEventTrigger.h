#pragma once
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

// Turns swipes into steps, for carousels: one step a swipe, however far it goes.
class SlideEventTrigger : public PointerTarget {
public:
    Event<> BtnLeft, BtnRight;  // a swipe to the right brings what lies left, and the other way round
    Event<> BtnClick;
    FIELDS(BtnLeft, BtnRight, BtnClick)

    void setMoveAction(Action<> btnleft, Action<> btnright, Action<> btnclick);

    void dragBegin(Pointer&) override { hasStepped = false; }
    void drag(Pointer& pointer) override;
    void pointerClick(Pointer&) override { BtnClick(); }

private:
    bool hasStepped = false;  // in this swipe
};
