#pragma once
#include <functional>

#include "framework/Game.h"

// What the device's back key does: the action of what lies on top, and of several there the one that was
// pushed last. Those whose owner doesn't show don't count. Whoever pushed an action takes back exactly that
// one.
class PanelAction {
public:
    PanelAction() = default;
    PanelAction(const PanelAction&) = delete;
    PanelAction& operator=(const PanelAction&) = delete;
    ~PanelAction() { pop(); }

    // In place of an earlier one of this object.
    void push(Component& owner, std::function<void()> action);
    void pop();

    // Runs that one. It makes its own sound: a key that does nothing is silent.
    static void runTopmost();

private:
    Ref<Component> owner;
    std::function<void()> action;
};
