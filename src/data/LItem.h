#pragma once
#include <string>

#include "engine/core/Fields.h"

// An item of the catalogue, with what the player has of it.
struct LItem {
    int itemId = 0;
    std::string name, description;  // text keys
    std::string spriteName;         // icon
    bool isCopy = false;
    std::string tag;  // category: "MATERIAL", "DEBRIS", "GEM" or none
    FIELDS(itemId, name, description, spriteName, isCopy, tag)

    // Changes reach the save with Save().
    int Count = 0;
    int Level = 1;

    void Init();  // reads count and level from the save
    void Save();
};
