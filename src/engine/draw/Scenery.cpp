/*
 * Draws what surrounds the scene: the sky with its stars and body, far ridges, round shadows on
 * the ground and sprites that face the camera. Sky and Silhouettes work in pixels of the picture,
 * all at one farthest depth, so there the later call lies over the earlier. BlobShadow keeps the
 * depth of each corner instead, and SpriteRenderer draws on the canvas with a matrix made from the
 * view.
 */
#include "engine/draw/Scenery.h"

#include "engine/core/Object.h"
#include "engine/core/Random.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Canvas2D.h"

namespace engine {

COMPONENT(Sky, Renderer)
COMPONENT(Silhouettes, Renderer)
COMPONENT(BlobShadow, Renderer)
COMPONENT(SpriteRenderer, Renderer)

static constexpr float farthest = 1;  // depth in the picture

// The sky switched on last sets the fog of the scene.
void Sky::enable() {
    // Not among the others: cameras that clear with the sky ask for it.
    Fog::scene() = {fog, fogColor, fogStart, fogEnd};
}

static void disc(Brush& brush, vec2 middle, float radius, const Color& color) {
    // As many corners as it takes to look round: stars are small, and many.
    std::array<vec2, 64> corners;
    // Radius 4 gives 14 corners, 1 the least of 8, and from about 84 pixels on it stays at 64, the
    // size of the array.
    const size_t count = std::clamp(size_t(7 * std::sqrt(radius)), size_t(8), corners.size());
    for (size_t i = 0; i < count; ++i) {
        float angle = float(i) * 2 * glm::pi<float>() / float(count);
        corners[i] = middle + vec2(std::cos(angle), std::sin(angle)) * radius;
    }
    brush.flat(std::span(corners.data(), count), farthest, color);
}

// What the shadow of another disc leaves of one.
static void moon(Brush& brush, const vec2& at, float radius, const Color& color) {
    constexpr vec2 shadowAt{0.4f, 0.21f};
    constexpr float shadow = 0.86f;
    // These angles are where the two circles meet: at 86.8 degrees on the disc and 113.6 on the
    // shadow both lie near (0.06, 1.00). They must be worked out anew when shadowAt or shadow
    // changes.
    constexpr float from = 86.8f, to = 328.6f, shadowFrom = 113.6f,
                    shadowTo = 301.8f;  // degrees, between the horns
    std::array<vec2, 64> corners;
    const size_t half = corners.size() / 2;
    auto onArc = [&](float angle, const vec2& middle, float size) {
        const float turn = glm::radians(angle);
        return at + radius * (middle + size * vec2(std::cos(turn), std::sin(turn)));
    };
    // Out along the disc and back along the shadow. Each arc stops one step short of its end,
    // where the other begins, so no horn comes twice.
    for (size_t i = 0; i < half; ++i) {
        corners[i] = onArc(lerp(from, to, float(i) / float(half)), vec2(0), 1);
        corners[half + i] = onArc(lerp(shadowTo, shadowFrom, float(i) / float(half)), shadowAt, shadow);
    }
    brush.flat(corners, farthest, color, false);
}

void Sky::paint(Brush& brush) {
    Color tint = material.color("_Tint");
    // The sky has to cover the picture, as clearPicture() then clears no colours.
    tint.a = 1;
    auto tinted = [&](const Color& color) { return color * tint; };
    vec2 size = brush.view().pixels;
    float line = horizonAt * size.y, half = (line + size.y) / 2;
    auto band = [&](float low, float high, const Color& below, const Color& above) {
        brush.band(low, high, tinted(below), tinted(above));
    };
    if (line > 0) band(0, line, horizon, horizon);
    band(line, half, horizon, middle);
    band(half, size.y, middle, top);

    SideRandom random(12345);  // the same stars in each picture
    for (int i = 0; i < stars; ++i) {
        // Each star takes three numbers in this order; one more draw would move all stars after
        // it.
        vec2 at{random.next() * size.x, line + random.next() * (size.y - line)};
        float bright = random.next();
        // Sizes follow the height: a bright of 0.5 gives a radius of 1.1 pixels at 720 and 2.2 at
        // 1440.
        disc(brush, at, (0.6f + bright) * size.y / 720, tinted({1, 1, 1, 0.4f + 0.6f * bright}));
    }
    if (body.a <= 0) return;
    vec2 at = bodyAt * size;
    float radius = bodySize * size.y;
    if (crescent) return moon(brush, at, radius, tinted(body));
    constexpr float rimWidth = 0.12f;
    if (rim.a > 0) disc(brush, at, radius * (1 + rimWidth), tinted(rim));
    disc(brush, at, radius, tinted(body));
    if (!ring) return;
    // Seen from the side and tilted; drawn whole, since the body is clear.
    constexpr float tilt = 0.26f, wide = 1.58f, flatness = 0.17f, thickness = 0.028f;
    constexpr int steps = 72;
    Color bright = tinted(ringColor.a > 0 ? ringColor
                                          : Color{lerp(body.r, 1, 0.5f), lerp(body.g, 1, 0.5f),
                                                  lerp(body.b, 1, 0.5f), std::min(1.f, body.a)});
    Color none{bright.r, bright.g, bright.b, 0};
    auto point = [&](int step, float grow) {
        float angle = float(step) * 2 * glm::pi<float>() / steps;
        vec2 onRing = vec2(std::cos(angle) * wide, std::sin(angle) * wide * flatness);
        // At right angles to the ellipse, so that grow is a width in pixels that stays the same
        // all round.
        vec2 out = glm::normalize(vec2(std::cos(angle) * flatness, std::sin(angle)));
        onRing = onRing * radius + out * grow;
        return vec3(at + vec2(onRing.x * std::cos(tilt) - onRing.y * std::sin(tilt),
                              onRing.x * std::sin(tilt) + onRing.y * std::cos(tilt)),
                    farthest);
    };
    // At a radius of 100 the ring is 5.6 pixels wide, with one more pixel on each side to fade
    // out.
    float half2 = radius * thickness;
    for (int i = 0; i < steps; ++i) {
        auto strip = [&](float inner, float outer, const Color& from, const Color& to) {
            brush.blend({point(i, inner), point(i + 1, inner), point(i + 1, outer), point(i, outer)},
                        {from, from, to, to});
        };
        strip(-half2 - 1, -half2, none, bright);
        strip(-half2, half2, bright, bright);
        strip(half2, half2 + 1, bright, none);
    }
}

void Silhouettes::paint(Brush& brush) {
    const View& view = brush.view();
    vec3 anchor = object().position();
    // A factor of 1 leaves it fixed in the world, 0 lets it move with the camera; at 0.25 it
    // follows three quarters of the way.
    vec3 lag = (view.eye - anchor) * (1 - factor);  // it follows the camera this far
    lag.x = 0;
    Color tinted = color * material.tint();
    vec3 scale = object().scale();

    // Which of the repeated rows can be seen, from the width of the picture at this distance.
    int first = 0, last = 0;
    if (repeat > 0) {
        float halfWidth = view.pixels.x / 2 / view.pixelsPerUnitAt(anchor + lag);
        float middle = view.eye.z - anchor.z - lag.z + from * scale.z, row = repeat * std::abs(scale.z);
        // With rows 10 wide, the middle at 25 and a half width of 8 this gives rows 0 to 4:
        // floor(1.7) - 1 and ceil(3.3). The extra row in front is for shapes that reach beyond
        // their own row.
        first = int(std::floor((middle - halfWidth) / row)) - 1;
        last = int(std::ceil((middle + halfWidth) / row));
    }
    static std::vector<vec2> corners;
    for (int row = first; row <= last; ++row)
        for (const std::vector<vec2>& shape : shapes) {
            corners.clear();
            float left = 1e9f, right = -1e9f, bottom = -10;
            vec3 at;
            for (vec2 p : shape) {
                vec3 world =
                    anchor + lag + vec3(0, p.y * scale.y, (p.x - from + float(row) * repeat) * scale.z);
                // One corner without a place in the picture ends the whole painting, other rows
                // too.
                if (!brush.place(world, at)) return;
                corners.push_back(vec2(at));
                left = std::min(left, at.x);
                right = std::max(right, at.x);
                bottom = std::min(bottom, at.y - 1);  // a ridge that dips below the picture may not cross it
            }
            if (corners.size() < 2 || right < 0 || left > view.pixels.x) continue;
            if (!floats) {
                corners.push_back({corners.back().x, bottom});
                corners.push_back({corners.front().x, bottom});
            }
            brush.flat(corners, farthest, tinted, false);
        }
}

void BlobShadow::paint(Brush& brush) {
    vec3 at = object().position();
    std::array<vec3, 28> corners;
    float wide = radius * std::abs(object().scale().y);
    for (size_t i = 0; i < corners.size(); ++i) {
        float angle = float(i) * 2 * glm::pi<float>() / float(corners.size());
        constexpr float above = 0.02f;  // else the ground would hide it
        if (!brush.place({at.x + std::cos(angle) * wide, at.y + above, at.z + std::sin(angle) * wide},
                         corners[i]))
            return;
    }
    auto [lowest, highest] = std::ranges::minmax(corners, {}, &vec3::y);
    if (highest.y - lowest.y < 1) return;  // pixels: seen from its edge it would be a line
    brush.flat(corners, {palette::ink.r, palette::ink.g, palette::ink.b, opacity});
}

void SpriteRenderer::draw(Canvas2D& canvas) {
    if (!sprite) return;
    // Its object's place, turned to the picture.
    const View& view = canvas.view();
    vec3 scale = object().scale();
    // World units for one of the sprite's: a height of 2 and a sprite 64 high give 1/32, for the
    // width too.
    float unit = height / sprite->size().y;
    // The axes come from the view, so the object's rotation has no part in it.
    mat4 place(vec4(view.right * unit * scale.x, 0), vec4(view.up * unit * scale.y, 0),
               vec4(view.forward * unit, 0), vec4(object().position(), 1));
    canvas.place(place);
    canvas.sprite(*sprite, Rect::around({0, 0}, sprite->size()), color * material.tint());
}

}  // namespace engine
