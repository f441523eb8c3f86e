#pragma once
#include <span>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Paper.h"
#include "engine/draw/Rect.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Text.h"

namespace engine {

// How much of a sprite shows: bars that run empty, cooldowns that sweep round.
struct Fill {
    enum class Way { Whole, Horizontal, Vertical, Radial };
    Way way = Way::Whole;
    float amount = 1;      // 0 to 1
    bool fromEnd = false;  // from the right or the top; radial: counter-clockwise
    float startAngle = 0;  // radial: degrees clockwise from the top
};

// Draws flat things back to front, gathered into few draw calls: the interface, and sprites in the world.
// Handed to everything that draws itself in a camera's picture; keep none.
class Canvas2D {
public:
    // --- what holds for all that follows
    // Panel units of the thing that is drawn, to world.
    void place(const mat4& toWorld);
    // Opacity of the whole group.
    void setAlpha(float alpha) { alpha_ = alpha; }
    float alpha() const { return alpha_; }
    // Cuts off what lies outside, in the units of the placement in force now. Masks within masks meet.
    void pushMask(const Rect& rect);
    void popMask();

    // --- shapes
    void sprite(const Sprite& sprite, const Rect& rect, const Color& color = {}, const Fill& fill = {});
    void rect(const Rect& rect, const Color& color, const Fill& fill = {});
    void polygon(std::span<const vec2> corners, const Color& color);  // convex
    void line(vec2 from, vec2 to, float width, const Color& color);
    // `corner` is the lower left corner of the room that the text was laid out for.
    void text(const Text& text, vec2 corner, const Color& color);

    // Pixels that one unit of the placement takes.
    float pixelsPerUnit() const { return pixelsPerUnit_; }

    // --- for the camera's picture that it draws in
    // Also starts anew: no masks, full opacity.
    void begin(const View& view, bool behindSolids);
    const View& view() const { return view_; }
    // What was gathered goes into the picture.
    void flush();

private:
    // Corners with their places on the page, in pixels.
    struct Corner {
        vec4 at;
        vec2 uv;
    };
    vec4 project(vec2 point) const;  // on a whole pixel where nothing is turned
    void piece(const Rect& rect, vec2 uvFrom, vec2 uvTo, int page, uint32_t color);
    void emit(std::span<const Corner> corners, int page, uint32_t color);
    void maskHalf(vec2 point, vec2 inward);
    template <class Draw>
    void filled(const Rect& rect, const Fill& fill, Draw draw);
    uint32_t tint(const Color& color) const;

    View view_;
    mat4 toClip_{1};
    vec2 halfScreen_{640, 360};
    std::vector<Paper::SpriteCorner> vertices_;
    std::vector<vec3> halves_;        // of the masks: inside where the product with clip x, y, w is positive
    std::vector<size_t> maskStarts_;  // of each mask in halves_
    int page_ = 0;
    float alpha_ = 1;
    float pixelsPerUnit_ = 1;
    bool upright_ = true;
    bool behindSolids_ = false;
};

}  // namespace engine
