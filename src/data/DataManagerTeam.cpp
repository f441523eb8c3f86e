/*
 * Answers questions about owned and chosen pets and fills the teams automatically. curPlayerArray
 * and curPetArray hold indexes into the saved heroes and pets, with -1 for an empty place.
 * GetTeamRoles and GetTeamPets let chooseBest fill them, then make whoever stands in the first
 * place the current one.
 */
#include "data/DataManager.h"

bool DataManager::isHavePet() const {
    return std::ranges::any_of(_savePets, &PetProperty::isHave);
}

int DataManager::SelectLastPet() const {
    // Pet 0 isn't tested, since 0 is also the answer when no pet is owned. Callers ask isHavePet
    // first, as SetSaveData does.
    for (int i = int(_savePets.size()) - 1; i > 0; --i)
        if (_savePets[i].isHave) return i;
    return 0;
}

bool DataManager::CheckCurPetIsFight(int curPet) const {
    // The test for a negative number must come first: -1 would match an empty place and then be
    // used as an index.
    return curPet >= 0 && GetcurPetFightIndex(curPet) >= 0 && _savePets[curPet].isHave;
}

int DataManager::GetcurPetFightIndex(int curID) const {
    auto found = std::ranges::find(curPetArray, curID);
    return found == curPetArray.end() ? -1 : int(found - curPetArray.begin());
}

int DataManager::GetIsPetFightFull() const {
    // Looks for the first empty place, so -1 here means that the team is full.
    return GetcurPetFightIndex(-1);
}

// Fills the places with the best of all that are owned, best first, and with -1 when there are no more.
// `rank` says how good one is; at equal rank the first counts.
template <class Saved, size_t count, size_t places, class Rank>
static void chooseBest(const std::array<Saved, count>& all, std::array<int, places>& team, Rank rank) {
    std::vector<int> owned;
    for (int i = 0; i < int(count); ++i)
        if (all[i].isHave) owned.push_back(i);
    std::ranges::stable_sort(owned, std::greater(), rank);
    // Cuts or pads to the team's size: with three places, owned pets 4 and 1 become 4, 1, -1.
    owned.resize(places, -1);
    std::ranges::copy(owned, team.begin());
}

void DataManager::GetTeamRoles() {
    if (std::ranges::count(_savePlayers, true, &SavePlayer::isHave) < 2) {
        showToast("PLAYER_SIZE_LESS_2");
        return;
    }
    // Tuples compare from the left: level counts only at equal stars, and power only when the
    // level is equal too.
    chooseBest(_savePlayers, curPlayerArray, [this](int i) {
        return std::tuple(_savePlayers[i].stageI, _savePlayers[i].level, fighterPower[i]);
    });
    curPlayerI = curPlayerArray[0];
}

void DataManager::GetTeamPets() {
    if (!isHavePet()) {
        showToast("NOT_HAVE_PET");
        return;
    }
    chooseBest(_savePets, curPetArray,
               [this](int i) { return std::tuple(_savePets[i].petStageI, _savePets[i].petLevel); });
    curPetI = curPetArray[0];
}
