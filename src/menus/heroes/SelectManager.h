#pragma once
#include "framework/Game.h"

// The showroom behind the menus of heroes and pets.
class SelectManager : public Component {
public:
    static Ref<SelectManager> self;

    Ref<Object> cameraTf;         // its camera
    Ref<Object> bg, tai;          // backdrop, and the stand of the pets
    Ref<Object> allRole, allPet;  // hold the models
    FIELDS(cameraTf, bg, tai, allRole, allPet)

    void Close();  // another screen takes over
    void CloseRole();
    void ClosePet();

    void wake() override;
};
