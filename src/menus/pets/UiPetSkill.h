#pragma once
#include "combat/NormalSkill.h"
#include "combat/RoleBase.h"

// A pet's big form in the showroom. Whenever it is switched on it grows, shows its blow once, shrinks, and
// gives its place back to the small form.
class UiPetSkill : public RoleBase {
public:
    Ref<Animator> petBigAni;     // plays "Idle" and "Show"
    vec3 petAnimatorScale{1};    // to which it grows,
    float moveTime = 0;          // in so many seconds
    Ref<NormalSkill> ShowSkill;  // what the blow shows. Its steps follow "Show"
    Ref<Object> skillEffect;
    FIELDS(petBigAni, petAnimatorScale, moveTime, ShowSkill)
    OPTIONAL_FIELDS(skillEffect)

    void wake() override;
    void enable() override;
    void frame() override;
    void disable() override;

private:
    void showBlow(bool isShown);

    vec3 OriScale{1};        // as content made it
    float curMoveTime = 0;   // seconds since it began to grow or shrink
    bool isComeBig = false;  // it grows
};
