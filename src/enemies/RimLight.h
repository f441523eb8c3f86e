#pragma once
#include "engine/draw/Material.h"
#include "framework/Game.h"

// In a place: the light on the outlines of its enemies. They are dark, and would sink into dark hills.
class RimLight : public Component {
public:
    Color color;
    float power = 1;  // 1: all of the outline
    FIELDS(color, power)

    // Lights a figure that has no glow of its own, if this place has such a light.
    static void shineOn(Material& figure);

    void enable() override { Instance = *this; }

private:
    static Ref<RimLight> Instance;
};
