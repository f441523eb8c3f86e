/*
 * Keeps one list of pushed actions for the whole program and runs the one whose running owner lies
 * on top.
 */
#include "framework/PanelAction.h"

#include "framework/CoveredBy.h"

// Those that are pushed, the latest last.
static std::vector<PanelAction*>& stack() {
    static std::vector<PanelAction*> actions;
    return actions;
}

void PanelAction::push(Component& owner, std::function<void()> action) {
    // Leaves the list first, so that this object stands in it once, and at the end.
    pop();
    this->owner = owner;
    this->action = std::move(action);
    stack().push_back(this);
}

void PanelAction::pop() {
    std::erase(stack(), this);
}

void PanelAction::runTopmost() {
    PanelAction* topmost = nullptr;
    // An owner that isn't running is passed over but stays listed, and counts again once it runs.
    for (PanelAction* each : stack())
        if (each->owner && each->owner->running() && (!topmost || isCoveredBy(*topmost->owner, *each->owner)))
            topmost = each;
    if (!topmost) return;
    auto action = topmost->action;  // it may end its owner
    action();
}
