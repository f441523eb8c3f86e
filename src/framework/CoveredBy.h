#pragma once
#include "framework/Game.h"

// Of one interface, what is drawn later covers the rest. What stands elsewhere can't be compared: there
// `upper` does.
bool isCoveredBy(const Component& lower, const Component& upper);
