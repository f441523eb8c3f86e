#pragma once
#include "engine/animation/Animator.h"
#include "engine/content/Template.h"
#include "framework/Game.h"

class PetSkill;

// A pet's small form, before its big one: it grows and gives way to that, or runs off backward. Its animator
// has the states "Idle" and "Escape".
class PetToEsc : public Component {
public:
    std::vector<Template> figures;  // by pet; the one that comes stands below `model`
    Ref<Object> model;
    float scaleTime = 0.3f;  // seconds in which it grows
    vec3 petScale{3};        // its model then
    float Speed = 3;         // of its escape, in units a second
    float aniStartMove = 0;  // when that begins, in plays of the clip
    FIELDS(figures, model, scaleTime, petScale, Speed, aniStartMove)
    CALLABLE(PlayEsc)

    // It stands where the big form is placed, and that begins this skill after it.
    void SetInit(Ref<PetSkill> petSkill, int skillIndex);
    void PlayEsc() { animator->play("Escape"); }

    void wake() override;
    void frame() override;
    void lateFrame() override;
    void disable() override;

private:
    void grow();

    Ref<Animator> animator;
    Ref<Object> figure;
    vec3 oriScale{1};  // of its model
    Ref<PetSkill> pet;
    int skillIndex = 0;
    float curScaleTime = 0;  // seconds that it has grown
};
