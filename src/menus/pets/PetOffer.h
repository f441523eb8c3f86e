#pragma once
#include "framework/Game.h"

class BtnShowCost;

// How to get a pet: for diamonds, or from its fragments. Hidden for one that the player owns.
class PetOffer : public Component {
public:
    Ref<BtnShowCost> btnBuy, btnCompuse;
    FIELDS(btnBuy, btnCompuse)

    void Show(int pet);
};
