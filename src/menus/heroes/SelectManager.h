#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

class SkillStage;
class UIRole;

// The showroom behind the menus of heroes and pets: a stage with a camera, and a model of each pet and of
// each hero in each of his skins. It shows whom the player data names as current. It is switched on while one
// of these menus is the main page.
class SelectManager : public Component {
public:
    static Ref<SelectManager> self;

    Ref<Object> cameraTf;         // its camera rig
    Ref<Object> bg, tai;          // backdrop, and the stand of the pets
    Ref<Object> allRole, allPet;  // hold the models
    std::vector<Template> role;   // models of heroes: hero × 3 + skin
    std::vector<Template> pet;    // and of pets, by their number
    // The camera's place before a hero, and before a pet.
    vec3 Pos_selectRole{0}, Pos_selectPet{0};
    Ref<SkillStage> skillStage;
    FIELDS(cameraTf, bg, tai, allRole, allPet, role, pet, Pos_selectRole, Pos_selectPet, skillStage)

    // The current hero's model; none before it is first shown.
    Ref<UIRole> current() const;
    // A skin that he has on here whatever he wears, -1 none. PanelSkin sets it.
    int triedSkin = -1;

    void StartZandor();   // the hero hub opens
    void ChangeRole();    // shows the current hero alone
    void UpdateWeapon();  // the current hero may have another one in his hand
    void SetIdle();
    void SetOnlyIdle();
    void SetComeIn();

    Ref<UIRole> currentPet() const;  // likewise
    bool isUpdate = false;           // the pets' upgrade view is open; their hub sets it
    void StartPet();                 // the pet hub opens
    void movePet(bool hasTai);       // the hub shows another one, or the same anew. hasTai: on its stand
    static void CoverPets(bool isCovered);                    // a menu opens over the pet hub, or closes
    void PetUpdateCamera(const vec3& move, bool isToUpdate);  // into the upgrade view, and back
    void StopPets();                                          // none that was to appear does

    bool isShown = false;  // a screen has it as its background
    void Close();          // another screen takes over
    void CloseRole();
    void ClosePet();

    // --- the camera, to a place from the showroom's middle
    void UpdateCamera(const vec3& move, bool isToUpdate);  // isToUpdate false: back to the hub's page
    void MoveCamera(const vec3& move);
    void SkinCamera(const vec3& move, const vec3& angles);

    // While a hero makes his entrance before a camera of his own, the hub's buttons are hidden.
    void AnimatorBtnShow(bool isTrue);

    void wake() override;

private:
    size_t slot() const;
    void turnHeroes();
    Routine enterPets();
    Routine showPet();

    std::vector<Ref<UIRole>> uiPlayers;  // by slot, made when they are first shown
    std::vector<Ref<UIRole>> uiPets;     // likewise
};
