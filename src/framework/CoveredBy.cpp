/*
 * Finds which of two objects comes later in their tree by comparing their ways down from the root.
 */
#include "framework/CoveredBy.h"

namespace {

struct Place {
    const Object* root;
    std::vector<int> way;  // from there: places among siblings
};

Place placeOf(const Object& object) {
    Place place{&object, {}};
    while (Ref<Object> parent = place.root->parent()) {
        // The climb starts at the object, so each index goes in front.
        place.way.insert(place.way.begin(), place.root->indexInParent());
        place.root = &*parent;
    }
    return place;
}

}  // namespace

bool isCoveredBy(const Component& lower, const Component& upper) {
    Place below = placeOf(lower.object()), above = placeOf(upper.object());
    // Compared index by index: {0, 2} lies below {1}, and a parent {0} below its child {0, 1}. An
    // object also counts as covered by itself.
    return below.root != above.root || below.way <= above.way;
}
