/*
 * Registers the pet card, whose fields other code fills; it has no logic.
 */
#include "battle_ui/PetCard.h"

COMPONENT(PetCard, Component)
