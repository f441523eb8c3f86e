#pragma once
#include "engine/ui/Image.h"

// How full a bar of life shows: who lives shows a bit of colour. The slanting end of most bars hides the
// first units.
inline float lifeFill(float share, const Image& bar, float leastUnits = 15) {
    const float least = leastUnits / bar.area().size().x;
    return share > 0 ? std::clamp(share, least, 1.f) : 0;
}
