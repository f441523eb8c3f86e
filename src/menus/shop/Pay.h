#pragma once
#include <vector>

#include "config/RewardRows.h"
#include "framework/Game.h"

// Takes the price of something that a menu offers: all of it, or nothing. When there is too little of a good,
// a pop-up offers exactly what is missing and calls `retry` once the player has it; without a retry there is
// no pop-up. `forItemId` is the item that the price is for.
bool pay(const std::vector<itemGet>& price, int forItemId, Action<> retry = {});
