#pragma once
#include "engine/draw/Fog.h"
#include "engine/draw/Renderer.h"

namespace engine {

// Behind everything: three colours from top to horizon, one large body, stars. Cameras that clear with the
// sky show it. Its material's "_Tint" multiplies all of it. It also brings the scene's fog.
class Sky : public Renderer {
public:
    Color top{0.17f, 0.31f, 0.62f, 1}, middle{0.26f, 0.47f, 0.78f, 1}, horizon{0.46f, 0.75f, 0.91f, 1};
    float horizonAt = 0.26f;      // height of the horizon in the picture, 0 to 1 from below
    Color body{0, 0, 0, 0};       // the large body; clear: none
    vec2 bodyAt{0.79f, 0.78f};    // its middle in the picture, 0 to 1 from the lower left
    float bodySize = 0.14f;       // its radius, of the picture's height
    bool ring = false;            // round the body
    Color ringColor{0, 0, 0, 0};  // clear: the body's own, brighter
    Color rim{0, 0, 0, 0};        // the body's bright edge; clear: none
    bool crescent = false;        // the body is a moon, lit from the left
    int stars = 0;
    bool fog = false;
    Color fogColor{0.46f, 0.75f, 0.91f, 1};
    float fogStart = 30, fogEnd = 120;
    FIELDS(top, middle, horizon, horizonAt, body, bodyAt, bodySize, ring, crescent, ringColor, rim, stars,
           fog, fogColor, fogStart, fogEnd)

    Sky() { material.set("_Tint", Color()); }
    void enable() override;
    Stage stage() const override { return Stage::Backdrop; }
    void paint(Brush& brush) override;
};

// Hills, towers or spikes far behind, which move more slowly than the ground.
class Silhouettes : public Renderer {
public:
    // Ridges, each from left to right: "0 0, 3 4, 6 0; 9 0, 12 6, 14 0", in world units along z and up from
    // the object. They reach down to the picture's lower edge, unless they float.
    std::vector<std::vector<vec2>> shapes;
    Color color{0.25f, 0.5f, 0.55f, 1};
    float factor = 0.3f;  // of the ground's speed: 0 stands still in the picture
    float repeat = 0;     // the shapes come again after this length; 0: never
    float from = 0;       // which of them stand before the object: those so many units on
    bool floats = false;  // they end where they are drawn: windows, clouds
    FIELDS(shapes, color, factor, repeat, from, floats)

    Stage stage() const override { return Stage::Backdrop; }
    void paint(Brush& brush) override;
};

// A dark spot, for the ground below something.
class BlobShadow : public Renderer {
public:
    float radius = 0.6f, opacity = 0.3f;
    FIELDS(radius, opacity)

    void paint(Brush& brush) override;
};

// A sprite that stands in the scene, turned toward the camera.
class SpriteRenderer : public Renderer {
public:
    const class Sprite* sprite = nullptr;
    float height = 1;  // world units
    Color color;
    FIELDS(sprite, height, color)

    void paint(Brush& brush) override {}
    void draw(Canvas2D& canvas) override;
};

}  // namespace engine
