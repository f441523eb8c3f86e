#pragma once
#include <span>

#include "engine/core/Maths.h"

namespace engine {

// What all cameras draw on. It notes what is drawn, and at the end paints the parts that changed since the
// last picture; the others stay.
class Paper {
public:
    // How a row of shapes is drawn.
    struct Way {
        enum class Look {
            Plain,   // triangles of one colour each
            Smooth,  // triangles whose colours run from corner to corner
            Round,   // triangles whose tone follows the light at each pixel
            Line,    // four corners: a line with round ends
            Sprite,  // four corners on a page of the atlas
        };
        enum class Depths { Ignored, Tested, Set };
        Look look = Look::Plain;
        Depths depths = Depths::Ignored;
        bool blends = true;
        bool shows = true;  // else it only sets depths
        int page = 0;       // of the atlas
        mat4 toClip{1};     // for triangles
        Color fog;          // for Round
    };
    // Of all triangles; colours are multiplied by their opacity, but for Round.
    struct Corner {
        vec3 at;
        uint32_t color;
        uint8_t light, fog, unused[2];
    };
    struct LineCorner {
        vec3 at;                            // clip space
        float along, across, length, half;  // pixels
        uint32_t color;
    };
    struct SpriteCorner {
        vec4 at;        // clip space
        uint16_t u, v;  // 64 for a pixel of the page
        uint32_t color;
    };

    static void begin(glm::ivec2 size);
    static bool isEmpty();                  // nothing was drawn since the picture began
    static void clear(const Color* color);  // and the depths
    static void draw(const Way& way, std::span<const Corner> corners);
    static void draw(const Way& way, std::span<const LineCorner> corners);
    static void draw(const Way& way, std::span<const SpriteCorner> corners);
    // Paints all that was noted so far, for those who read the picture, paint into it themselves, or are
    // about to change a page. Nothing is kept for the next picture then.
    static void paintNow();
    // False when the picture is the last one, which shows already.
    static bool end();

    // Textures whose colours stand in the order that a software renderer copies quickest: `count` pixels of
    // r, g, b, a are put in that order.
    static unsigned textureFormat();
    static void orderColors(uint8_t* pixels, size_t count);
};

}  // namespace engine
