/*
 * Keeps the last picture in a texture and repaints only the parts of it that changed. Between
 * begin() and end(), draw() and clear() merely note steps: they copy the corners, work out which
 * pixels each shape may touch, and hand a checksum of each to Changes. end() gets the changed
 * parts from there, replays the steps within each of them and copies the texture to the window.
 * paintNow() replays at once over the whole picture, after which nothing of it is compared. The
 * notes refer to one another by index, so they are filled and emptied together.
 */
#include "engine/draw/Paper.h"

#include <GLES2/gl2ext.h>

#include "engine/draw/Atlas.h"
#include "engine/draw/Changes.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Palette.h"
#include "engine/draw/Screen.h"

namespace engine {

namespace {

// --- programs

// Where each triangle has one colour for itself, nothing needs to be worked out between its corners: `way` is
// "flat" then.
std::string triangleVertexShader(std::string_view way) {
    // Doubled braces come out of fmt::format as single ones; the lone pair takes the way.
    return fmt::format(R"(
layout(location = 0) in vec3 at;
layout(location = 1) in vec4 color;
uniform mat4 toClip;
{} out vec4 tint;
void main() {{
    gl_Position = toClip * vec4(at, 1);
    tint = color;
}})",
                       way);
}
std::string triangleFragmentShader(std::string_view way) {
    return fmt::format(R"(
{} in vec4 tint;
out vec4 pixel;
void main() {{ pixel = tint; }})",
                       way);
}

// The light comes as a byte scaled to 0..1 and is spread to -1..1 here, so 0.5 means light from
// the side. The fog stays within 0..1.
const std::string roundVertexShader = R"(
layout(location = 0) in vec3 at;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 lightAndFog;
uniform mat4 toClip;
flat out vec4 tint;
out vec2 tone;
void main() {
    gl_Position = toClip * vec4(at, 1);
    tint = color;
    tone = vec2(lightAndFog.x * 2.0 - 1.0, lightAndFog.y);
})";
// Makes three tones out of smooth light: shade, the plain colour and bright. Each border is
// softened by about how much the light changes from pixel to pixel; the small constant keeps the
// two ends of smoothstep apart where it doesn't change at all. The colour is capped at 1 before
// the fog is mixed in, so that bright faces fade like others, and is multiplied by its alpha as
// the blending expects.
const std::string roundFragmentShader =
    fmt::format(R"(
uniform vec3 fogColor;
flat in vec4 tint;
in vec2 tone;
out vec4 pixel;
void main() {{
    float soft = fwidth(tone.x) * 0.7 + 0.002;
    float light = mix({2:.3f}, 1.0, smoothstep({0:.3f} - soft, {0:.3f} + soft, tone.x));
    light = mix(light, {3:.3f}, smoothstep({1:.3f} - soft, {1:.3f} + soft, tone.x));
    vec3 color = mix(min(tint.rgb * light, 1.0), fogColor, tone.y);
    pixel = vec4(color * tint.a, tint.a);
}})",
                tones::shadeBelow, tones::brightFrom, tones::shade, tones::bright);

// Corners of lines come in clip space already, so there is no matrix here; around() treats them
// likewise.
const std::string lineVertexShader = R"(
layout(location = 0) in vec3 at;
layout(location = 1) in vec4 place;
layout(location = 2) in vec4 color;
out vec2 line;
flat out vec2 size;
flat out vec4 tint;
void main() {
    gl_Position = vec4(at, 1);
    line = place.xy;
    size = place.zw;
    tint = color;
})";
// Measures the distance to the line itself, which makes the ends round. The cover falls from 1 to
// 0 within one unit about the edge: with half a width of 1.5 it is full up to 1 and gone at 2.
const std::string lineFragmentShader = R"(
in vec2 line;       // along, across
flat in vec2 size;  // length, half the width
flat in vec4 tint;
out vec4 pixel;
void main() {
    float past = max(max(-line.x, line.x - size.x), 0.0);
    float cover = clamp(size.y + 0.5 - length(vec2(past, line.y)), 0.0, 1.0) * tint.a;
    pixel = vec4(tint.rgb * cover, cover);
})";

// Mesa's software renderer has a quick way for rectangles of this look, as long as the texture is precise and
// only multiplied. The tint must come before the place on the page: some versions mix up the colours else.
const std::string spriteVertexShader = R"(
layout(location = 0) in vec4 at;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
out vec4 tint;
out vec2 uv;
void main() {
    gl_Position = at;
    tint = color;
    uv = place / 65536.0;
})";
const std::string spriteFragmentShader = R"(
uniform highp sampler2D page;
in vec4 tint;
in vec2 uv;
out vec4 pixel;
void main() { pixel = texture(page, uv) * tint; })";

struct Program {
    // Has to stand first: members are set up in this order, and the other two ask this program for
    // their places. These are -1 where a shader lacks the uniform, which prepare() checks.
    GLuint program;
    GLint toClip, fogColor;
    Program(const std::string& vertex, const std::string& fragment)
        : program(gl::program(vertex.c_str(), fragment.c_str())),
          toClip(glGetUniformLocation(program, "toClip")),
          fogColor(glGetUniformLocation(program, "fogColor")) {}
};
const Program& programFor(Paper::Way::Look look) {
    // The look is the index, so the order must be that of Way::Look. They are compiled together at
    // the first call, which needs a current GL context.
    static const Program programs[] = {
        {triangleVertexShader("flat"), triangleFragmentShader("flat")},
        {triangleVertexShader("smooth"), triangleFragmentShader("smooth")},
        {roundVertexShader, roundFragmentShader},
        {lineVertexShader, lineFragmentShader},
        {spriteVertexShader, spriteFragmentShader},
    };
    return programs[size_t(look)];
}

// --- corners

gl::Stream stream(size_t size, std::initializer_list<gl::Attribute> attributes, bool quads) {
    gl::Stream made;
    made.create(int(size), attributes, quads);
    return made;
}
gl::Stream& streamFor(Paper::Way::Look look) {
    using Corner = Paper::Corner;
    using LineCorner = Paper::LineCorner;
    using SpriteCorner = Paper::SpriteCorner;
    // Serves the looks that are made of triangles. The third attribute carries light and fog,
    // which only the round shader reads.
    static gl::Stream triangles = stream(sizeof(Corner),
                                         {{3, GL_FLOAT, GL_FALSE, offsetof(Corner, at)},
                                          {4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, color)},
                                          {2, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, light)}},
                                         false);
    // The second attribute takes four floats in a row from `along` on, so these fields must stay
    // together and in the shader's order.
    static gl::Stream lines = stream(sizeof(LineCorner),
                                     {{3, GL_FLOAT, GL_FALSE, offsetof(LineCorner, at)},
                                      {4, GL_FLOAT, GL_FALSE, offsetof(LineCorner, along)},
                                      {4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(LineCorner, color)}},
                                     true);
    // The places on the page stay whole numbers up to 65535 here; the shader divides them by
    // 65536.
    static gl::Stream sprites = stream(sizeof(SpriteCorner),
                                       {{4, GL_FLOAT, GL_FALSE, offsetof(SpriteCorner, at)},
                                        {2, GL_UNSIGNED_SHORT, GL_FALSE, offsetof(SpriteCorner, u)},
                                        {4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(SpriteCorner, color)}},
                                       true);
    return look == Paper::Way::Look::Line ? lines : look == Paper::Way::Look::Sprite ? sprites : triangles;
}

// --- what was noted

// Shapes of one way, or a clearing.
struct Step {
    Paper::Way way;
    bool clears = false, clearsColor = false;
    Color color;
    // Offsets and not pointers, because `corners` may move in memory as it grows.
    size_t bytes, end;     // of its corners in `corners`
    size_t shapes = 0;     // the first one in `places`
    size_t shapeSize = 0;  // bytes
};
std::vector<Step> steps;
std::vector<std::byte> corners, chosen;
// Of all steps in one row: shape i of a step is at step.shapes + i. Clearings have none.
std::vector<Changes::Part> places;  // pixels that each shape may touch
// Rectangles through which nothing shows: what was drawn before needn't be painted there.
struct Cover {
    Changes::Part pixels;
    // Index into `steps`; painting may begin with this one where the rectangle holds the whole
    // part.
    size_t step;
};
std::vector<Cover> covers;
Changes changes;
bool isWhole = false;       // nothing can be kept from this picture for the next one
bool areDepthsOld = false;  // they are cleared when a step needs them

glm::ivec2 size{0};
GLuint picture = 0, depths = 0;
GLuint plain = 0, deep = 0;  // framebuffers: the picture alone, and with its depths

// Every shape's sum starts from this one, so a moved camera or another fog changes the sums even
// if the corners are the same. The small fields are packed side by side, each with bits of its
// own.
uint64_t sumOf(const Paper::Way& way) {
    const uint64_t kind = uint64_t(way.look) | uint64_t(way.depths) << 8 | uint64_t(way.blends) << 16 |
                          uint64_t(way.shows) << 17 | uint64_t(way.page) << 24;
    return Changes::sum(std::as_bytes(std::span(&way.fog, 1)),
                        Changes::sum(std::as_bytes(std::span(&way.toClip, 1)), kind));
}

// The pixels that the corners lie around; all when one is behind the eye.
template <class Corner>
Changes::Part around(const Paper::Way& way, std::span<const Corner> shape) {
    // Turned round on purpose, so that the first corner replaces both.
    vec2 low(1e9f), high(-1e9f);
    const vec2 half = vec2(size) * 0.5f;
    for (const Corner& corner : shape) {
        vec4 at;
        if constexpr (std::is_same_v<Corner, Paper::Corner>)
            at = way.toClip * vec4(corner.at, 1);
        else if constexpr (std::is_same_v<Corner, Paper::LineCorner>)
            at = vec4(corner.at, 1);
        else
            at = corner.at;
        // Dividing by a w near 0 or below it would throw the corner far off or to the wrong side,
        // and the rectangle would miss pixels.
        if (at.w <= 1e-4f) return {{0, 0}, size};
        // From -1..1 to pixels: 0.5 in a picture 800 wide becomes 600.
        const vec2 pixel = (vec2(at) / at.w + 1.f) * half;
        low = glm::min(low, pixel);
        high = glm::max(high, pixel);
    }
    const vec2 most(size);
    // Leaves a margin on either side, as a shape may colour pixels just beyond its corners. `to`
    // is the first pixel outside: 10.4 to 20.6 becomes 9 to 22. A shape beyond the picture's edge
    // shrinks to nothing through the clamping.
    return {glm::ivec2(glm::clamp(low - 1.f, vec2(0), most)),
            glm::ivec2(glm::clamp(high + 2.f, vec2(0), most))};
}

std::optional<Changes::Part> filled(const Paper::Way& way, std::span<const Paper::SpriteCorner> shape);

// `each` is the number of corners of one shape: 3 for triangles, 4 for lines and sprites. The
// corners are copied, so the caller's row may go after the call.
template <class Corner>
void note(const Paper::Way& way, std::span<const Corner> row, size_t each) {
    if (row.empty()) return;
    const auto bytes = std::as_bytes(row);
    Step& step = steps.emplace_back(Step{way});
    step.bytes = corners.size();
    corners.insert(corners.end(), bytes.begin(), bytes.end());
    step.end = corners.size();
    step.shapes = places.size();
    step.shapeSize = each * sizeof(Corner);
    // Worked out once for the whole row, as the way is the same for its shapes.
    const uint64_t start = sumOf(way);
    for (size_t i = 0; i + each <= row.size(); i += each) {
        const auto shape = row.subspan(i, each);
        places.push_back(around(way, shape));
        const uint64_t sum = Changes::sum(std::as_bytes(shape), start);
        changes.add(places.back(), sum);
        if constexpr (std::is_same_v<Corner, Paper::SpriteCorner>)
            if (const auto whole = filled(way, shape)) {
                changes.cover(*whole, sum);
                covers.push_back({*whole, steps.size() - 1});
            }
    }
}

// The pixels that an upright rectangle of one solid colour fills whole; none for all other shapes.
std::optional<Changes::Part> filled(const Paper::Way& way, std::span<const Paper::SpriteCorner> shape) {
    const Paper::SpriteCorner &first = shape[0], &opposite = shape[2];
    for (const Paper::SpriteCorner& corner : shape) {
        constexpr uint32_t solid = 0xFF000000;
        // One point of the page and one colour for all corners leave no change across the shape.
        // The top byte of the colour is its alpha, which must be full, and w must be 1 because the
        // positions are used undivided below.
        const bool isPlain = corner.u == first.u && corner.v == first.v && corner.color == first.color;
        if (!isPlain || (corner.color & solid) != solid || corner.at.w != 1) return {};
    }
    // Half a rectangle has its corners there, too, one of them twice.
    auto isAt = [](const Paper::SpriteCorner& corner, float x, float y) {
        return corner.at.x == x && corner.at.y == y;
    };
    // Corners 0 and 2 are taken as opposite ones; 1 and 3 must then be the two that are left, in
    // either direction. For (0,0) and (4,3) these are (4,0) and (0,3).
    const vec2 a(first.at), c(opposite.at);
    if (!(isAt(shape[1], c.x, a.y) && isAt(shape[3], a.x, c.y)) &&
        !(isAt(shape[1], a.x, c.y) && isAt(shape[3], c.x, a.y)))
        return {};
    // Under a depth test some of its pixels might stay hidden, so it couldn't count as a cover.
    if (way.depths != Paper::Way::Depths::Ignored) return {};
    const vec2 half = vec2(size) * 0.5f;
    const vec2 one = (vec2(first.at) + 1.f) * half, other = (vec2(opposite.at) + 1.f) * half;
    // Rounds inwards, unlike around(), since a pixel filled in part still shows what is behind:
    // 10.4 to 20.6 becomes 11 to 20. The 0.01 forgives rounding errors, so 10.004 still begins at
    // 10.
    const Changes::Part part{glm::ivec2(glm::ceil(glm::max(glm::min(one, other) - 0.01f, 0.f))),
                             glm::min(glm::ivec2(glm::floor(glm::max(one, other) + 0.01f)), size)};
    if (part.from.x >= part.to.x || part.from.y >= part.to.y) return {};
    return part;
}

// --- into the picture

void clear(const Color& color) {
    glBindFramebuffer(GL_FRAMEBUFFER, plain);
    // glClear obeys the colour mask, which a step before may have switched off. It obeys the
    // scissor as well, so within paint() just the part is cleared.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(color.r, color.g, color.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void resize(glm::ivec2 wanted) {
    size = wanted;
    // The names are made once; a new size only gives them new storage.
    if (!picture) {
        glGenTextures(1, &picture);
        glGenRenderbuffers(1, &depths);
        glGenFramebuffers(1, &plain);
        glGenFramebuffers(1, &deep);
    }
    glBindTexture(GL_TEXTURE_2D, picture);
    const GLenum format = Paper::textureFormat();
    // The inner format is the same as that of the pixels, as GLES wants it for these unsized
    // formats.
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), size.x, size.y, 0, format, GL_UNSIGNED_BYTE, nullptr);
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
    for (GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
    glBindRenderbuffer(GL_RENDERBUFFER, depths);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, size.x, size.y);
    // Both share the one picture, so changing between them in the middle of painting loses no
    // colour.
    for (GLuint buffer : {plain, deep}) {
        glBindFramebuffer(GL_FRAMEBUFFER, buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
    }
    // Goes to `deep`, which the loop has bound last.
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depths);
    clear(palette::ink);  // shows until there is a camera
    Atlas::fitPicture();
}

void clearDepths() {
    glBindFramebuffer(GL_FRAMEBUFFER, deep);
    // Without the mask glClear would leave the depths as they are.
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
}

// Each change of the framebuffer is a round of its own without a graphics card, and upright rectangles take a
// fraction of the time where there are no depths. What would be tested against none is drawn on either.
void prepare(const Paper::Way& way, bool usesDepths) {
    // When a step wants a test but there are no depths yet, neither framebuffer is bound: the
    // current one stays, and the test is off.
    if (usesDepths || way.depths == Paper::Way::Depths::Ignored)
        glBindFramebuffer(GL_FRAMEBUFFER, usesDepths ? deep : plain);
    (usesDepths ? glEnable : glDisable)(GL_DEPTH_TEST);
    (way.blends ? glEnable : glDisable)(GL_BLEND);
    // Steps that only test leave the depths untouched for those after them.
    glDepthMask(way.depths == Paper::Way::Depths::Set);
    const GLboolean shows = way.shows;
    // A way that doesn't show can still write depths, and so hide what comes later.
    glColorMask(shows, shows, shows, shows);
    const Program& program = programFor(way.look);
    glUseProgram(program.program);
    if (program.toClip >= 0) glUniformMatrix4fv(program.toClip, 1, GL_FALSE, &way.toClip[0][0]);
    if (program.fogColor >= 0) glUniform3f(program.fogColor, way.fog.r, way.fog.g, way.fog.b);
    if (way.look == Paper::Way::Look::Sprite) glBindTexture(GL_TEXTURE_2D, Atlas::texture(way.page));
}

// The shapes that touch the part.
std::span<const std::byte> choose(const Step& step, const Changes::Part& part) {
    const std::byte* from = &corners[step.bytes];
    // For the whole picture nothing is sorted out or copied.
    if (part.from == glm::ivec2(0) && part.to == size) return {from, step.end - step.bytes};
    chosen.clear();
    const size_t count = (step.end - step.bytes) / step.shapeSize;
    for (size_t i = 0; i < count; ++i)
        if (places[step.shapes + i].touches(part))
            chosen.insert(chosen.end(), from + i * step.shapeSize, from + (i + 1) * step.shapeSize);
    return chosen;
}

void paint(const Changes::Part& part) {
    glBindFramebuffer(GL_FRAMEBUFFER, plain);
    glEnable(GL_SCISSOR_TEST);
    glScissor(part.from.x, part.from.y, part.to.x - part.from.x, part.to.y - part.from.y);
    // Equal depths pass, so of two shapes at the same depth the later one shows.
    glDepthFunc(GL_LEQUAL);
    // Colours come multiplied by their alpha, so the source is added as it is.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    size_t first = 0;
    // Covers stand in the order of their steps, so the last that holds the part wins and the most
    // steps are skipped. Its own step is still painted from its beginning.
    for (const Cover& cover : covers)
        if (cover.pixels.holds(part)) first = cover.step;
    // A clearing may be among the steps skipped, so the depths can't be relied on.
    if (first > 0) areDepthsOld = true;
    for (const Step& step : std::span(steps).subspan(first)) {
        if (step.clears) {
            if (step.clearsColor) clear(step.color);
            // Clearing the depths is put off until a step writes them. If none does, it is saved
            // altogether.
            areDepthsOld = true;
            continue;
        }
        const std::span<const std::byte> shapes = choose(step, part);
        if (shapes.empty()) continue;
        using Depths = Paper::Way::Depths;
        // Right after a clearing there is nothing that could hide a shape, so one that is merely
        // tested is drawn without depths. The first step that sets depths clears them, and from
        // then on tested ones use them too.
        const bool usesDepths =
            step.way.depths == Depths::Set || (step.way.depths == Depths::Tested && !areDepthsOld);
        if (usesDepths && std::exchange(areDepthsOld, false)) clearDepths();
        prepare(step.way, usesDepths);
        gl::Stream& stream = streamFor(step.way.look);
        // The count is in corners: the bytes divided by the size of one.
        stream.draw(shapes.data(), shapes.size() / stream.stride());
        // The sky's rows are rectangles: without a graphics card they take a third of the time as long as
        // nothing else is painted in the same go.
        if (step.way.look == Paper::Way::Look::Smooth && !usesDepths && !step.way.blends) glFlush();
    }
    // The last step may have switched the colours off, which would leave show() without effect.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glDisable(GL_SCISSOR_TEST);
}

void forgetSteps() {
    steps.clear();
    corners.clear();
    places.clear();
    covers.clear();
}

void show() {
    // Corners go from 0 to 1 and serve as the place in the texture, too; doubled and less 1 they
    // span the window.
    static const GLuint program = gl::program(R"(
layout(location = 0) in vec2 at;
out vec2 uv;
void main() {
    gl_Position = vec4(at * 2.0 - 1.0, 0, 1);
    uv = at;
})",
                                              R"(
uniform highp sampler2D picture;
in vec2 uv;
out vec4 pixel;
void main() { pixel = texture(picture, uv); })");
    static gl::Stream whole = stream(sizeof(vec2), {{2, GL_FLOAT, GL_FALSE, 0}}, true);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glUseProgram(program);
    glBindTexture(GL_TEXTURE_2D, picture);
    glDisable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    const vec2 ends[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    whole.draw(ends, 4);
}

bool blueFirst() {
    static const bool known = [] {
        // Needs a current context; when GL gives no list, the answer is false and the usual order
        // of colours is used.
        const auto* all = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
        return all && std::string_view(all).find("GL_EXT_texture_format_BGRA8888") != std::string_view::npos;
    }();
    return known;
}

}  // namespace

void Paper::begin(glm::ivec2 wanted) {
    // Storage is made anew for another size only; otherwise the last picture stays as the ground
    // for the changes.
    if (wanted != size) resize(wanted);
    glViewport(0, 0, size.x, size.y);
    forgetSteps();
    changes.begin(size);
    isWhole = false;
}

bool Paper::isEmpty() {
    // After paintNow() the steps are gone, yet the picture has something in it: isWhole tells so.
    return steps.empty() && !isWhole;
}

void Paper::clear(const Color* color) {
    Step& step = steps.emplace_back();
    step.clears = true;
    step.clearsColor = color != nullptr;
    if (color) step.color = *color;
    // Counts for the whole picture, as another colour concerns every pixel. The start value tells
    // a clearing of depths alone from one that has the default colour.
    changes.add({{0, 0}, size}, Changes::sum(std::as_bytes(std::span(&step.color, 1)), step.clearsColor));
}

void Paper::draw(const Way& way, std::span<const Corner> corners) {
    note(way, corners, 3);
}
void Paper::draw(const Way& way, std::span<const LineCorner> corners) {
    note(way, corners, 4);
}
void Paper::draw(const Way& way, std::span<const SpriteCorner> corners) {
    note(way, corners, 4);
}

// Later draws of the same picture are noted afresh and go on top of this. The framebuffer of the
// picture stays bound, so that direct GL calls land in it.
void Paper::paintNow() {
    paint({{0, 0}, size});
    forgetSteps();
    isWhole = true;
    glBindFramebuffer(GL_FRAMEBUFFER, plain);
}

bool Paper::end() {
    // Forgets before find() and again after it: this picture can't be judged by the last one, nor
    // the next by this.
    if (isWhole) changes.forget();
    const std::vector<Changes::Part>& parts = changes.find();
    for (const Changes::Part& part : parts)
        paint(part);
    if (isWhole) changes.forget();
    // False means that the window was left alone. A stale window gets the kept picture even if no
    // part of it changed.
    if (parts.empty() && !Screen::isStale()) return false;
    show();
    return true;
}

unsigned Paper::textureFormat() {
    return blueFirst() ? GL_BGRA_EXT : GL_RGBA;
}

void Paper::orderColors(uint8_t* pixels, size_t count) {
    if (!blueFirst()) return;
    // `count` is in pixels of four bytes; green and alpha keep their places.
    for (uint8_t *pixel = pixels, *end = pixels + count * 4; pixel != end; pixel += 4)
        std::swap(pixel[0], pixel[2]);
}

}  // namespace engine
