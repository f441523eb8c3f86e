#pragma once
#include "engine/content/Element.h"

namespace engine {

// A copy of an element in which each repeated one below it is written out; see Braces.
Element writtenOut(const Element& element);

}  // namespace engine
