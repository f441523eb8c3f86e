#pragma once
#include "engine/core/Maths.h"

// Colours that the drawing itself uses; all others stand in content.
namespace engine::palette {

inline constexpr Color ink{0x14 / 255.f, 0x16 / 255.f, 0x2B / 255.f, 1};

}  // namespace engine::palette
