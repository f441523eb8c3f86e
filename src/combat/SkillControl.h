#pragma once
#include "combat/NormalSkill.h"

// On an object that a skill showed or hid: puts it back when the skill is interrupted. An object that went
// back by itself is left alone.
class SkillControl : public Component {
public:
    // Told right before the skill shows (open) or hides the object.
    void Init(Ref<NormalSkill> _skill, bool _open);
    void Interrupt();

    void enable() override;
    void disable() override;

private:
    void forget();  // the object is as it was: nothing to put back
    Ref<NormalSkill> skill;
    bool open = false;  // the skill showed the object
};
