#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Maths.h"

// Help with shapes that are given by their corners, in either direction.
namespace engine {

// Above 0 when the corners run counter-clockwise.
template <class Point>
float signedArea(std::span<const Point> corners) {
    float twice = 0;
    for (size_t i = 0; i < corners.size(); ++i) {
        const Point &a = corners[i], &b = corners[(i + 1) % corners.size()];
        twice += a.x * b.y - a.y * b.x;
    }
    return twice / 2;
}

// Triangles that fill a simple polygon, as indices of its corners.
std::vector<uint16_t> triangles(std::span<const vec2> corners);

// Where the edges of a shape stand when they are moved inward and outward: between the two it fades out.
template <class Point>
void softEdge(std::span<const Point> corners, float width, std::vector<Point>& inner,
              std::vector<Point>& outer) {
    const size_t count = corners.size();
    auto outward = [](vec2 edge) {
        float length = glm::length(edge);
        return length > 0 ? vec2(edge.y, -edge.x) / length : vec2(0);
    };
    float half = signedArea(corners) > 0 ? width / 2 : -width / 2;
    inner.assign(corners.begin(), corners.end());
    outer.assign(corners.begin(), corners.end());
    for (size_t i = 0; i < count; ++i) {
        vec2 before(corners[(i + count - 1) % count]), at(corners[i]), after(corners[(i + 1) % count]);
        vec2 way = outward(at - before) + outward(after - at);
        way *= half * 2 / std::max(glm::dot(way, way), 0.5f);  // so that both edges move by the same width
        inner[i].x -= way.x;
        inner[i].y -= way.y;
        outer[i].x += way.x;
        outer[i].y += way.y;
    }
}

}  // namespace engine
