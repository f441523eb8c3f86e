#pragma once
#include "combat/Player.h"

// Where a pet of the team stands beside the hero: whatever way he looks, it doesn't hide him.
inline vec3 placeOfPet(const Player& hero, int number) {
    vec3 place = hero.PetTF.at(size_t(number))->position();
    const float lane = hero.object().position().x;
    place.x = lane - std::abs(place.x - lane);
    return place;
}
