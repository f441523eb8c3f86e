#pragma once
#include "data/Stored.h"

// The rating prompt was due while the player looked at what is new in the hub: the next victory asks.
inline Stored<int> isRatingWaiting{"isRatingWaiting"};
