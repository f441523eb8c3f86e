#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

// What throws somebody, and swells as it does.
class SpringPad : public Component {
public:
    Template colliderEffectObj;  // shown at each launch
    FIELDS(colliderEffectObj)

    void wake() override { initScale = object().localScale(); }

protected:
    void bounce();

private:
    vec3 initScale{1};
};
