#pragma once
#include "data/SaveRecords.h"

// Experience helps a pet as far as its stars reach.
inline bool gainsExp(const PetProperty& pet) {
    constexpr int levelsPerStar = 10;
    return pet.petLevel < pet.petStageI * levelsPerStar;
}
// Only the player's own eat.
inline bool mayEat(const PetProperty& pet) {
    return pet.isHave && gainsExp(pet);
}
