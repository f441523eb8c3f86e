#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

// Noto Sans CJK, regular and bold.
class Font {
public:
    // From a letter's start to the next one's, in parts of the size.
    static float advance(char32_t code, bool bold);
    // The base line stands this far below the middle of a line, in parts of the size.
    static constexpr float baseline = 0.38f;

    // A letter drawn white, with ink around it when `outline` (pixels) is above 0. Premultiplied RGBA.
    struct Picture {
        glm::ivec2 size{0};
        glm::ivec2 corner{0};  // of its upper left pixel, from the start on the base line, y up
        std::vector<uint8_t> pixels;
    };
    static Picture draw(char32_t code, bool bold, float size, float outline);
};

// The letters of a text in UTF-8; broken bytes become "?".
std::u32string letters(std::string_view text);

}  // namespace engine
