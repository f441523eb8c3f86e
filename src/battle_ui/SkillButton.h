#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A button of the fight that needs time between two uses: its icon, the shade that sweeps round, the seconds.
class SkillButton : public Component {
public:
    Ref<Image> imgSkill;     // the icon
    Ref<Image> imgSkillCD;   // filled by what is left of the cooldown
    Ref<Label> textSkillCD;  // that, in seconds, rounded up
    FIELDS(imgSkill, imgSkillCD, textSkillCD)

    // --- buttons that call the partner or a pet
    Ref<Object> obj_petDeads;  // who has fallen
    Ref<Image> imgPetStay;     // a rim that runs down while a pet is out
    OPTIONAL_FIELDS(obj_petDeads, imgPetStay)

    // So many seconds are left of the whole cooldown. Without a number it is ready.
    void showCooldown(float left, float whole);
};
