#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Game.h"

// What the fight shows of the pet in one place of the team, while it is out.
class PetCard : public Component {
public:
    Ref<Object> obj_petInfo;  // all but the mark of a fallen pet
    Ref<Object> obj_petDeads;
    Ref<Label> textPetName;  // and its level
    Ref<Slider> imgPetHp;
    FIELDS(obj_petInfo, obj_petDeads, textPetName, imgPetHp)
};
