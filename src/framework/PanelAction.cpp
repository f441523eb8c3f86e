#include "framework/PanelAction.h"

// Those that are pushed, the latest last.
static std::vector<PanelAction*>& stack() {
    static std::vector<PanelAction*> actions;
    return actions;
}

void PanelAction::push(Component& owner, std::function<void()> action) {
    pop();
    this->owner = owner;
    this->action = std::move(action);
    stack().push_back(this);
}

void PanelAction::pop() {
    std::erase(stack(), this);
}

namespace {

struct Place {
    const Object* root;
    std::vector<int> way;  // from there: places among siblings
};

Place placeOf(const Object& object) {
    Place place{&object, {}};
    while (Ref<Object> parent = place.root->parent()) {
        place.way.insert(place.way.begin(), place.root->indexInParent());
        place.root = &*parent;
    }
    return place;
}

// Of one interface, what is drawn later. What stands elsewhere can't be compared.
bool isCoveredBy(const Component& lower, const Component& upper) {
    Place below = placeOf(lower.object()), above = placeOf(upper.object());
    return below.root != above.root || below.way <= above.way;
}

}  // namespace

bool PanelAction::runTopmost() {
    PanelAction* topmost = nullptr;
    for (PanelAction* each : stack())
        if (each->owner && each->owner->running() && (!topmost || isCoveredBy(*topmost->owner, *each->owner)))
            topmost = each;
    if (!topmost) return false;
    auto action = topmost->action;  // it may end its owner
    action();
    return true;
}
