#pragma once
#include "framework/Panel.h"

// The way from a hub to a map or a dungeon: loads what levels need, closes the hub and opens `next`. A map
// shows the level to play next. Runs on the hub.
Routine leaveForLevels(Panel& hub, EnumUIType next);
// The same without the wait, for when nothing has to be loaded.
void enterLevels(Panel& hub, EnumUIType next);
