#pragma once
#include <string>

namespace engine {
struct Sprite;
}

// How fights and their results name and picture a hero.

std::string heroName(int hero);
// "Ruskel Lv. 12"
std::string heroTitle(int hero, int level);
// In the skin that he wears.
const engine::Sprite* heroPortrait(int hero);
// "Brukka Lv. 4"
std::string petTitle(int pet);
