#include "pets/Pet.h"

COMPONENT(Pet, TeamRole)
