#include "framework/PanelAction.h"
#include "framework/SoundManager.h"

// A part of a panel that the back key closes first.
class BackKey : public Component {
public:
    Event<> pressed;
    SoundClip sound;  // that of the button that it stands for
    FIELDS(pressed, sound)

    void enable() override {
        back.push(*this, [this] {
            SoundManager::self->playPress(sound);
            pressed();
        });
    }
    void disable() override { back.pop(); }

private:
    PanelAction back;
};
COMPONENT(BackKey, Component)
