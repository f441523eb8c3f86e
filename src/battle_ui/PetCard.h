#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Game.h"

// What the fight shows of a pet that is out.
class PetCard : public Component {
public:
    Ref<Image> imgPet;
    Ref<Label> textPetName;  // and its level
    Ref<Slider> imgPetHp;
    FIELDS(imgPet, textPetName, imgPetHp)
};
