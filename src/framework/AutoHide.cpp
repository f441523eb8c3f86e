#include "engine/core/Type.h"
#include "framework/Tool.h"

// Hides its object again after some time. A pause doesn't stop it.
class AutoHide : public Component {
public:
    float life = 1;  // seconds
    FIELDS(life)

    void enable() override {
        Tool::SetCoroutine(
            *this, [this] { object().setActive(false); }, life, true);
    }
};
COMPONENT(AutoHide, Component)
