#pragma once
#include "engine/content/Template.h"
#include "engine/ui/Pointer.h"
#include "framework/Game.h"

// A dial with a card for each of its slots. Cards keep upright, and grow toward the front of the dial, which
// is its lower side. Dragged sideways it turns; let go, it rests with a slot in front.
class TurnRound : public Component {
public:
    Ref<Object> transTurnTable;      // the dial: it turns, and takes the drags
    Ref<Object> transAvatarManager;  // holds the cards
    Template transAvatarItem;        // a card. Its "Text" shows the slot's number
    int avaterCount = 2;             // slots, 1 to 360
    float radius = 100;              // panel units from the dial's middle to a slot
    float minScale = 0.5f;           // of a card at the back
    FIELDS(transTurnTable, transAvatarManager, transAvatarItem, avaterCount, radius, minScale)

    void firstFrame() override;

private:
    void beginDrag(Pointer& pointer);
    void drag(Pointer& pointer);
    void endDrag(Pointer& pointer);
    void turnTo(float angle);
    void placeCards();

    std::vector<Ref<Object>> cards;
    float angle = 0;      // the dial's, in degrees
    float restAngle = 0;  // with a slot in front, where it was last let go
};
