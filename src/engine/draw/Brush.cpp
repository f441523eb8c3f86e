#include "engine/draw/Brush.h"

#include "engine/draw/Fog.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Polygon.h"
#include "engine/draw/Screen.h"

namespace engine {

namespace {

uint8_t lightByte(float light) {
    return uint8_t(std::clamp(light * 0.5f + 0.5f, 0.f, 1.f) * 255 + 0.5f);
}

uint32_t packedFlat(const Color& color) {
    float a = std::clamp(color.a, 0.f, 1.f);
    return gl::packed({color.r * a, color.g * a, color.b * a, a});
}

float toneFor(float light) {
    return light < tones::shadeBelow ? tones::shade : light > tones::brightFrom ? tones::bright : 1;
}

Color toned(const Color& color, float light) {
    float tone = toneFor(light);
    return {std::min(color.r * tone, 1.f), std::min(color.g * tone, 1.f), std::min(color.b * tone, 1.f),
            color.a};
}

}  // namespace

void Brush::begin(const View& view) {
    view_ = view;
    light_ = glm::normalize(view.right * -0.35f + view.up * 0.85f - view.forward * 0.4f);
    panelUnit_ = Screen::pixelsPerPanelUnit();
}

void Brush::band(float low, float high, const Color& below, const Color& above) {
    const float right = view_.pixels.x;
    const Color colors[] = {below, below, above, above};
    const vec3 corners[] = {{0, low, 0}, {right, low, 0}, {right, high, 0}, {0, high, 0}};
    for (int i : {0, 1, 2, 0, 2, 3})
        add(corners[i], packedFlat(colors[i]), bands_);
}

float Brush::fogAt(const vec3& world) const {
    const Fog& fog = Fog::scene();
    if (!fog.on || view_.orthographic) return 0;
    float distance = glm::dot(world - view_.eye, view_.forward);
    return std::clamp((distance - fog.start) / std::max(fog.end - fog.start, 0.01f), 0.f, 1.f);
}

static Color inFog(const Color& color, float fog) {
    const Color& far = Fog::scene().color;
    return fog > 0 ? lerp(color, {far.r, far.g, far.b, color.a}, fog) : color;
}

void Brush::solid(const Solid& solid, const mat4& place, const vec3& size, const vec3& offset,
                  const Style& style) {
    if (style.color.a <= 0 || solid.faces.empty()) return;
    vec3 x = vec3(place[0]), y = vec3(place[1]), z = vec3(place[2]);
    float scales[] = {glm::length(x), glm::length(y), glm::length(z)};
    vec3 centre = vec3(place * vec4(offset, 1));
    float largest = std::max({size.x * scales[0], size.y * scales[1], size.z * scales[2]});
    if (!view_.sees(centre, solid.radius * largest)) return;

    // Into the world.
    vec3 extent = size;
    float apart = 0;
    if (solid.roundEnds) {
        extent.y = std::min(size.x, size.z);
        apart = std::max(0.f, (size.y - extent.y) / 2);
    }
    vec3 sx = x * extent.x, sy = y * extent.y, sz = z * extent.z;
    points_.clear();
    for (const vec3& p : solid.points) {
        vec3 at = centre + sx * p.x + sy * p.y + sz * p.z;
        if (apart > 0) at += y * (p.y > 0 ? apart : -apart);
        points_.push_back(at);
    }
    // Normals turn with the cofactors; a mirrored solid is inside out without the sign.
    vec3 nx = glm::cross(sy, sz), ny = glm::cross(sz, sx), nz = glm::cross(sx, sy);
    if (glm::dot(sx, nx) < 0) nx = -nx, ny = -ny, nz = -nz;
    auto turned = [&](const vec3& n) {
        vec3 world = nx * n.x + ny * n.y + nz * n.z;
        float length = glm::length(world);
        return length > 0 ? world / length : world;
    };

    bool clear = style.ghost || style.color.a < 0.999f;
    bool round = style.lit && !solid.cornerNormals.empty();
    uint32_t own = gl::packed(style.color);
    std::vector<Corner>& faces = clear ? ghostFaces_ : round ? roundFaces_ : faces_;
    faceSeen_.resize(solid.faces.size());
    faceNormals_.resize(solid.faces.size());
    for (size_t i = 0; i < solid.faces.size(); ++i) {
        const Solid::Face& face = solid.faces[i];
        vec3 normal = faceNormals_[i] = turned(face.normal);
        vec3 toEye = view_.orthographic ? -view_.forward : view_.eye - points_[face.point];
        faceSeen_[i] = glm::dot(normal, toEye) > 0;
        if (!faceSeen_[i]) continue;
        float light = style.lit ? glm::dot(normal, light_) : tones::middle;
        Color color = toned(style.color, light);
        for (size_t c = face.firstCorner, end = c + face.corners; c < end; ++c) {
            const vec3& at = points_[solid.corners[c]];
            float fog = fogAt(at);
            if (!clear && !round) {
                faces.push_back({at, gl::packed(inFog(color, fog)), 0, 0, {0, 0}});
                continue;
            }
            if (round) light = glm::dot(turned(solid.cornerNormals[c]), light_);
            faces.push_back({at, own, lightByte(light), uint8_t(fog * 255), {0, 0}});
        }
    }

    // Ink keeps its width where figures are as large as in play; it grows a little with larger ones and thins
    // with far ones.
    constexpr float usualWidth = 2.2f, usualScale = 65;  // panel units; those that a world unit takes in play
    float near = view_.pixelsPerUnitAt(centre) / panelUnit_ / usualScale;
    float figure = std::min({scales[0], scales[1], scales[2]});
    float width = usualWidth * panelUnit_ * style.ink *
                  std::sqrt(std::clamp(near * std::clamp(figure, 1.f, 8.f), 0.35f, 5.f));
    Color inkColor = style.inkColor;
    inkColor.a *= style.color.a;
    float fog = fogAt(centre);
    uint32_t packedInk = gl::packed(inFog(inkColor, fog));
    std::vector<Paper::LineCorner>& lines = clear ? ghostLines_ : lines_;
    // Without ink, a hair of the face's own colour smooths its outline.
    bool plain = style.ink <= 0;
    constexpr float hair = 1;  // pixel
    if (plain) width = hair;
    // So far a round surface comes forward within the width of its outline, in pixels.
    float bulge =
        std::sqrt(width * std::max(size.x * scales[0], size.z * scales[2]) * view_.pixelsPerUnitAt(centre));
    // The glow lies behind the figure, whose parts and ink cover all but its outer edge.
    constexpr float behind = 0.5f;  // units
    Color glowColor = style.glowColor;
    glowColor.a *= style.color.a;
    uint32_t packedGlow = gl::packed(inFog(glowColor, fog));
    for (const Solid::Edge& edge : solid.edges) {
        bool left = faceSeen_[edge.left], right = faceSeen_[edge.right];
        if (!left && !right) continue;
        if (style.glow > 0 && left != right)
            ink(points_[edge.from], points_[edge.to], vec3(0), -behind * view_.pixelsPerUnitAt(centre),
                width * (1 + 2 * style.glow), packedGlow, glows_);
        if ((plain || !edge.sharp) && left && right) continue;
        if (plain) {
            float light =
                style.lit ? glm::dot(faceNormals_[left ? edge.left : edge.right], light_) : tones::middle;
            packedInk = gl::packed(inFog(toned(style.color, light), fog));
        }
        vec3 normal{0};
        float inFront = 0.3f;
        if (edge.sharp) {
            if (left) normal += faceNormals_[edge.left];
            if (right) normal += faceNormals_[edge.right];
        } else {
            inFront = bulge;
        }
        ink(points_[edge.from], points_[edge.to], normal, inFront, width, packedInk, lines);
    }
}

// A line between two points of a surface. It lies in the plane that touches the solid there, so that nothing
// of the solid itself covers it, while parts that stand out further do.
void Brush::ink(const vec3& from, const vec3& to, const vec3& normal, float inFront, float width,
                uint32_t color, std::vector<Paper::LineCorner>& lines) {
    vec4 a = view_.toClip * vec4(from, 1), b = view_.toClip * vec4(to, 1);
    float near = view_.orthographic ? 0 : view_.nearPlane;
    if (a.w < near && b.w < near) return;
    if (a.w < near) a += (b - a) * ((near - a.w) / (b.w - a.w));
    if (b.w < near) b += (a - b) * ((near - b.w) / (a.w - b.w));
    vec3 start = vec3(a) / a.w, end = vec3(b) / b.w;
    vec2 half = view_.pixels * 0.5f;
    vec2 along = (vec2(end) - vec2(start)) * half;
    float length = glm::length(along);
    along = length > 1e-4f ? along / length : vec2(1, 0);
    vec2 across{-along.y, along.x};
    float reach = width / 2 + 0.5f;  // where the soft edge ends

    // How depth changes across the line in that plane, and along the line. The plane may not run far from the
    // edge where the surface is seen at a flat angle.
    vec4 plane = vec4(normal, -glm::dot(normal, from)) * view_.fromClip;
    float slope = std::abs(plane.z) > 1e-9f ? -glm::dot(vec2(plane), across / half) / plane.z : 0;
    float rise = length > 1 ? (end.z - start.z) / length : 0;
    auto vertex = [&](const vec3& base, float w, float before, float forward, float side) {
        vec2 offset = (along * forward + across * side) / half;
        constexpr float steepest = 6;
        float pixel = depthPerPixel(w), farthest = steepest * reach * pixel;
        float depth =
            base.z + rise * forward + std::clamp(slope * side, -farthest, farthest) - inFront * pixel;
        lines.push_back({{base.x + offset.x, base.y + offset.y, std::clamp(depth, -1.f, 1.f)},
                         before + forward,
                         side,
                         length,
                         width / 2,
                         color});
    };
    vertex(start, a.w, 0, -reach, -reach);
    vertex(end, b.w, length, reach, -reach);
    vertex(end, b.w, length, reach, reach);
    vertex(start, a.w, 0, -reach, reach);
}

// How much the depth of the picture changes over as much of the world as one pixel shows, w units away.
float Brush::depthPerPixel(float w) const {
    // The lens maps a distance to A + B / w, or to A + B * w without perspective.
    if (view_.orthographic)
        return std::abs(
                   glm::dot(vec3(view_.toClip[0].z, view_.toClip[1].z, view_.toClip[2].z), view_.forward)) /
               view_.pixelsPerUnit;
    return 2 * view_.nearPlane / (w * view_.pixelsPerUnit);
}

bool Brush::place(const vec3& world, vec3& screen) const {
    vec4 at = view_.toClip * vec4(world, 1);
    if (!view_.orthographic && at.w < view_.nearPlane) return false;
    screen = vec3(at) / at.w;
    screen.x = (screen.x + 1) * 0.5f * view_.pixels.x;
    screen.y = (screen.y + 1) * 0.5f * view_.pixels.y;
    return true;
}

void Brush::add(const vec3& at, uint32_t color, std::vector<Corner>& shapes) {
    shapes.push_back(
        {{at.x / view_.pixels.x * 2 - 1, at.y / view_.pixels.y * 2 - 1, at.z}, color, 0, 0, {0, 0}});
}

// Few layers mean few steps of painting: shapes that don't touch share one.
Brush::Layer& Brush::layerFor(std::span<const vec3> corners, bool covers) {
    constexpr float edge = 1;  // pixel
    Placed shape{vec2(corners[0]), vec2(corners[0]), 0};
    for (const vec3& corner : corners) {
        shape.low = glm::min(shape.low, vec2(corner) - edge);
        shape.high = glm::max(shape.high, vec2(corner) + edge);
    }
    for (const Placed& other : backdrop_)
        if (glm::all(glm::lessThan(shape.low, other.high)) && glm::all(glm::lessThan(other.low, shape.high)))
            shape.layer = std::max(shape.layer, other.layer + covers);
    backdrop_.push_back(shape);
    if (layers_.size() <= shape.layer) layers_.resize(shape.layer + 1);
    return layers_[shape.layer];
}

void Brush::flat(std::span<const vec2> corners, float depth, const Color& color, bool convex) {
    static std::vector<vec3> deep;
    deep.clear();
    for (vec2 corner : corners)
        deep.emplace_back(corner, depth);
    if (convex)
        flat(deep, color);
    else
        fill(deep, triangles(corners), color);
}

void Brush::flat(std::span<const vec3> corners, const Color& color) {
    static std::vector<uint16_t> fan;
    fan.clear();
    for (size_t i = 1; i + 1 < corners.size(); ++i)
        fan.insert(fan.end(), {uint16_t(0), uint16_t(i), uint16_t(i + 1)});
    fill(corners, fan, color);
}

void Brush::fill(std::span<const vec3> corners, std::span<const uint16_t> triangles, const Color& color) {
    if (corners.size() < 3 || color.a <= 0) return;
    static std::vector<vec3> inner, outer;
    softEdge(corners, 1, inner, outer);
    uint32_t full = packedFlat(color), none = 0;
    const bool covers = color.a >= 1;
    Layer* layer = isBackdrop_ ? &layerFor(corners, covers) : nullptr;
    std::vector<Corner>& edges = layer ? layer->blends : flats_;
    std::vector<Corner>& middle = layer && covers ? layer->covers : edges;
    for (uint16_t corner : triangles)
        add(inner[corner], full, middle);
    for (size_t i = 0; i < corners.size(); ++i) {
        size_t next = (i + 1) % corners.size();
        for (const vec3* corner : {&inner[i], &inner[next]})
            add(*corner, full, edges);
        add(outer[next], none, edges);
        add(inner[i], full, edges);
        for (const vec3* corner : {&outer[next], &outer[i]})
            add(*corner, none, edges);
    }
}

void Brush::blend(const vec3 (&corners)[4], const Color (&colors)[4]) {
    std::vector<Corner>& shapes = isBackdrop_ ? layerFor(corners, false).blends : flats_;
    for (int i : {0, 1, 2, 0, 2, 3})
        add(corners[i], packedFlat(colors[i]), shapes);
}

// --- into the picture

void Brush::draw(Look look, Depths depths, bool blends, std::vector<Corner>& corners) {
    Paper::draw({.look = look, .depths = depths, .blends = blends}, corners);
    corners.clear();
}

// From back to front and without depths: a software renderer fills whole shapes that way in a fraction of the
// time that it takes to compare depths, and leaves out the squares of the picture that a later one covers.
void Brush::endBackdrop() {
    draw(Look::Smooth, Depths::Ignored, false, bands_);
    for (Layer& layer : layers_) {
        draw(Look::Plain, Depths::Ignored, false, layer.covers);
        draw(Look::Smooth, Depths::Ignored, true, layer.blends);
    }
    backdrop_.clear();
    isBackdrop_ = false;
}

void Brush::flushSolids() {
    const bool isFoggy = Fog::scene().on && !view_.orthographic;
    Paper::Way way{.look = isFoggy ? Look::Smooth : Look::Plain,
                   .depths = Depths::Set,
                   .blends = false,
                   .toClip = view_.toClip,
                   .fog = Fog::scene().color};
    Paper::draw(way, faces_);
    way.look = Look::Round;
    Paper::draw(way, roundFaces_);
    const Paper::Way lines{.look = Look::Line, .depths = Depths::Tested};
    Paper::draw(lines, glows_);
    Paper::draw(lines, lines_);
    // First only their depth, so that a figure does not show its own far parts.
    way.blends = true;
    way.shows = false;
    Paper::draw(way, ghostFaces_);
    way.shows = true;
    way.depths = Depths::Tested;
    Paper::draw(way, ghostFaces_);
    Paper::draw(lines, ghostLines_);
    for (std::vector<Corner>* done : {&faces_, &roundFaces_, &ghostFaces_})
        done->clear();
    for (std::vector<Paper::LineCorner>* done : {&lines_, &ghostLines_, &glows_})
        done->clear();
}

void Brush::flushFlats(bool behindSolids) {
    draw(Look::Smooth, behindSolids ? Depths::Tested : Depths::Ignored, true, flats_);
}

}  // namespace engine
