#pragma once
#include "config/RewardRows.h"

// How many of a thing there are this time; 0 when its chance fails.
int rollCount(const ItemList& drop);

// The row of the chosen level in the chosen mode, normal or hard; none when the table has none.
const StageProduce_Data* selectedProduce();
