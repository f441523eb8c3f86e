#include "framework/PanelAction.h"

// A part of a panel that the back key closes first.
class BackKey : public Component {
public:
    Event<> pressed;
    FIELDS(pressed)

    void enable() override {
        back.push(*this, [this] { pressed(); });
    }
    void disable() override { back.pop(); }

private:
    PanelAction back;
};
COMPONENT(BackKey, Component)
