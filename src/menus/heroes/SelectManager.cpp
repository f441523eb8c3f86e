/*
 * Shows heroes or pets before one camera that glides between places. StartZandor and StartPet each
 * switch the other side off and bring the camera in. Models are created from templates when first
 * shown, kept in uiPlayers and uiPets, and from then on switched on and off. Pets appear through
 * routines that wait and then check whether their hub is still the main page; StopPets cancels
 * those that wait.
 */
#include "menus/heroes/SelectManager.h"

#include "data/DataManager.h"
#include "engine/animation/Tween.h"
#include "framework/SoundManager.h"
#include "framework/start/Version.h"
#include "framework/UIManager.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/heroes/SkillStage.h"
#include "menus/heroes/UIRole.h"

COMPONENT(SelectManager, Component)

Ref<SelectManager> SelectManager::self;

void SelectManager::wake() {
    self = this;
    object().keepAcrossScenes();
    cameraTf->setActive(false);
    // The entries stay empty until first shown, but the lists have full size, so that a slot can
    // be indexed at once.
    uiPlayers.resize(role.size());
    uiPets.resize(pet.size());
}

// ---------------------------------------------------------------- heroes

size_t SelectManager::slot() const {
    constexpr int skinsOfOne = 3;
    const DataManager& data = *DataManager::Instance;
    const int worn = data._savePlayers.at(size_t(data.curPlayerI)).curSkinI;
    // Hero 2 in skin 1 has slot 2 * 3 + 1 = 7. A tried skin of 0 counts as one, hence the test for
    // below 0.
    return size_t(data.curPlayerI * skinsOfOne + (triedSkin < 0 ? worn : triedSkin));
}

Ref<UIRole> SelectManager::current() const {
    return uiPlayers.at(slot());
}

void SelectManager::StartZandor() {
    isShown = true;
    for (auto& part : {cameraTf, bg, allRole})
        part->setActive(true);
    constexpr float seconds = 0.5f;
    // A glide still under way would pull the camera to its old goal.
    Tweens::stop(*cameraTf);
    Tweens::move(*allRole, object().position(), seconds);
    Tweens::move(*cameraTf, object().position() + Pos_selectRole, seconds);
    // May create the model, so turnHeroes and the idle check below must come after it.
    ChangeRole();
    ClosePet();
    tai->setActive(false);
    turnHeroes();
    // StartPet asks for OnlyIdle; back in the hero hub he gets his usual idle again.
    if (Ref<UIRole> hero = current(); hero && hero->playerStateEnum == UiPlayerState::OnlyIdle)
        hero->SetIdle();
}

void SelectManager::ChangeRole() {
    // A reference into the list, so a model created below is kept for the next time.
    Ref<UIRole>& hero = uiPlayers.at(slot());
    for (auto& model : uiPlayers)
        if (model && model != hero) model->object().setActive(false);
    if (hero)
        hero->object().setActive(true);
    else
        hero = role[slot()].create<UIRole>(allRole);
    if (hero) hero->SpecialDoWithPyrell(true);
}

// His model looks for it when its first part is switched on.
void SelectManager::UpdateWeapon() {
    if (!current()) return;
    // The model needs at least one child for this.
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
    // AnimatorHide works the other way round: it is active while the buttons are hidden.
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor))
        hub->AnimatorHide->setActive(!isTrue);
}

// ---------------------------------------------------------------- pets

Ref<UIRole> SelectManager::currentPet() const {
    return uiPets.at(size_t(DataManager::Instance->curPetI));
}

// Beside the stage: from there they glide back.
static constexpr vec3 heroesAside{-0.77f, 0, 0};

void SelectManager::StartPet() {
    SoundManager& sound = *SoundManager::self;
    sound.SetPlaySpeakAC(sound.ef_Pet.at(size_t(DataManager::Instance->curPetI)));
    isShown = true;
    ClosePet();
    SetOnlyIdle();
    allRole->setActive(false);
    // Stopped first, or a glide to the middle would overrule the place set next.
    Tweens::stop(*allRole);
    allRole->setPosition(object().position() + heroesAside);
    cameraTf->setActive(true);
    bg->setActive(true);
    constexpr float seconds = 0.5f;
    Tweens::stop(*cameraTf);
    Tweens::move(*cameraTf, object().position() + Pos_selectPet, seconds);
    // A pet still waiting from an earlier opening would otherwise appear as well.
    StopPets();
    start(enterPets());
}

void SelectManager::StopPets() {
    stopRoutines();
}

static bool isPetHubOpen() {
    return Version::curUIType == EnumUIType::PanelSelectPet;
}

Routine SelectManager::enterPets() {
    constexpr float cameraWay = 0.4f;  // seconds
    tai->setActive(false);
    co_await gameSeconds(cameraWay);
    // The player may have left the hub during the wait.
    if (!isPetHubOpen()) co_return;
    tai->setActive(!isUpdate);
    start(showPet());
}

void SelectManager::movePet(bool hasTai) {
    if (hasTai) {  // it greets each pet
        tai->setActive(false);
        tai->setActive(true);
    }
    ClosePet();
    start(showPet());
}

// Pops up on its stand. In the upgrade view it is there at once.
Routine SelectManager::showPet() {
    // The pet's number is read after this wait, so the one shown is the one that is current by
    // then.
    co_await nextFrame();
    if (!isPetHubOpen()) co_return;
    const size_t number = size_t(DataManager::Instance->curPetI);
    Ref<UIRole>& model = uiPets.at(number);
    if (!model) model = pet.at(number).create<UIRole>(allPet);
    if (!model) co_return;
    Object& shown = model->object();
    shown.setActive(true);
    Tweens::stop(shown);
    // A pop-up that was cut short leaves the model small, so its full size is restored, also for
    // the upgrade view.
    shown.setLocalScale(vec3(1));
    if (!isUpdate) {
        constexpr float smallest = 0.001f, growing = 0.3f;  // seconds
        shown.setLocalScale(vec3(smallest));
        Tweens::scale(shown, vec3(1), growing);
    }
    model->objPetQ->setActive(true);
}

void SelectManager::CoverPets(bool isCovered) {
    // Without the showroom or the pet hub there is nothing to cover.
    if (!self || !UIManager::GetUIObject(EnumUIType::PanelSelectPet)) return;
    // Uncovering just switches on a model that exists already; creating one is left to showPet.
    if (isCovered)
        self->ClosePet();
    else if (Ref<UIRole> pet = self->currentPet())
        pet->object().setActive(true);
}

void SelectManager::PetUpdateCamera(const vec3& move, bool isToUpdate) {
    tai->setActive(!isToUpdate);
    MoveCamera(move);
}

// ---------------------------------------------------------------- closing

static void hideModels(const Object& group) {
    // Only the children go off; the group keeps its own state.
    for (Object* model : group.children())
        model->setActive(false);
}

void SelectManager::Close() {
    // The heroes' models stay as they are; CloseRole hides those.
    isShown = false;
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
    // Jumps to the end of a running glide, so that the new one starts from a settled place.
    Tweens::complete(*cameraTf);
    Tweens::moveLocal(*cameraTf, move, seconds);
}

void SelectManager::SkinCamera(const vec3& move, const vec3& angles) {
    // The angles change at once, while the place glides.
    cameraTf->setLocalAngles(angles);
    MoveCamera(move);
}
