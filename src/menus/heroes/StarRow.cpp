/*
 * Registers StarRow, whose methods are all defined in its header.
 */
#include "menus/heroes/StarRow.h"

COMPONENT(StarRow, Component)
