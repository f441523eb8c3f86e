/*
 * Shows the team's heroes and pets and the lists to choose them from, all held in DataManager.
 * enable closes the lists, then repairs the team before RefreshPage draws it, since drawing makes
 * the first hero the current one. Pressing a place notes its index and fills a list with a cell
 * for each hero or pet. RefreshPage raises changed last, when the powers are up to date.
 */
#include "menus/front/LineUp.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "framework/ImageManager.h"
#include "menus/heroes/RoleItem.h"

COMPONENT(LineUp, Component)

void LineUp::enable() {
    ClosePetAndRole();
    repair();
    RefreshPage();
}

// The first place needs a hero whom the player owns.
void LineUp::repair() {
    DataManager& data = *DataManager::Instance;
    // These are references into the team, so assigning them changes it.
    auto& [leader, partner] = data.curPlayerArray;
    if (leader >= 0 && data._savePlayers.at(size_t(leader)).isHave) return;
    // The old leader takes the second place, and whoever stood there leaves the team.
    if (leaderStepsBack || data.TryPlayerId != -1) partner = leader;
    leader = 0;
    // Nobody may stand in both places: a team of -1 and 0 becomes 0 and -1.
    if (partner == leader) partner = -1;
    data.SetSaveData();
}

// The player owns somebody who has no place yet.
static bool isAnyoneFree(const auto& all, const auto& team) {
    for (int i = 0; i < int(all.size()); ++i)
        if (all[size_t(i)].isHave && std::ranges::find(team, i) == team.end()) return true;
    return false;
}

void LineUp::RefreshPage() {
    DataManager& data = *DataManager::Instance;
    data.curPlayerI = data.curPlayerArray[0];
    data.GetPower();
    ConfigData& config = ConfigData::Instance();
    for (size_t i = 0; i < hero.size(); ++i) {
        int id = data.curPlayerArray.at(i);
        if (id < 0) {
            // An empty place is told whether the player has somebody left to put there.
            hero[i]->ShowEmpty(isAnyoneFree(data._savePlayers, data.curPlayerArray));
            continue;
        }
        const SavePlayer& saved = data._savePlayers.at(size_t(id));
        hero[i]->Show(ImageManager::spSkin(id, saved.curSkinI), config.roleConfigData[id][saved.level].name,
                      saved.level, saved.stageI);
    }
    for (size_t i = 0; i < pet.size(); ++i) {
        int id = data.curPetArray.at(i);
        // A pet in the team that the player doesn't own counts as an empty place, unless
        // showsMissingPets is set.
        if (id < 0 || !(showsMissingPets || data._savePets.at(size_t(id)).isHave)) {
            pet[i]->ShowEmpty(isAnyoneFree(data._savePets, data.curPetArray));
            continue;
        }
        const PetProperty& saved = data._savePets[size_t(id)];
        pet[i]->Show(ImageManager::spItem(DataManager::GetPetItemId(id)),
                     config.petConfigData[id][saved.petLevel].name, saved.petLevel, saved.petStageI);
    }
    changed();
}

// ---------------------------------------------------------------- choosing

void LineUp::OnclickSelectRole(int index) {
    // Pressing again closes the list.
    obj_SelectRole->setActive(!obj_SelectRole->active());
    DataManager::Instance->curSelectIndex = index;
    InitRole();
}

void LineUp::OnclickSelectPet(int index) {
    if (endsPetLesson) {
        DataManager::Instance->SetEndTeach();
        DataManager::Instance->isFirstPet = 1;
    }
    obj_SelectPet->setActive(!obj_SelectPet->active());
    DataManager::Instance->curSelectPetIndex = index;
    InitPet();
}

void LineUp::ClosePetAndRole() {
    obj_SelectRole->setActive(false);
    // A line-up may come without a pet list.
    if (obj_SelectPet) obj_SelectPet->setActive(false);
}

static void empty(const Object& list) {
    // Goes over a copy, because destroying a cell may change the list of children.
    for (Object* cell : std::vector(list.children()))
        cell->destroy();
}

void LineUp::InitRole() {
    empty(*trans_Parent);
    // Cells are made for heroes the player doesn't own as well; each gets its index.
    for (int hero = 0; hero < int(DataManager::Instance->_savePlayers.size()); ++hero)
        roleItem.create<RoleItem>(trans_Parent)->Init(hero);
}

void LineUp::InitPet() {
    empty(*trans_PetParent);
    for (int pet = 0; pet < int(DataManager::Instance->_savePets.size()); ++pet)
        roleItem.create<RoleItem>(trans_PetParent)->InitPet(pet);
}

void LineUp::OnclickOnekeySelect() {
    DataManager::Instance->GetTeamRoles();
    DataManager::Instance->GetTeamPets();
    // Both choices are saved together before the places are drawn again.
    DataManager::Instance->SetSaveData();
    RefreshPage();
}
