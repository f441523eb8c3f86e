#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A button of the fight that needs time between two uses: its icon, the shade that sweeps round, the seconds.
class SkillButton : public Component {
public:
    Ref<Image> imgSkill;     // the icon
    Ref<Image> imgSkillCD;   // filled by what is left of the cooldown
    Ref<Label> textSkillCD;  // that in whole seconds
    FIELDS(imgSkill, imgSkillCD, textSkillCD)
};
