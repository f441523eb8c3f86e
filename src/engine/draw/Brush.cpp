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

// Lines are drawn so far in front of their surfaces, and fade over so much at their sides, in pixels.
constexpr float inkInFront = 0.3f, softEdgeWidth = 0.5f;

Color toned(const Color& color, float light) {
    float tone = toneFor(light);
    return {std::min(color.r * tone, 1.f), std::min(color.g * tone, 1.f), std::min(color.b * tone, 1.f),
            color.a};
}

}  // namespace

void Brush::begin(const View& view) {
    view_ = view;
    closeness = 1;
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

vec3 Brush::drawnAt(const vec3& world) const {
    if (closeness == 1 || view_.orthographic) return world;
    return view_.eye + (world - view_.eye) * closeness;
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
        points_.push_back(drawnAt(at));
    }
    // Normals turn with the cofactors; a mirrored solid is inside out without the sign.
    vec3 nx = glm::cross(sy, sz), ny = glm::cross(sz, sx), nz = glm::cross(sx, sy);
    if (glm::dot(sx, nx) < 0) nx = -nx, ny = -ny, nz = -nz;
    auto turned = [&](const vec3& n) {
        vec3 world = nx * n.x + ny * n.y + nz * n.z;
        float length = glm::length(world);
        return length > 0 ? world / length : world;
    };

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
    Ink plainInk{width, gl::packed(inFog(inkColor, fog))};

    bool clear = style.ghost || style.color.a < 0.999f;
    // Fights are seen from further away, and don't pay for what follows.
    constexpr float closeFrom = 1.4f, closeTo = 1.7f;
    const bool isClose = near > closeFrom && !clear && !view_.orthographic;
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
        if (isClose) color = lerp(color, inkColor, inkOver(solid, face, width));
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

    std::vector<Paper::LineCorner>& lines = clear ? ghostLines_ : lines_;
    // Without ink, a hair of the face's own colour smooths its outline.
    bool plain = style.ink <= 0;
    constexpr float hair = 1;  // pixel
    if (plain) plainInk.width = hair;
    // So far a round surface comes forward within the width of its outline, in pixels.
    float bulge = std::sqrt(plainInk.width * std::max(size.x * scales[0], size.z * scales[2]) *
                            view_.pixelsPerUnitAt(centre));
    size_t body = 0;
    const bool isBall = solid.isBall && isClose && near >= closeTo && !plain;
    if (isClose) {
        body = joints_.add({&solid, points_, faceNormals_, faceSeen_, isBall});
        const float share = std::min((near - closeFrom) / (closeTo - closeFrom), 1.f);
        const Ink joint =
            plain ? Ink{hair, gl::packed(inFog(style.color, fog))} : Ink{width * share, plainInk.color};
        closeBodies_.push_back({joint, isBall ? bulge : inkInFront, isBall});
    }
    // The glow lies behind the figure, whose parts and ink cover all but its outer edge.
    constexpr float behind = 0.5f;  // units
    Color glowColor = style.glowColor;
    glowColor.a *= style.color.a;
    const Ink glow{plainInk.width * (1 + 2 * style.glow), gl::packed(inFog(glowColor, fog))};
    for (const Solid::Edge& edge : solid.edges) {
        bool left = faceSeen_[edge.left], right = faceSeen_[edge.right];
        if (!left && !right) continue;
        const Joints::Line line{points_[edge.from], points_[edge.to]};
        if (style.glow > 0 && left != right)
            ink(line, vec3(0), -behind * view_.pixelsPerUnitAt(centre), glow, glows_);
        if ((plain || !edge.sharp) && left && right) continue;
        if (plain) {
            float light =
                style.lit ? glm::dot(faceNormals_[left ? edge.left : edge.right], light_) : tones::middle;
            plainInk.color = gl::packed(inFog(toned(style.color, light), fog));
        }
        vec3 normals[2] = {vec3(0), vec3(0)};
        if (left) normals[0] = faceNormals_[edge.left];
        if (right) normals[1] = faceNormals_[edge.right];
        if (isClose && (edge.sharp || isBall))
            closeEdges_.push_back({body, line, {normals[0], normals[1]}, plainInk});
        else if (edge.sharp)
            ink(line, normals[0] + normals[1], inkInFront, plainInk, lines);
        // The outline of a round surface lies before all that it sits in.
        else if (isClose && !plain)
            inkClose(line, normals, Fold::Outward, bulge, plainInk);
        else
            ink(line, vec3(0), bulge, plainInk, lines);
    }
}

// How much of a face's colour the ink of its edges takes: where it is so narrow that little more than specks
// would be left between them, all.
float Brush::inkOver(const Solid& solid, const Solid::Face& face, float width) const {
    constexpr int ofFour = 6;  // corners of the triangles of a face with four
    if (face.corners != ofFour || width <= 0) return 0;
    vec2 at[4];
    for (size_t i = 0; i < 4; ++i)
        at[i] = vec2(view_.toScreen(points_[solid.corners[face.firstCorner + (i < 3 ? i : 5)]]));
    const vec2 one = at[2] - at[0], other = at[3] - at[1];
    const float area = std::abs(one.x * other.y - one.y * other.x) / 2;
    const float length = std::max(glm::distance(at[0], at[1]), glm::distance(at[1], at[2]));
    constexpr float least = 1, enough = 2.5f;  // pixels
    return 1 - std::clamp((area / std::max(length, 1.f) - width - least) / (enough - least), 0.f, 1.f);
}

void Brush::inkJoints() {
    if (closeBodies_.empty()) return;
    joints_.findNeighbours();
    static std::vector<Joints::Line> pieces;
    for (const Edge& edge : closeEdges_) {
        const CloseBody& body = closeBodies_[edge.body];
        if (body.isBall) {
            pieces.assign(1, edge.line);
            joints_.hide(edge.body, edge.body, view_.eye, pieces);
        } else {
            joints_.cut(edge.body, edge.body, edge.line, pieces);
        }
        for (const Joints::Line& piece : pieces)
            inkClose(piece, edge.normals, Fold::Outward, body.inFront, edge.ink);
    }
    for (const Joints::Meeting& meeting : joints_.findMeetings()) {
        const CloseBody &one = closeBodies_[meeting.one], &two = closeBodies_[meeting.two];
        const Ink& finer = one.ink.width < two.ink.width ? one.ink : two.ink;
        if (finer.width <= 0) continue;
        joints_.cut(meeting.one, meeting.two, meeting.line, pieces);
        if (one.isBall) joints_.hide(meeting.one, meeting.two, view_.eye, pieces);
        if (two.isBall) joints_.hide(meeting.two, meeting.one, view_.eye, pieces);
        for (const Joints::Line& piece : pieces)
            inkClose(piece, meeting.normals, Fold::Inward, std::max(one.inFront, two.inFront), finer);
    }
    joints_.clear();
    closeEdges_.clear();
    closeBodies_.clear();
}

// It lies in the plane that touches the solid there, so that nothing of the solid itself covers it, while
// parts that stand out further do.
void Brush::ink(const Joints::Line& line, const vec3& normal, float inFront, const Ink& ink,
                std::vector<Paper::LineCorner>& lines) {
    Track way;
    if (!track(line, way)) return;
    const float reach = ink.width / 2 + softEdgeWidth;
    this->ink(way, {-reach, reach, reach, slopeAcross(way, normal, line.from), 6, inFront}, ink, lines);
}

void Brush::inkClose(const Joints::Line& line, const vec3 (&normals)[2], Fold fold, float inFront,
                     const Ink& ink) {
    Track way;
    if (!track(line, way)) return;
    const vec3 toEye = glm::normalize(view_.eye - line.from);
    // Of a surface that is seen at a flat angle little more than specks would be left between two lines.
    constexpr float flat = 0.15f, more = 1.2f;  // cosine; pixels
    float slopes[2], reaches[2];
    for (int i = 0; i < 2; ++i) {
        const bool isSeen = normals[i] != vec3(0);
        slopes[i] = isSeen ? slopeAcross(way, normals[i], line.from) : 0;
        reaches[i] = ink.width / 2 + softEdgeWidth;
        if (isSeen) reaches[i] += more * std::max(0.f, 1 - std::abs(glm::dot(normals[i], toEye)) / flat);
    }
    const bool isOutline = normals[0] == vec3(0) || normals[1] == vec3(0);
    const bool isEdge = fold == Fold::Outward && !isOutline;
    // Left and right of the line: there the nearer of two surfaces is seen that meet, the farther one at an
    // edge.
    const int lower = slopes[0] < slopes[1] ? 0 : 1;
    const int right = isEdge ? 1 - lower : lower, left = 1 - right;
    constexpr float steepest = 12;
    if (isEdge) slopes[0] = slopes[1] = slopeAcross(way, normals[0] + normals[1], line.from);
    if (slopes[0] == slopes[1] && reaches[0] == reaches[1])
        return this->ink(way, {-reaches[0], reaches[0], reaches[0], slopes[0], steepest, inFront}, ink,
                         lines_);
    for (int side : {left, right}) {
        const float reach = reaches[side];
        // An outline that went on into its own surface would show where that has a notch.
        const float past = isOutline && normals[side] != vec3(0) ? 0 : reach;
        const Ink wide{2 * (reach - softEdgeWidth), ink.color};
        this->ink(
            way, {side == left ? -reach : 0, side == left ? 0 : reach, past, slopes[side], steepest, inFront},
            wide, lines_);
    }
}

bool Brush::track(const Joints::Line& line, Track& track) const {
    vec4 a = view_.toClip * vec4(line.from, 1), b = view_.toClip * vec4(line.to, 1);
    float near = view_.orthographic ? 0 : view_.nearPlane;
    if (a.w < near && b.w < near) return false;
    if (a.w < near) a += (b - a) * ((near - a.w) / (b.w - a.w));
    if (b.w < near) b += (a - b) * ((near - b.w) / (a.w - b.w));
    track.start = vec3(a) / a.w, track.end = vec3(b) / b.w;
    track.startW = a.w, track.endW = b.w;
    vec2 along = (vec2(track.end) - vec2(track.start)) * view_.pixels * 0.5f;
    track.length = glm::length(along);
    track.along = track.length > 1e-4f ? along / track.length : vec2(1, 0);
    track.across = {-track.along.y, track.along.x};
    return true;
}

float Brush::slopeAcross(const Track& track, const vec3& normal, const vec3& on) const {
    vec4 plane = vec4(normal, -glm::dot(normal, on)) * view_.fromClip;
    return std::abs(plane.z) > 1e-9f ? -glm::dot(vec2(plane), track.across / view_.pixels * 2.f) / plane.z
                                     : 0;
}

void Brush::ink(const Track& track, const Strip& strip, const Ink& ink,
                std::vector<Paper::LineCorner>& lines) {
    const float rise = track.length > 1 ? (track.end.z - track.start.z) / track.length : 0;
    auto vertex = [&](const vec3& base, float w, float before, float forward, float side) {
        vec2 offset = (track.along * forward + track.across * side) / view_.pixels * 2.f;
        float pixel = depthPerPixel(w), farthest = strip.steepest * (ink.width / 2 + softEdgeWidth) * pixel;
        float depth = base.z + rise * forward + std::clamp(strip.slope * side, -farthest, farthest) -
                      strip.inFront * pixel;
        lines.push_back({{base.x + offset.x, base.y + offset.y, std::clamp(depth, -1.f, 1.f)},
                         before + forward,
                         side,
                         track.length,
                         ink.width / 2,
                         ink.color});
    };
    vertex(track.start, track.startW, 0, -strip.past, strip.from);
    vertex(track.end, track.endW, track.length, strip.past, strip.from);
    vertex(track.end, track.endW, track.length, strip.past, strip.to);
    vertex(track.start, track.startW, 0, -strip.past, strip.to);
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
    vec4 at = view_.toClip * vec4(drawnAt(world), 1);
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
    inkJoints();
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
