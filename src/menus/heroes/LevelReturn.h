#pragma once

// Menus that make a hero stronger also open over a level that he is about to lose, or has lost. When one of
// them closes, this shows again what it covered there. False when there is no such level: the menu leads to
// its hub.
bool returnToLevel();

// There is such a level.
bool isOverLevel();

// The way back from a menu of gear: to such a level, or to the hub from which the player came.
void returnFromMenu();
