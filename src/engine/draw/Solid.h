#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

enum class SolidKind {
    Box,
    Ball,
    Capsule,   // upright; its ends stay round whatever its size
    Cylinder,  // upright
    Cone,      // point up
    Pyramid,   // four-sided cone
    Spike,     // two pyramids on a common base, the lower one short: the body of a dark thing
    Plane,     // lies flat, seen from above
    Polygon,   // drawn in the side view: points of z and y, as thick as the size's x
};

// The geometry of a solid part: flat faces, and the edges that get ink.
struct Solid {
    struct Face {
        vec3 normal;
        uint16_t point;                 // one of its corners
        uint16_t firstCorner, corners;  // three for each triangle
    };
    struct Edge {
        uint16_t from, to;
        uint16_t left, right;  // faces
        bool sharp;  // inked whenever it is seen; others only where the shape turns away from the eye
    };
    std::vector<vec3> points;
    std::vector<Face> faces;
    std::vector<uint16_t> corners;    // points of the triangles
    std::vector<vec3> cornerNormals;  // empty for shapes of flat faces
    std::vector<Edge> edges;
    bool roundEnds = false;  // a capsule
    bool isBall = false;     // round everywhere, as a capsule is, too
    bool isCutOut = false;   // a polygon: its first two faces are its flat sides. All others bulge everywhere
    float radius = 0;        // of the ball round the origin that holds all points

    // One unit wide, high and deep round the origin.
    static const Solid& of(SolidKind kind);
    // One of each polygon is kept for all who draw it.
    static std::shared_ptr<const Solid> polygon(std::span<const vec2> points);
};

}  // namespace engine
