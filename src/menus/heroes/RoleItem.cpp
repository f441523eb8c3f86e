/*
 * Puts a pressed hero or pet into the selected place of the team and tells the panel around it.
 * Init or InitPet binds the item to a number and to one of the two lists. Onclick branches on
 * that, edits the team in the player data, and leaves saving and the events to finish.
 */
#include "menus/heroes/RoleItem.h"

#include "data/DataManager.h"
#include "framework/ImageManager.h"

COMPONENT(RoleItem, Component)

void RoleItem::Init(int hero) {
    const SavePlayer& saved = DataManager::Instance->_savePlayers.at(size_t(hero));
    RoleID = hero;
    isPet = false;
    curImag->sprite = ImageManager::spSkin(hero, saved.curSkinI);
    obj_Lock->setActive(!saved.isHave);
}

void RoleItem::InitPet(int pet) {
    RoleID = pet;
    isPet = true;
    curImag->sprite = ImageManager::spItem(DataManager::GetPetItemId(pet));
    obj_Lock->setActive(!DataManager::Instance->_savePets.at(size_t(pet)).isHave);
}

void RoleItem::Onclick() {
    if (isPet)
        choosePet();
    else
        chooseHero();
}

void RoleItem::chooseHero() {
    DataManager& data = *DataManager::Instance;
    // A hero on trial passes too, though he isn't owned.
    if (!data._savePlayers[size_t(RoleID)].isHave && RoleID != data.TryPlayerId) {
        data.showToast("Please_unlock_role_first");
        return finish(false);
    }
    auto& team = data.curPlayerArray;
    // The team has places 0 and 1, so 1 minus one gives the other.
    size_t place = size_t(data.curSelectIndex), other = 1 - place;
    if (team[other] == RoleID) {
        if (team[place] < 0) return;  // the leader can't leave his place empty
        // With team {2, 5} and place 0, a press on 5 gives {5, 2}: they swap, and no hero stands
        // twice.
        team[other] = team[place];
    }
    team[place] = RoleID;
    // Place 0 leads, whichever place was changed.
    data.curPlayerI = team[0];
    finish(true);
}

void RoleItem::choosePet() {
    DataManager& data = *DataManager::Instance;
    if (!data._savePets[size_t(RoleID)].isHave) {
        data.showToast("Please_unlock_pet_first");
        return finish(false);
    }
    auto& team = data.curPetArray;
    size_t place = size_t(data.curSelectPetIndex);
    // A pet that is in the team already swaps places; a negative index means that it isn't.
    if (int before = data.GetcurPetFightIndex(RoleID); before >= 0) team[size_t(before)] = team[place];
    team[place] = RoleID;
    finish(true);
}

void RoleItem::finish(bool isChosen) {
    if (isChosen) chosen();
    DataManager::Instance->SetSaveData();
    changed();
}
