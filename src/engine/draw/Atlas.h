#pragma once
#include <cstdint>
#include <functional>

#include "engine/draw/Sprite.h"

namespace engine {

// Textures that hold all letters and sprites in use, each drawn at the size it is shown in when first needed.
class Atlas {
public:
    struct Patch {
        int page = 0;
        vec2 topLeft{0};  // place on the page, pixels
        vec2 size{0};     // pixels
        vec2 corner{0};   // letters: lower left corner from the start on the base line, pixels
        float scale = 1;  // sprites: pixels that one panel unit takes
    };
    static Patch letter(char32_t code, bool bold, float pixels, float outline);
    static Patch sprite(const Sprite& sprite, float pixelsPerUnit);
    // A white spot, on the page that is in use anyway.
    static Patch white(int page);
    static constexpr int pageSize = 1024;  // pixels, both ways
    static unsigned texture(int page);

    // Scales are rounded up to a few steps, so that something that grows is not drawn anew at each size.
    static float drawnScale(float pixelsPerUnit);

    // Between two pictures of different sizes: a smaller one gives back the memory that it can't need.
    static void fitPicture();

    // Called before all pages are emptied because they are full: patches handed out until then must be drawn.
    static std::function<void()> beforeEmptied;
    // How often that was. All that shows is drawn anew then: a picture takes a hundred times as long.
    static int timesEmptied();
};

}  // namespace engine
