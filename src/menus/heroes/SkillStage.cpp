/*
 * Swaps the showroom's models for a stage on which the current hero repeats one skill, and swaps
 * them back on leaving. StartSkill has to run first, because it picks the model that Show passes
 * the skill number to.
 */
#include "menus/heroes/SkillStage.h"

#include "data/DataManager.h"
#include "framework/UIManager.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/UIRoleSkill.h"

COMPONENT(SkillStage, Component)

void SkillStage::StartSkill() {
    SelectManager::self->allRole->setActive(false);
    object().setActive(true);
    size_t hero = size_t(DataManager::Instance->curPlayerI);
    models.resize(Skillrole.size());
    // A model is made at its hero's first visit and kept, so later visits only switch it on and
    // the others off.
    if (!models.at(hero)) {
        models[hero] = Skillrole[hero].create<UIRoleSkill>(skillRole);
        models[hero]->effectParent = skillEffectParent;
    }
    current = models[hero];
    for (auto& model : models)
        if (model) model->object().setActive(model == current);
    current->CurSkill = 0;
}

void SkillStage::Show(int CurSKill) {
    current->Show(CurSKill);
}

void SkillStage::ExitSkill() {
    if (current) current->Rest();
    auto effects = skillEffectParent->children();  // the list itself loses each that is destroyed
    for (Object* effect : effects)
        effect->destroy();
    object().setActive(false);
    SelectManager::self->allRole->setActive(true);
}

// What covers the whole screen has the picture for itself.
void SkillStage::frame() {
    bool isCovered =
        UIManager::GetUIObject(EnumUIType::PanelTanChu) || DataManager::Instance->circlePanel->active();
    cameraSkill->setActive(!isCovered);
}
