#pragma once
#include "config/FighterRows.h"
#include "config/RewardRows.h"
#include "data/SaveRecords.h"
#include "framework/Game.h"

// What the menus do for any pet. A pet is bought or made of fragments once; owned pets alone are raised.
namespace PetGrowth {

// Where the free steps end, and the panel after a lost level.
constexpr int fullLevel = 20;

PetProperty& saved(int pet);
PetProperty& chosen();  // whom the menus show

// What so many stars add, for the player to read.
std::string starBonus(int pet, int stars);

// One level costs one kind of good; a new pet costs fragments.
itemGet levelPrice(int pet);
itemGet fragmentPrice(int pet);
std::string priceText(const itemGet& price);  // of fragments also how many there are

// Both take the price, or offer what is missing: `tries` says how often, `again` goes on with one try less.
// True when the pet has it now; the save has it, too.
bool LevelUp(int pet, int levelLimit, int tries, Action<> again);
bool PieceCompose(int pet, int tries, Action<> again);

// The current hero's power with this pet, who may be still to get.
int powerWith(int pet);

}  // namespace PetGrowth
