/*
 * Keeps an object's on and off state tied to the skill that changed it: the object's own enable
 * and disable calls register or drop it, so an interrupt undoes just what still stands.
 */
#include "combat/SkillControl.h"

COMPONENT(SkillControl, Component)

void SkillControl::Init(Ref<NormalSkill> _skill, bool _open) {
    if (skill && open != _open) return forget();  // a later step or stage takes the change back
    if (_skill && _open) _skill->Register(this);
    skill = _skill;
    open = _open;
}

void SkillControl::Interrupt() {
    object().setActive(!open);
}

void SkillControl::enable() {
    if (!open) forget();
}

// A hidden object registers here, once it is really off, and not in Init.
void SkillControl::disable() {
    if (open)
        forget();
    else if (skill)
        skill->Register(this);
}

void SkillControl::forget() {
    if (skill) skill->Unregister(this);
    skill = nullptr;
    open = false;
}
