#include "framework/PanelAction.h"
#include "framework/SoundManager.h"

// A part of a panel that the back key closes first.
class BackKey : public Component {
public:
    Event<> pressed;
    FIELDS(pressed)

    void enable() override {
        back.push(*this, [this] {
            SoundManager::self->SetEffectAC(SoundManager::self->exit);
            pressed();
        });
    }
    void disable() override { back.pop(); }

private:
    PanelAction back;
};
COMPONENT(BackKey, Component)
