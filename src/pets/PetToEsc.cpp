#include "pets/PetToEsc.h"

#include "pets/PetSkill.h"

COMPONENT(PetToEsc, Component)

void PetToEsc::wake() {
    animator = object().getBelow<Animator>(true);
    oriScale = model->localScale();
}

void PetToEsc::SetInit(Ref<PetSkill> petSkill, int skillIndex) {
    pet = petSkill;
    pet->isAwaited = true;
    this->skillIndex = skillIndex;
    curScaleTime = 0;
    object().setPosition(pet->placeOfModel());
    object().setRotation(pet->object().rotation());
    if (figure) figure->destroy();
    size_t kind = size_t(pet->petType);
    figure = kind < figures.size() ? figures[kind].create(model) : Ref<Object>();
    animator->play("Idle");
}

void PetToEsc::frame() {
    AnimatorState clip = animator->state();
    if (clip.is("Idle") && pet) grow();
    if (!clip.is("Escape")) return;
    if (clip.time >= aniStartMove)
        object().setPosition(object().position() - object().forward() * Speed * Time::gameStep());
    if (clip.time >= 1) object().setActive(false);
}

void PetToEsc::grow() {
    curScaleTime += Time::gameStep();
    float share = scaleTime > 0 ? std::min(curScaleTime / scaleTime, 1.f) : 1;
    vec3 size = glm::mix(oriScale, petScale, share);
    if (object().forward().z < 0) size.x = -size.x;  // the camera always sees the same side
    model->setLocalScale(size);
    if (share < 1) return;
    pet->object().setActive(true);
    pet->SetSkill(skillIndex);
    object().setActive(false);
}

void PetToEsc::disable() {
    model->setLocalScale(oriScale);
    if (pet) pet->isAwaited = false;  // it stands now, or never will: what called it was cut short
    pet = nullptr;
}
