#include "engine/draw/Canvas2D.h"

#include "engine/draw/Atlas.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Paper.h"
#include "engine/draw/Polygon.h"

namespace engine {

void Canvas2D::begin(const View& view, bool behindSolids) {
    view_ = view;
    halfScreen_ = view.pixels * 0.5f;
    behindSolids_ = behindSolids;
    halves_.clear();
    maskStarts_.clear();
    alpha_ = 1;
    place(mat4(1));
    Atlas::beforeEmptied = [this] {
        flush();
        Paper::paintNow();
    };
}

void Canvas2D::flush() {
    using Way = Paper::Way;
    Paper::draw({.look = Way::Look::Sprite,
                 .depths = behindSolids_ ? Way::Depths::Tested : Way::Depths::Ignored,
                 .page = page_},
                vertices_);
    vertices_.clear();
}

void Canvas2D::place(const mat4& toWorld) {
    toClip_ = view_.toClip * toWorld;
    float w = std::max(std::abs(toClip_[3].w), 1e-6f);
    vec2 x = vec2(toClip_[0]) * halfScreen_ / w, y = vec2(toClip_[1]) * halfScreen_ / w;
    pixelsPerUnit_ = std::max(glm::length(x), glm::length(y));
    constexpr float straight = 1e-3f;
    upright_ = std::abs(x.y) < straight && std::abs(y.x) < straight && toClip_[0].w == 0 && toClip_[1].w == 0;
}

uint32_t Canvas2D::tint(const Color& color) const {
    float a = std::clamp(color.a * alpha_, 0.f, 1.f);
    return gl::packed({color.r * a, color.g * a, color.b * a, a});
}

vec4 Canvas2D::project(vec2 point) const {
    vec4 at = toClip_ * vec4(point, 0, 1);
    if (upright_) {
        vec2 pixel = glm::round((vec2(at) / at.w + 1.f) * halfScreen_);
        vec2 snapped = (pixel / halfScreen_ - 1.f) * at.w;
        at.x = snapped.x;
        at.y = snapped.y;
    }
    return at;
}

// --- masks

void Canvas2D::maskHalf(vec2 point, vec2 inward) {
    vec2 along{-inward.y, inward.x};
    auto flat = [&](vec2 p) {
        vec4 at = project(p);
        return vec3(at.x, at.y, at.w);
    };
    vec3 from = flat(point), half = glm::cross(from, flat(point + along * 100.f));
    if (glm::dot(half, flat(point + inward * 100.f)) < 0) half = -half;
    halves_.push_back(half);
}

void Canvas2D::pushMask(const Rect& rect) {
    maskStarts_.push_back(halves_.size());
    maskHalf(rect.min, {1, 0});
    maskHalf(rect.min, {0, 1});
    maskHalf(rect.max, {-1, 0});
    maskHalf(rect.max, {0, -1});
}

void Canvas2D::popMask() {
    if (maskStarts_.empty()) return;
    halves_.resize(maskStarts_.back());
    maskStarts_.pop_back();
}

template <class Draw>
void Canvas2D::filled(const Rect& rect, const Fill& fill, Draw draw) {
    float amount = std::clamp(fill.amount, 0.f, 1.f);
    if (fill.way == Fill::Way::Whole || amount == 1) return draw();
    if (amount == 0) return;
    size_t masks = halves_.size();
    if (fill.way != Fill::Way::Radial) {
        int axis = fill.way == Fill::Way::Vertical;
        float length = rect.size()[axis] * amount;
        vec2 edge, inward{0};
        edge = fill.fromEnd ? rect.max - length : rect.min + length;
        inward[axis] = fill.fromEnd ? 1.f : -1.f;
        maskHalf(edge, inward);
        draw();
        halves_.resize(masks);
        return;
    }
    // Two halves of a disc at most, each between two rays.
    float turn = fill.fromEnd ? -1.f : 1.f;
    auto ray = [&](float share) {
        float angle = glm::radians(fill.startAngle + turn * share * 360);
        return vec2(std::sin(angle), std::cos(angle));
    };
    for (float from = 0; from < amount; from += 0.5f) {
        float to = std::min(from + 0.5f, amount);
        vec2 start = ray(from), end = ray(to);
        maskHalf(rect.centre(), vec2(start.y, -start.x) * turn);
        maskHalf(rect.centre(), vec2(-end.y, end.x) * turn);
        draw();
        halves_.resize(masks);
    }
}

// --- pieces

void Canvas2D::emit(std::span<const Corner> corners, int page, uint32_t color) {
    if (color == 0) return;
    constexpr size_t most = 64;
    Corner kept[2][most];
    size_t count = std::min(corners.size(), most);
    std::copy_n(corners.begin(), count, kept[0]);
    int now = 0;
    for (const vec3& half : halves_) {
        auto inside = [&](const Corner& c) { return half.x * c.at.x + half.y * c.at.y + half.z * c.at.w; };
        Corner *from = kept[now], *to = kept[1 - now];
        size_t left = 0;
        bool cut = false;
        for (size_t i = 0; i < count && !cut; ++i)
            cut = inside(from[i]) < 0;
        if (!cut) continue;
        for (size_t i = 0; i < count; ++i) {
            const Corner &a = from[i], &b = from[(i + 1) % count];
            float da = inside(a), db = inside(b);
            if (da >= 0 && left < most) to[left++] = a;
            if ((da < 0) != (db < 0) && left < most) {
                float share = da / (da - db);
                to[left++] = {a.at + (b.at - a.at) * share, a.uv + (b.uv - a.uv) * share};
            }
        }
        count = left;
        now = 1 - now;
    }
    if (count < 3) return;
    if (page != page_) {
        flush();
        page_ = page;
    }
    auto add = [&](const Corner& c) {
        vec2 uv = glm::clamp(c.uv * (65536.f / Atlas::pageSize) + 0.5f, 0.f, 65535.f);
        vertices_.push_back({c.at, uint16_t(uv.x), uint16_t(uv.y), color});
    };
    const Corner* all = kept[now];
    for (size_t i = 1; i + 1 < count; i += 2) {
        add(all[0]);
        add(all[i]);
        add(all[i + 1]);
        add(all[std::min(i + 2, count - 1)]);
    }
}

void Canvas2D::piece(const Rect& rect, vec2 uvFrom, vec2 uvTo, int page, uint32_t color) {
    if (rect.max.x <= rect.min.x || rect.max.y <= rect.min.y) return;
    const Corner corners[] = {{project(rect.min), {uvFrom.x, uvTo.y}},
                              {project({rect.max.x, rect.min.y}), uvTo},
                              {project(rect.max), {uvTo.x, uvFrom.y}},
                              {project({rect.min.x, rect.max.y}), uvFrom}};
    emit(corners, page, color);
}

void Canvas2D::sprite(const Sprite& sprite, const Rect& rect, const Color& color, const Fill& fill) {
    uint32_t packed = tint(color);
    vec2 size = sprite.size(), room = rect.size();
    if (packed == 0 || room.x <= 0 || room.y <= 0 || size.x <= 0 || size.y <= 0) return;
    vec4 overhang = sprite.overhang(), border = sprite.border();  // left, bottom, right, top
    if (!sprite.stretchesInParts()) {
        vec2 stretch = room / size;
        Atlas::Patch patch =
            Atlas::sprite(sprite, Atlas::drawnScale(pixelsPerUnit_ * std::max(stretch.x, stretch.y)));
        Rect whole{rect.min - vec2(overhang) * stretch, rect.max + vec2(overhang.z, overhang.w) * stretch};
        vec2 used = (size + vec2(overhang.x + overhang.z, overhang.y + overhang.w)) * patch.scale;
        filled(rect, fill, [&] { piece(whole, patch.topLeft, patch.topLeft + used, patch.page, packed); });
        return;
    }
    Atlas::Patch patch = Atlas::sprite(sprite, Atlas::drawnScale(pixelsPerUnit_));
    // A room smaller than the borders squeezes them.
    vec2 squeeze =
        glm::min(vec2(1), room / glm::max(vec2(border.x + border.z, border.y + border.w), vec2(1e-3f)));
    float x[] = {rect.min.x - overhang.x, rect.min.x + border.x * squeeze.x,
                 rect.max.x - border.z * squeeze.x, rect.max.x + overhang.z};
    float y[] = {rect.max.y + overhang.w, rect.max.y - border.w * squeeze.y,
                 rect.min.y + border.y * squeeze.y, rect.min.y - overhang.y};
    float u[] = {0, overhang.x + border.x, overhang.x + size.x - border.z, overhang.x + size.x + overhang.z};
    float v[] = {0, overhang.w + border.w, overhang.w + size.y - border.y, overhang.w + size.y + overhang.y};
    filled(rect, fill, [&] {
        for (int row = 0; row < 3; ++row)
            for (int column = 0; column < 3; ++column)
                piece({{x[column], y[row + 1]}, {x[column + 1], y[row]}},
                      patch.topLeft + vec2(u[column], v[row]) * patch.scale,
                      patch.topLeft + vec2(u[column + 1], v[row + 1]) * patch.scale, patch.page, packed);
    });
}

void Canvas2D::rect(const Rect& rect, const Color& color, const Fill& fill) {
    Atlas::Patch white = Atlas::white(page_);
    filled(rect, fill, [&] { piece(rect, white.topLeft, white.topLeft, white.page, tint(color)); });
}

void Canvas2D::polygon(std::span<const vec2> corners, const Color& color) {
    size_t count = corners.size();
    if (count < 3) return;
    Atlas::Patch white = Atlas::white(page_);
    static std::vector<vec2> innerPoints, outerPoints;
    softEdge(corners, 1 / pixelsPerUnit_, innerPoints, outerPoints);
    static std::vector<Corner> inner, outer;
    auto place = [&](const std::vector<vec2>& points, std::vector<Corner>& placed) {
        placed.clear();
        for (vec2 point : points)
            placed.push_back({toClip_ * vec4(point, 0, 1), white.topLeft});
    };
    place(innerPoints, inner);
    place(outerPoints, outer);
    uint32_t full = tint(color);
    emit(inner, white.page, full);
    for (size_t i = 0; i < count; ++i) {
        size_t next = (i + 1) % count;
        size_t first = vertices_.size();
        const Corner edge[] = {inner[i], inner[next], outer[next], outer[i]};
        emit(edge, white.page, full);
        // Cut corners keep the full colour where a mask made new ones: a pixel at most.
        if (vertices_.size() == first + 4) vertices_[first + 2].color = vertices_[first + 3].color = 0;
    }
}

void Canvas2D::line(vec2 from, vec2 to, float width, const Color& color) {
    vec2 along = to - from;
    float length = glm::length(along);
    if (length <= 0) return;
    vec2 side = vec2(-along.y, along.x) / length * (width / 2);
    const vec2 corners[] = {from + side, from - side, to - side, to + side};
    polygon(corners, color);
}

void Canvas2D::text(const Text& text, vec2 corner, const Color& color) {
    const TextStyle& style = text.style();
    float scale = Atlas::drawnScale(pixelsPerUnit_);
    // Ink grows more slowly than the letters.
    float outline = style.outlined ? (0.9f + 0.045f * style.size) * scale : 0;
    bool exact = upright_ && std::abs(scale / pixelsPerUnit_ - 1) < 0.01f;
    uint32_t plain = tint(color);
    for (const Text::Letter& letter : text.letters()) {
        if (letter.code <= U' ') continue;
        Atlas::Patch patch = Atlas::letter(letter.code, style.bold, style.size * scale, outline);
        if (patch.size.x == 0) continue;
        uint32_t packed = plain;
        if (letter.tinted)
            packed = tint({letter.tint.r, letter.tint.g, letter.tint.b, letter.tint.a * color.a});
        vec2 start = corner + letter.at;
        if (!exact) {
            vec2 from = start + patch.corner / scale;
            piece({from, from + patch.size / scale}, patch.topLeft, patch.topLeft + patch.size, patch.page,
                  packed);
            continue;
        }
        // Pixel for pixel, so that it stays sharp.
        vec4 origin = project(start);
        vec2 unit = vec2(origin.w) / halfScreen_;
        vec2 low = vec2(origin) + patch.corner * unit, high = low + patch.size * unit;
        vec2 uv = patch.topLeft, uvEnd = uv + patch.size;
        const Corner corners[] = {{{low.x, low.y, origin.z, origin.w}, {uv.x, uvEnd.y}},
                                  {{high.x, low.y, origin.z, origin.w}, uvEnd},
                                  {{high.x, high.y, origin.z, origin.w}, {uvEnd.x, uv.y}},
                                  {{low.x, high.y, origin.z, origin.w}, uv}};
        emit(corners, patch.page, packed);
    }
}

}  // namespace engine
