#include "menus/heroes/SelectManager.h"

#include "combat/RolesId.h"
#include "data/DataManager.h"
#include "engine/animation/Tween.h"
#include "framework/UIManager.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/heroes/UIRole.h"

COMPONENT(SelectManager, Component)

Ref<SelectManager> SelectManager::self;

void SelectManager::wake() {
    self = this;
    object().keepAcrossScenes();
    cameraTf->setActive(false);
    uiPlayers.resize(role.size());
}

// ---------------------------------------------------------------- heroes

size_t SelectManager::slot() const {
    constexpr int skinsOfOne = 3;
    const DataManager& data = *DataManager::Instance;
    return size_t(data.curPlayerI * skinsOfOne + data._savePlayers.at(size_t(data.curPlayerI)).curSkinI);
}

Ref<UIRole> SelectManager::current() const {
    return uiPlayers.at(slot());
}

void SelectManager::StartZandor() {
    for (auto& part : {cameraTf, bg, allRole})
        part->setActive(true);
    constexpr float seconds = 0.5f;
    Tweens::stop(*cameraTf);
    Tweens::move(*allRole, object().position(), seconds);
    Tweens::move(*cameraTf, object().position() + Pos_selectRole, seconds);
    ChangeRole();
    ClosePet();
    tai->setActive(false);
    turnHeroes();
    if (Ref<UIRole> hero = current(); hero && hero->playerStateEnum == UiPlayerState::OnlyIdle)
        hero->SetIdle();
}

void SelectManager::ChangeRole() {
    Ref<UIRole>& hero = uiPlayers.at(slot());
    for (auto& model : uiPlayers)
        if (model && model != hero) model->object().setActive(false);
    if (hero)
        hero->object().setActive(true);
    else
        hero = role[slot()].create<UIRole>(allRole);
    if (hero) hero->SpecialDoWithPyrell(true);
}

// The models of these two look for it when their first part is switched on.
void SelectManager::UpdateWeapon() {
    int hero = DataManager::Instance->curPlayerI;
    if (!current() || (hero != int(RolesId::Felqua) && hero != int(RolesId::AnYingFelqua))) return;
    Object& part = *current()->object().children().front();
    part.setActive(false);
    part.setActive(true);
}

void SelectManager::turnHeroes() {
    for (auto& model : uiPlayers)
        if (model) model->myAnimator->object().setLocalAngles({0, 180, 0});
}

void SelectManager::SetIdle() {
    if (current()) current()->SetIdle();
}

void SelectManager::SetOnlyIdle() {
    if (current()) current()->SetOnlyIdle();
}

void SelectManager::SetComeIn() {
    if (current()) current()->SetComeIn();
}

void SelectManager::AnimatorBtnShow(bool isTrue) {
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor))
        hub->AnimatorHide->setActive(!isTrue);
}

// ---------------------------------------------------------------- closing

static void hideModels(const Object& group) {
    for (Object* model : group.children())
        model->setActive(false);
}

void SelectManager::Close() {
    cameraTf->setActive(false);
    ClosePet();
}

void SelectManager::CloseRole() {
    hideModels(*allRole);
}

void SelectManager::ClosePet() {
    hideModels(*allPet);
}

// ---------------------------------------------------------------- the camera

void SelectManager::UpdateCamera(const vec3& move, bool isToUpdate) {
    if (!isToUpdate) turnHeroes();
    MoveCamera(move);
}

void SelectManager::MoveCamera(const vec3& move) {
    constexpr float seconds = 0.3f;
    Tweens::complete(*cameraTf);
    Tweens::moveLocal(*cameraTf, move, seconds);
}

void SelectManager::SkinCamera(const vec3& move, const vec3& angles) {
    cameraTf->setLocalAngles(angles);
    MoveCamera(move);
}
