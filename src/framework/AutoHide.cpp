#include "engine/core/Type.h"
#include "framework/Game.h"

// Hides its object again after some time. A pause doesn't stop it.
class AutoHide : public Component {
public:
    float life = 1;  // seconds
    FIELDS(life)

    void enable() override { curLife = life; }
    void frame() override {
        curLife -= Time::realStep();
        if (curLife < 0) object().setActive(false);
    }

private:
    float curLife = 0;  // seconds left
};
COMPONENT(AutoHide, Component)
