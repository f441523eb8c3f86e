#include "level/scenery/GroundLook.h"

#include "engine/core/World.h"
#include "engine/draw/Brush.h"

using namespace engine;

COMPONENT(Soil, Component)
COMPONENT(GroundLook, Renderer)

void GroundLook::enable() {
    Renderer::enable();
    soil = World::find<Soil>();
}

void GroundLook::paint(Brush& brush) {
    if (!soil || soil->earth.empty()) return;
    const auto& earth = soil->earth;
    constexpr float behind = 0.45f;  // how far the ground reaches behind the fighters
    constexpr float depth = 1.6f;    // from the back to the front edge
    vec3 extent = object().scale(), middle = object().position();
    float x = middle.x + depth / 2 - behind, surface = middle.y + extent.y / 2;
    float end = middle.z + extent.z / 2, start = end - extent.z;

    // The top lies a little above the rest, whose ink would show through it.
    constexpr float under = 0.02f;
    auto put = [&](SolidKind kind, const mat4& place, const vec3& size, const Color& color) {
        brush.solid(Solid::of(kind), place, size, vec3(0), {color, false});
    };
    put(SolidKind::Plane, glm::translate(mat4(1), {x, surface, middle.z}), {depth, 0, extent.z}, soil->top);
    put(SolidKind::Box, glm::translate(mat4(1), {x, middle.y - under, middle.z}), {depth, extent.y, extent.z},
        earth[0]);

    // Columns stand at fixed places of the level, so that neighbouring tiles go on with the same row. They
    // are only a front: a column's upper edges would show through the top.
    constexpr float columnLength = 2.5f;
    const View& view = brush.view();
    float halfWidth =
        view.pixels.x / 2 / view.pixelsPerUnitAt({x + depth, surface, view.eye.z}) + columnLength;
    float low = std::max(start, view.eye.z - halfWidth), high = std::min(end, view.eye.z + halfWidth);
    mat4 toFront = glm::rotate(mat4(1), -glm::half_pi<float>(), vec3(0, 0, 1));
    for (int i = int(std::floor(low / columnLength)); float(i) * columnLength < high; ++i) {
        float from = std::max(low, float(i) * columnLength);
        float to = std::min(high, float(i + 1) * columnLength);
        int colors = int(earth.size()), turn = (i % colors + colors) % colors;
        constexpr float before = 0.01f;
        vec3 place{x + depth / 2 + before, middle.y - under, (from + to) / 2};
        put(SolidKind::Plane, glm::translate(mat4(1), place) * toFront, {extent.y, 0, to - from},
            earth[size_t(turn)]);
    }
}
