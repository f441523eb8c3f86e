#pragma once
#include "config/FighterRows.h"

// What the table says of a pet at this level, or at the one that it has. Where a row is missing the nearest
// one counts, with a line in the log.
const Pet_Data& petRow(int pet, int level);
const Pet_Data& petRow(int pet);
