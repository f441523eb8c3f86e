#pragma once
#include "engine/core/Maths.h"

// Colours that the drawing itself uses; all others stand in content.
namespace engine::palette {

inline constexpr Color ink{0x14 / 255.f, 0x16 / 255.f, 0x2B / 255.f, 1};

}  // namespace engine::palette

// How much of the light, from the upper left and a little from the front, a face must get for its tone. Faces
// that look at the eye stay in the middle tone.
namespace engine::tones {

inline constexpr float brightFrom = 0.78f, shadeBelow = 0.25f, middle = 0.5f;
inline constexpr float bright = 1.35f, shade = 0.62f;  // times the colour

}  // namespace engine::tones
