#pragma once

// The level at which a hero stops.
int levelCapOf(int hero);
// He stands below it.
bool canGainLevels(int hero);
