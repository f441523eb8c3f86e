#pragma once

// The level at which a hero stops.
int heroLimit(int hero);
// He can still gain levels.
bool isHeroBelowLimit(int hero);
bool isHeroBelowLimit();  // the current one

// Gives all heroes levels, at most up to the current one's limit, and saves.
void raiseHeroLevel(int levels);
