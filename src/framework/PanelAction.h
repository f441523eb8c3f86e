#pragma once
#include <functional>

#include "framework/Game.h"

// What the device's back key does: the action that was pushed last, as long as its owner shows. Whoever
// pushed an action takes back exactly that one.
class PanelAction {
public:
    PanelAction() = default;
    PanelAction(const PanelAction&) = delete;
    PanelAction& operator=(const PanelAction&) = delete;
    ~PanelAction() { pop(); }

    // In place of an earlier one of this object.
    void push(Component& owner, std::function<void()> action);
    void pop();

    // Runs the last action. False when there is none.
    static bool runLast();

private:
    Ref<Component> owner;
    std::function<void()> action;
};
