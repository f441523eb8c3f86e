/*
 * Builds the shapes that can be drawn as solids: points, flat faces cut into triangles, and edges
 * that know the faces on both sides. A shape function adds points to a Builder, joins them into
 * faces by their numbers, and calls finish() last, which sorts sharp edges from round ones and
 * hands the result over. The fixed shapes are about one unit large round the origin and are made
 * once. Polygons are extruded on demand and remembered by their outline.
 */
#include "engine/draw/Solid.h"

#include <map>

#include "engine/draw/Polygon.h"

namespace engine {

namespace {

// Builds a shape from faces given by their corners; edges come from what the faces share.
class Builder {
public:
    // Points are not merged: faces share an edge only if they use the same numbers. Numbers have
    // 16 bits, which limits a shape to 65536 points.
    uint16_t point(vec3 at) {
        solid_.points.push_back(at);
        return uint16_t(solid_.points.size() - 1);
    }
    // Corners of a convex face, in either direction: it looks away from `inside`.
    void face(std::vector<uint16_t> loop, vec3 inside = vec3(0)) {
        // A fan from the first corner: loop 0 1 2 3 becomes the triangles 0 1 2 and 0 2 3. This is
        // why the face has to be convex.
        std::vector<uint16_t> corners;
        for (size_t i = 1; i + 1 < loop.size(); ++i)
            corners.insert(corners.end(), {loop[0], loop[i], loop[i + 1]});
        vec3 a = solid_.points[loop[0]];
        // Uses the first corner and its two neighbours, so these three must not lie on one line,
        // or the normal has no length to divide by.
        vec3 normal = glm::normalize(glm::cross(solid_.points[loop[1]] - a, solid_.points[loop.back()] - a));
        // Only the normal is turned; the triangles keep the direction of the loop. `inside` must
        // not lie in the face's own plane, or the sign decides nothing.
        if (glm::dot(normal, a - inside) < 0) normal = -normal;
        face(loop, corners, normal);
    }
    void face(const std::vector<uint16_t>& loop, const std::vector<uint16_t>& corners, vec3 normal) {
        auto number = uint16_t(solid_.faces.size());
        solid_.faces.push_back({normal, loop[0], uint16_t(solid_.corners.size()), uint16_t(corners.size())});
        solid_.corners.insert(solid_.corners.end(), corners.begin(), corners.end());
        for (size_t i = 0; i < loop.size(); ++i) {
            uint16_t from = loop[i], to = loop[(i + 1) % loop.size()];
            // The key has the smaller number first, so the neighbour finds the edge whichever way
            // it walks. The first face enters itself on both sides and the second replaces the
            // right one; an edge with a single face therefore keeps left equal to right.
            auto [found, fresh] = open_.try_emplace(std::minmax(from, to), solid_.edges.size());
            if (fresh)
                solid_.edges.push_back({from, to, number, number, true});
            else
                solid_.edges[found->second].right = number;
        }
    }
    // Edges between faces that meet more flatly than this (cosine) belong to a round surface, whose light
    // turns smoothly.
    Solid finish(float roundFrom = 2) {
        // No cosine reaches the default of 2, so every edge is sharp then. With 0.75, neighbouring
        // walls of a cylinder, 18 degrees apart (cosine 0.95), are round, while wall and base
        // (cosine 0) stay sharp.
        for (Solid::Edge& edge : solid_.edges)
            edge.sharp = edge.left == edge.right || glm::dot(solid_.faces[edge.left].normal,
                                                             solid_.faces[edge.right].normal) < roundFrom;
        for (vec3 p : solid_.points)
            solid_.radius = std::max(solid_.radius, glm::length(p));
        // Shapes with sharp edges throughout get no corner normals.
        if (roundFrom <= 1) smoothNormals();
        // The solid is moved out, so a builder is used up after this.
        return std::move(solid_);
    }

private:
    void smoothNormals() {
        // A corner's normal is the mean over the faces round its point that a round edge joins to its own
        // face: here, over those that do not differ too much.
        constexpr float sameSurface = 0.5f;
        std::vector<std::vector<vec3>> around(solid_.points.size());
        for (const Solid::Face& face : solid_.faces) {
            // A set, because a point can lie in several triangles of one face, and the face should
            // count once.
            std::set<uint16_t> touched(solid_.corners.begin() + face.firstCorner,
                                       solid_.corners.begin() + face.firstCorner + face.corners);
            for (uint16_t point : touched)
                around[point].push_back(face.normal);
        }
        for (const Solid::Face& face : solid_.faces)
            for (int i = 0; i < face.corners; ++i) {
                // The face's own normal always passes the test below, so the sum isn't empty. On a
                // cylinder's rim a wall corner averages its two walls and leaves out the base,
                // which stands at a right angle.
                vec3 sum{0};
                for (vec3 normal : around[solid_.corners[size_t(face.firstCorner + i)]])
                    if (glm::dot(normal, face.normal) > sameSurface) sum += normal;
                // One normal for each entry in the solid's corners, in the same order.
                solid_.cornerNormals.push_back(glm::normalize(sum));
            }
    }
    Solid solid_;
    std::map<std::pair<uint16_t, uint16_t>, size_t> open_;
};

constexpr int roundSides = 20;  // of a full turn

std::vector<uint16_t> ring(Builder& builder, float radius, float y, int sides = roundSides, float turn = 0) {
    std::vector<uint16_t> points;
    for (int i = 0; i < sides; ++i) {
        // `turn` is a part of one step: 0.5 with 4 sides starts at 45 degrees, 0 starts on the x
        // axis.
        float angle = (float(i) + turn) * 2 * glm::pi<float>() / float(sides);
        points.push_back(builder.point({std::cos(angle) * radius, y, std::sin(angle) * radius}));
    }
    return points;
}

void wall(Builder& builder, const std::vector<uint16_t>& low, const std::vector<uint16_t>& high) {
    // Both rings need the same number of points, starting at the same angle. The faces are turned
    // away from the origin, so the shape has to enclose it.
    for (size_t i = 0; i < low.size(); ++i) {
        size_t next = (i + 1) % low.size();
        builder.face({low[i], low[next], high[next], high[i]});
    }
}

void roof(Builder& builder, const std::vector<uint16_t>& ring, uint16_t top, vec3 inside = vec3(0)) {
    for (size_t i = 0; i < ring.size(); ++i)
        builder.face({ring[i], ring[(i + 1) % ring.size()], top}, inside);
}

constexpr float roundEdge = 0.75f;  // cosine: the steps of a round surface stay above, rims and bases below

// Rings from pole to pole. A capsule is a ball whose halves are moved apart when it is drawn.
Solid ball(bool capsule) {
    Builder builder;
    constexpr int rings = 10;
    std::vector<std::vector<uint16_t>> all;
    for (int i = 1; i < rings; ++i) {
        // Steps of 18 degrees from the lower pole up, so the rings lie in `all` from bottom to
        // top. The poles are single points and get roofs instead of walls.
        float angle = glm::pi<float>() * float(i) / rings;
        float radius = std::sin(angle) / 2, y = -std::cos(angle) / 2;
        if (capsule && i == rings / 2) {
            // The equator twice, with the wall between its copies.
            constexpr float apart = 1e-4f;
            all.push_back(ring(builder, radius, -apart));
            y = apart;
        }
        all.push_back(ring(builder, radius, y));
    }
    roof(builder, all.front(), builder.point({0, -0.5f, 0}));
    for (size_t i = 1; i < all.size(); ++i)
        wall(builder, all[i - 1], all[i]);
    roof(builder, all.back(), builder.point({0, 0.5f, 0}));
    Solid solid = builder.finish(roundEdge);
    // Set for the capsule too; roundEnds tells the two apart.
    solid.isBall = true;
    solid.roundEnds = capsule;
    return solid;
}

Solid box() {
    Builder builder;
    constexpr float h = 0.5f;
    // Low and high go round in the same order, so that wall() joins each point to the one right
    // above it.
    std::vector<uint16_t> low{builder.point({-h, -h, -h}), builder.point({h, -h, -h}),
                              builder.point({h, -h, h}), builder.point({-h, -h, h})};
    std::vector<uint16_t> high{builder.point({-h, h, -h}), builder.point({h, h, -h}),
                               builder.point({h, h, h}), builder.point({-h, h, h})};
    builder.face(low);
    builder.face(high);
    wall(builder, low, high);
    return builder.finish();
}

Solid cylinder() {
    Builder builder;
    auto low = ring(builder, 0.5f, -0.5f), high = ring(builder, 0.5f, 0.5f);
    builder.face(low);
    builder.face(high);
    wall(builder, low, high);
    return builder.finish(roundEdge);
}

Solid cone() {
    Builder builder;
    auto low = ring(builder, 0.5f, -0.5f);
    builder.face(low);
    // A point on the axis inside the cone, from which the slanted sides look outward. Base and
    // sides meet at a cosine of about -0.45, so the rim stays sharp.
    roof(builder, low, builder.point({0, 0.5f, 0}), {0, -0.4f, 0});
    return builder.finish(roundEdge);
}

constexpr float squareRadius = 0.70710678f;  // of the ring round a square one unit wide

Solid pyramid() {
    Builder builder;
    // Half a step of turn and this radius put the corners at ±0.5 in x and z, so the base is a
    // unit square along the axes.
    auto low = ring(builder, squareRadius, -0.5f, 4, 0.5f);
    builder.face(low);
    roof(builder, low, builder.point({0, 0.5f, 0}), {0, -0.4f, 0});
    return builder.finish();
}

Solid spike() {
    Builder builder;
    constexpr float waist = -0.2f;
    // The variable hides the function of the same name, hence the full name. The waist lies below
    // the middle: 0.7 up to one tip and 0.3 down to the other.
    auto ring = engine::ring(builder, 0.5f, waist, 4);  // a corner toward the eye
    roof(builder, ring, builder.point({0, 0.5f, 0}), {0, waist, 0});
    roof(builder, ring, builder.point({0, -0.5f, 0}), {0, waist, 0});
    return builder.finish();
}

Solid plane() {
    Builder builder;
    constexpr float h = 0.5f;
    // The origin lies in this face and could not tell its sides apart; a point below makes it look
    // up. Its four edges have one face each and so count as sharp.
    builder.face({builder.point({-h, 0, -h}), builder.point({h, 0, -h}), builder.point({h, 0, h}),
                  builder.point({-h, 0, h})},
                 {0, -1, 0});
    return builder.finish();
}

Solid extruded(std::span<const vec2> outline) {
    Builder builder;
    std::vector<uint16_t> front, back;
    for (vec2 p : outline) {
        // The outline's x runs along z and its y goes up; the thickness is one unit along x.
        front.push_back(builder.point({0.5f, p.y, p.x}));
        back.push_back(builder.point({-0.5f, p.y, p.x}));
    }
    // The outline may be hollow in places, where a fan would fail, so both ends share this
    // triangulation and are given their normals directly.
    std::vector<uint16_t> inside = triangles(outline), frontCorners, backCorners;
    for (uint16_t i : inside) {
        frontCorners.push_back(front[i]);
        backCorners.push_back(back[i]);
    }
    builder.face(front, frontCorners, {1, 0, 0});
    builder.face(back, backCorners, {-1, 0, 0});
    // The direction in which the outline runs decides which side is outside. With turn 1, an edge
    // along (1, 0) gets a normal pointing down, as the bottom of a counterclockwise outline needs;
    // the other direction flips it.
    float turn = signedArea(outline) > 0 ? 1.f : -1.f;
    for (size_t i = 0; i < outline.size(); ++i) {
        size_t next = (i + 1) % outline.size();
        vec2 along = outline[next] - outline[i];
        // Two equal points in a row make a side without length, whose normal could not be
        // computed.
        if (along == vec2(0)) continue;
        vec3 normal = glm::normalize(vec3(0, -along.x, along.y)) * turn;
        builder.face({front[i], front[next], back[next], back[i]},
                     {front[i], front[next], back[next], front[i], back[next], back[i]}, normal);
    }
    Solid solid = builder.finish();
    solid.isCutOut = true;
    return solid;
}

}  // namespace

const Solid& Solid::of(SolidKind kind) {
    // The order has to match SolidKind, whose value is the index. The last entry is an empty
    // solid. All are built together at the first call.
    static const Solid solids[] = {box(),     ball(false), ball(true), cylinder(), cone(),
                                   pyramid(), spike(),     plane(),    {}};
    return solids[size_t(kind)];
}

std::shared_ptr<const Solid> Solid::polygon(std::span<const vec2> points) {
    // The key is the exact coordinates in order, so the same outline begun at another point is
    // built separately. Entries are never removed, so a solid lives on after its users let go.
    static std::map<std::vector<float>, std::shared_ptr<const Solid>> known;
    std::vector<float> key;
    for (vec2 p : points)
        key.insert(key.end(), {p.x, p.y});
    std::shared_ptr<const Solid>& solid = known[key];
    // `solid` refers to the map's own slot, so filling it also remembers it. Fewer than three
    // points enclose nothing and give an empty solid.
    if (!solid) solid = std::make_shared<Solid>(points.size() < 3 ? Solid() : extruded(points));
    return solid;
}

}  // namespace engine
