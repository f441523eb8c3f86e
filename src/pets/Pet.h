#pragma once
#include "combat/PetType.h"
#include "combat/TeamRole.h"

// A companion pet in a level.
class Pet : public TeamRole {
public:
    PetType petType = PetType::Brukka;
    FIELDS(petType)

    int curArrayIndex = 0;  // its place in the team, 0 to 2
};
