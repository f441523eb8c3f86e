#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/content/Template.h"
#include "framework/Game.h"

// One model at a time, out of those that can be shown.
class DisplayItem : public Component {
public:
    enum Kind { Hero = 1, Pet = 2, Weapon = 3, Holy = 4 };

    std::vector<Template> role;                      // hero × 3 + skin
    std::vector<Template> pet;                       // by pet
    std::vector<Template> holy;                      // by holy item
    std::vector<const AnimatorController*> stances;  // by hero
    const AnimatorController* poses = nullptr;       // how pets stand
    FIELDS(role, pet, holy, stances, poses)

    // The hero in its current skin, the pet or the holy item of this index, or this weapon of the current
    // hero. Nothing where there is no model.
    void Init(int kind, int index);
    void HideAll();
    // What menus put into a hero's hand: one who is still to be had shows his best.
    static int weaponOf(int hero);
    // Lets the hero or pet stand still.
    void SetRoleIdle();
    void SetPetIdle() { SetRoleIdle(); }
    CALLABLE(SetRoleIdle, SetPetIdle)

    // Shows or hides objects: all alike, or one unlike the others.
    static void AllTrue(const std::vector<Ref<Object>>& objects, bool isTrue);
    static void OnlyOne(const std::vector<Ref<Object>>& objects, bool isOneTrue, int index);

    // Models are drawn over all panels: one that a window darkens rests meanwhile.
    void lateFrame() override;
    static bool isCovered(const Object& model);

private:
    Ref<Object> buildWeapon(const Template& figure, int index);

    Ref<Object> shown;
    bool isIdle = false;  // SetRoleIdle was called for it
};
