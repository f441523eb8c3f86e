#pragma once
#include "data/ItemIdEnum.h"

// Fragments that a pet lacks, for the shortage pop-up.
struct TempUse {
    ItemIdEnum itemIdEnum{};  // the fragment
    int curSelect = 0;        // the pet
};
