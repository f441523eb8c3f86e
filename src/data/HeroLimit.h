#pragma once

// The level at which a hero stops.
int heroLimit(int hero);
// He can still gain levels.
bool isHeroBelowLimit(int hero);
bool isHeroBelowLimit();  // the current one
