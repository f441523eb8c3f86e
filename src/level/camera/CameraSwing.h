#pragma once
#include "combat/AnimaPoint.h"
#include "framework/Game.h"

// Swings a camera around its place, weaker each time by `attenuation` of the strength, until it is not above
// `least`. `quarter`: seconds of a quarter of a swing. Signs don't count. `done` runs when it rests again.
Routine swingCamera(Ref<Object> camera, CameraShakeType kind, float strength, float attenuation, float least,
                    float quarter, Action<> done);
