#pragma once
#include <string>

struct RolePropty_Data;

// The level at which a hero stops.
int heroLimit(int hero);
// He can still gain levels.
bool isHeroBelowLimit(int hero);
bool isHeroBelowLimit();  // the current one
// His way to the next level, 0 to 1; at the last one it is done. And the same as "EXP 23%".
float heroExpShare(int hero);
std::string heroExpText(int hero);

// What one more step of a stat's training makes of it; none after the last.
const RolePropty_Data* trainingAfter(const RolePropty_Data& row);

// Gives all heroes levels, at most up to the current one's limit, and saves.
void raiseHeroLevel(int levels);
