#pragma once
#include "menus/front/Item.h"

// What screens tell about the chosen level before it begins.

// Icons of what it can give, without counts.
void showDrops(const std::vector<Ref<Item>>& items);
// The goals of its stars, a line each. The object around a line shows while there is a goal for it; the star
// in there is lit once that was won.
void showStarGoals(const std::vector<Ref<Label>>& lines);
// The power of a team that will win, in the chosen mode.
int neededPower();
// The first hero of the team has less than that, and could gain levels. Never before the first victory.
bool isHeroTooWeak();
