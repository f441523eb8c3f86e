#include "pets/PetToEsc.h"

#include "engine/physics/Physics.h"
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

// Where the big one will be seen, also while the camera moves, or a lift rises under them.
void PetToEsc::lateFrame() {
    if (!pet) return;
    constexpr float knee = 0.5f;
    const RayHit floor = RoleBase::solidFrom(pet->object().position() + vec3(0, knee, 0), {0, -1, 0}, knee);
    if (floor) pet->object().setPosition(floor.point);
    object().setPosition(pet->sight().model);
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
