/*
 * Lends the place's outline light to materials whose own rim power is not above zero.
 */
#include "enemies/RimLight.h"

COMPONENT(RimLight, Component)

Ref<RimLight> RimLight::Instance;

void RimLight::shineOn(Material& figure) {
    if (!Instance || !Instance->running() || figure.rimPower() > 0) return;
    figure.set("_RimColor", Instance->color);
    figure.set("_RimPower", Instance->power);
}
