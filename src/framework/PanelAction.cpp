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

bool PanelAction::runLast() {
    while (!stack().empty()) {
        PanelAction& last = *stack().back();
        if (last.owner && last.owner->running()) {
            auto action = last.action;  // it may end its owner
            action();
            return true;
        }
        last.pop();
    }
    return false;
}
