#include "combat/SkillControl.h"

COMPONENT(SkillControl, Component)

void SkillControl::Init(Ref<NormalSkill> _skill, bool _open) {
    if (_skill && _open) _skill->Register(this);
    skill = _skill;
    open = _open;
}

void SkillControl::Interrupt() {
    object().setActive(!open);
}

void SkillControl::disable() {
    if (!skill) return;
    if (open) {  // it ended by itself: nothing to put back
        skill->Unregister(this);
        skill = nullptr;
        open = false;
    } else {
        skill->Register(this);
    }
}
