/*
 * Runs a pet's big form through one cycle, driven by the animator's state: in "Idle" its scale is
 * blended between two sizes, at full size "Show" starts, and once that has played through the form
 * shrinks and switches itself off. isComeBig and curMoveTime carry the cycle from frame to frame;
 * enabling resets both, and disabling puts the scale back.
 */
#include "menus/pets/UiPetSkill.h"

#include "menus/heroes/SelectManager.h"
#include "menus/heroes/UIRole.h"

COMPONENT(UiPetSkill, RoleBase)

// Switches off what its skill left on, so that the next one begins anew.
class UiPetSkillHideSon : public Component {
public:
    std::vector<Ref<Object>> sonTfs;
    FIELDS(sonTfs)

    void disable() override {
        for (auto& son : sonTfs)
            son->setActive(false);
    }
};
COMPONENT(UiPetSkillHideSon, Component)

void UiPetSkill::wake() {
    RoleBase::wake();
    OriScale = petBigAni->object().localScale();
}

void UiPetSkill::enable() {
    isComeBig = true;
    curMoveTime = 0;
}

void UiPetSkill::showBlow(bool isShown) {
    ShowSkill->object().setActive(isShown);
    if (skillEffect) skillEffect->setActive(isShown);
}

void UiPetSkill::frame() {
    animaInfo = petBigAni->state();
    if (animaInfo.is("Idle")) {
        curMoveTime += Time::gameStep();
        const float share = std::min(curMoveTime / moveTime, 1.f);
        // With moveTime 2, half a second in, share is 0.25: a quarter of the way to
        // petAnimatorScale when it grows, three quarters when it shrinks.
        petBigAni->object().setLocalScale(
            glm::mix(OriScale, petAnimatorScale, isComeBig ? share : 1 - share));
        if (share < 1) return;
        if (isComeBig) {
            petBigAni->play("Show");
            showBlow(true);
        } else {
            if (Ref<UIRole> pet = SelectManager::self->currentPet()) pet->SetBigPetShow(false, true);
            object().setActive(false);
        }
    } else if (animaInfo.is("Show") && animaInfo.time >= 1) {
        petBigAni->play("Idle");
        isComeBig = false;
        curMoveTime = 0;
        showBlow(false);
    }
}

void UiPetSkill::disable() {
    petBigAni->object().setLocalScale(OriScale);
    showBlow(false);
}
