#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A pack on a gift page: its goods, as the gift table has them, and the button that takes it.
class GiftOffer : public Component {
public:
    int itemId = 0;             // the pack
    std::string offer = "GET";  // text key of the button while the pack waits
    Ref<Object> goods;          // holds their cells
    Ref<Button> btnReceive;
    Ref<Label> textButton;
    FIELDS(itemId, offer, goods, btnReceive, textButton)

    void enable() override;
    void UpdateDisplay();
};
