#pragma once
#include "engine/ui/Image.h"
#include "framework/Game.h"

// A hero or a pet in a chooser of the line-up. Pressed, it takes the place of the team that the player data
// names: curSelectIndex for heroes, curSelectPetIndex for pets.
class RoleItem : public Component {
public:
    Ref<Image> curImag;  // its portrait
    Ref<Object> obj_Lock;
    // What the panel around it does: `chosen` closes the chooser, `changed` draws the line-up anew. A press
    // on what the player doesn't own only raises `changed`.
    Event<> chosen, changed;
    FIELDS(curImag, obj_Lock, chosen, changed)

    void Init(int hero);
    void InitPet(int pet);
    void Onclick();
    CALLABLE(Onclick)

private:
    void chooseHero();
    void choosePet();
    void finish(bool isChosen);

    int RoleID = 0;
    bool isPet = false;
};
