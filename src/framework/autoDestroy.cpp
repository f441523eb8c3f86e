#include "engine/core/Type.h"
#include "framework/Tool.h"

// Hides its object after some game time. It isn't destroyed, so that pooled effects can use it.
class autoDestroy : public Component {
public:
    float t = 1;  // seconds
    FIELDS(t)

    void enable() override {
        Tool::SetCoroutine(
            *this, [this] { object().setActive(false); }, t);
    }
};
COMPONENT(autoDestroy, Component)
