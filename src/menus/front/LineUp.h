#pragma once
#include "engine/content/Template.h"
#include "menus/front/TeamPlace.h"

// The team as screens before a level show it: the hero who plays, his partner and three pets. Pressing a
// place opens a list to choose from; another button takes the best.
class LineUp : public Component {
public:
    std::vector<Ref<TeamPlace>> hero;  // who plays, and his partner
    std::vector<Ref<TeamPlace>> pet;
    Ref<Object> obj_SelectRole, obj_SelectPet;  // the two lists,
    Ref<Object> trans_Parent, trans_PetParent;  // what holds their cells,
    Template roleItem;                          // and one cell
    bool leaderStepsBack = false;   // a hero who can't lead becomes the partner, not only the one on trial
    bool showsMissingPets = false;  // also pets in the team that the player doesn't own
    bool endsPetLesson = false;     // its list of pets is the one that the lesson on pets leads to
    Event<> changed;                // the places were drawn anew: so must be what depends on them
    FIELDS(hero, pet, obj_SelectRole, trans_Parent, roleItem, leaderStepsBack, showsMissingPets,
           endsPetLesson, changed)
    OPTIONAL_FIELDS(obj_SelectPet, trans_PetParent)  // some screens choose heroes alone

    void RefreshPage();
    void OnclickSelectRole(int index);
    void OnclickSelectPet(int index);
    void ClosePetAndRole();
    void OnclickOnekeySelect();
    CALLABLE(RefreshPage, OnclickSelectRole, OnclickSelectPet, ClosePetAndRole, OnclickOnekeySelect)

    void enable() override;

private:
    void repair();
    void InitRole();
    void InitPet();
};
