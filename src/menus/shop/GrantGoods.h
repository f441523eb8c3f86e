#pragma once
#include <vector>

#include "config/RewardRows.h"

// Gives the player all of it, saves, and shows what he has got.
void grantGoods(const std::vector<itemGet>& goods);
