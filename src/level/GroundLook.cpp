#include "level/GroundLook.h"

#include "engine/core/Object.h"
#include "engine/draw/Brush.h"

using namespace engine;

COMPONENT(GroundLook, Renderer)

void GroundLook::paint(Brush& brush) {
    constexpr float behind = 0.45f;  // how far the ground reaches behind the fighters
    vec3 extent = object().scale(), middle = object().position();
    float x = middle.x + depth / 2 - behind, surface = middle.y + extent.y / 2;
    auto part = [&](SolidKind kind, float from, float to, float height, const Color& color) {
        mat4 place = glm::translate(mat4(1), {x, surface - height / 2, (from + to) / 2});
        brush.solid(Solid::of(kind), place, {depth, height, to - from}, vec3(0), {color, false});
    };

    // Columns stand at fixed places of the level, so that neighbouring tiles go on with the same row.
    const View& view = brush.view();
    float halfWidth =
        view.pixels.x / 2 / view.pixelsPerUnitAt({x + depth, surface, view.eye.z}) + columnLength;
    float low = std::max(middle.z - extent.z / 2, view.eye.z - halfWidth);
    float high = std::min(middle.z + extent.z / 2, view.eye.z + halfWidth);
    if (low >= high) return;
    constexpr float under = 0.02f;  // so far the columns stay under the top, or they would show through it
    surface -= under;
    for (int i = int(std::floor(low / columnLength)); float(i) * columnLength < high; ++i) {
        int colors = int(earth.size()), turn = (i % colors + colors) % colors;
        part(SolidKind::Box, std::max(low, float(i) * columnLength),
             std::min(high, float(i + 1) * columnLength), extent.y, earth[size_t(turn)]);
    }
    surface += under;
    part(SolidKind::Plane, low, high, 0, top);
}
