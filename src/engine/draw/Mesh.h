#pragma once
#include "engine/draw/Brush.h"
#include "engine/draw/Renderer.h"

namespace engine {

// One solid part of a figure or of the scenery. An object may carry several.
class Mesh : public Renderer {
public:
    SolidKind shape = SolidKind::Box;
    std::vector<vec2> points;  // of a Polygon: "0 0, 0.4 0.1, 0 0.2", each z and y, as seen from the side
    vec3 size{1};              // width (x), height (y) and length (z)
    vec3 offset{0};            // of the part's middle from the object, so that limbs turn about their joints
    Color color;
    bool lit = true;  // false: its colour as it is, for eyes and lights
    float ink = 1;    // width of the outline, 0 for none
    FIELDS(shape, points, size, offset, color, lit, ink)

    Stage stage() const override { return Stage::Solid; }
    void paint(Brush& brush) override;

    const Solid& solid() const;
    // With the materials of this part and of the figure around it.
    Brush::Style style() const;

private:
    mutable std::shared_ptr<const Solid> polygon_;
    mutable std::vector<vec2> polygonPoints_;  // those that polygon_ was made of
};

// A body made of many parts: its material changes the colours of all Mesh parts below it, and its visibility
// theirs. What tints a figure, or lets it fade, needs to know this one renderer only.
class Figure : public Renderer {
public:
    Stage stage() const override { return Stage::Solid; }
    void paint(Brush& brush) override {}
};

// A figure as it stood at one moment, wherever this object goes then: afterimages.
class Snapshot : public Renderer {
public:
    Stage stage() const override { return Stage::Solid; }
    void paint(Brush& brush) override;
    // Takes the parts below an object that show now, with their colours. The material stays this one's own.
    void take(Object& figure);

private:
    struct Part {
        const Solid* solid;
        std::shared_ptr<const Solid> kept;
        mat4 place;
        vec3 size, offset;
        Brush::Style style;
    };
    std::vector<Part> parts_;
};

}  // namespace engine
