/*
 * Lays effects over a picture that is already drawn, in pixel coordinates taken from the brush's
 * view. Flash, edge and speed lines add coloured shapes through the brush and keep no picture.
 * Motion blur and grey copy the framebuffer into a texture and draw it back with a shader of their
 * own. Those copies are static, so they are shared by the effects of one class, not held by each
 * object.
 */
#include "engine/draw/ScreenEffect.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Paper.h"

namespace engine {

COMPONENT(ScreenEffect, Component)
COMPONENT(FlashEffect, ScreenEffect)
COMPONENT(EdgeEffect, ScreenEffect)
COMPONENT(SpeedLinesEffect, ScreenEffect)
COMPONENT(MotionBlurEffect, ScreenEffect)
COMPONENT(GreyEffect, ScreenEffect)

static constexpr float nearest = -1;  // depth in the picture

void FlashEffect::enable() {
    start_ = Time::real();
}

void FlashEffect::apply(Brush& brush) {
    Color now = color;
    // With 2 seconds and alpha 0.6, half a second after enabling leaves 0.6 × 0.75 = 0.45. Later
    // than 2 seconds the factor stays at 0 and nothing is drawn, though the effect remains
    // switched on.
    if (seconds > 0) now.a *= std::max(0.f, 1 - float(Time::real() - start_) / seconds);
    if (now.a <= 0) return;
    vec2 size = brush.view().pixels;
    brush.blend({{0, 0, nearest}, {size.x, 0, nearest}, {size.x, size.y, nearest}, {0, size.y, nearest}},
                {now, now, now, now});
}

void EdgeEffect::apply(Brush& brush) {
    Color outer = color;
    // The factor swings between 0.4 and 1, so the edge never vanishes in a beat.
    if (pulse > 0) outer.a *= 0.7f + 0.3f * float(std::sin(Time::real() * pulse * 2 * glm::pi<double>()));
    // The same colour with no alpha: the blend fades out without turning darker on the way.
    Color inner{color.r, color.g, color.b, 0};
    vec2 size = brush.view().pixels;
    // Measured by height for all four sides, so the frame is equally thick: 0.25 of 720 is 180
    // pixels.
    float in = width * size.y;
    const vec3 corners[] = {
        {0, 0, nearest}, {size.x, 0, nearest}, {size.x, size.y, nearest}, {0, size.y, nearest}};
    const vec3 inside[] = {{in, in, nearest},
                           {size.x - in, in, nearest},
                           {size.x - in, size.y - in, nearest},
                           {in, size.y - in, nearest}};
    // Four quads with slanted ends meet at the corners; the last one joins corner 3 to corner 0.
    for (int i = 0; i < 4; ++i) {
        int next = (i + 1) % 4;
        brush.blend({corners[i], corners[next], inside[next], inside[i]}, {outer, outer, inner, inner});
    }
}

void SpeedLinesEffect::apply(Brush& brush) {
    // New streaks a few times a second, the same on every machine.
    constexpr double changesASecond = 20;
    // The time is cut to whole twentieths of a second, so pictures within one step get the same
    // seed and the same streaks.
    SideRandom random(uint32_t(Time::real() * changesASecond) * 2654435761u + 1);
    vec2 middle = brush.view().pixels * 0.5f;
    // Half the diagonal: distance 1 reaches the corners, and the streaks' feet at 1.05 lie beyond
    // them.
    float radius = glm::length(middle);
    for (int i = 0; i < count; ++i) {
        // Streak i starts from its own share of the turn, 9 degrees with 40 streaks, which spreads
        // them all round. With a count of 0 the loop doesn't run, so nothing is divided by it.
        float angle = (float(i) + random.next()) / float(count) * 2 * glm::pi<float>();
        float half = (0.1f + random.next()) * 0.02f;
        float tip = 1 - reach * (0.4f + 0.6f * random.next());
        auto at = [&](float turn, float distance) {
            return middle + vec2(std::cos(angle + turn), std::sin(angle + turn)) * distance * radius;
        };
        const vec2 corners[] = {at(-half, 1.05f), at(half, 1.05f), at(0, tip)};
        brush.flat(corners, nearest, color);
    }
}

// --- effects that read the picture

namespace {

// Vertices 0, 1 and 2 land at (-1, -1), (3, -1) and (-1, 3): one triangle that covers the whole
// screen and needs no vertex buffer.
constexpr const char* copyVertexShader = R"(
out vec2 uv;
void main() {
    uv = vec2(float(gl_VertexID & 1) * 2.0, float(gl_VertexID >> 1) * 2.0);
    gl_Position = vec4(uv * 2.0 - 1.0, 0, 1);
})";
// The colour is already multiplied by the opacity, which the blend function in draw() counts on.
constexpr const char* copyFragmentShader = R"(
uniform highp sampler2D picture;
uniform vec3 tint;
uniform float grey;
uniform float opacity;
in vec2 uv;
out vec4 pixel;
void main() {
    vec3 color = texture(picture, uv).rgb;
    float light = dot(color, vec3(0.299, 0.587, 0.114));
    pixel = vec4(mix(color, light * tint, grey) * opacity, opacity);
})";

// A copy of the picture, as large as the screen.
class Copy {
public:
    void take(vec2 size) {
        if (!texture_) glGenTextures(1, &texture_);
        glBindTexture(GL_TEXTURE_2D, texture_);
        // Storage is made anew only when the size changes. The size starts at 0, so the first
        // picture always gets here.
        if (size != size_) {
            size_ = size;
            glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, int(size.x), int(size.y), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                         nullptr);
            for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
                glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
            for (GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
                glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
        }
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, int(size.x), int(size.y));
    }
    bool fits(vec2 size) const { return size == size_; }
    void draw(float opacity, float grey, const Color& tint) const {
        // Built at the first draw, when a context has to be current.
        static const GLuint program = gl::program(copyVertexShader, copyFragmentShader);
        static GLuint nothing = 0;
        if (!nothing) glGenVertexArrays(1, &nothing);
        glUseProgram(program);
        glUniform1f(glGetUniformLocation(program, "opacity"), opacity);
        glUniform1f(glGetUniformLocation(program, "grey"), grey);
        glUniform3f(glGetUniformLocation(program, "tint"), tint.r, tint.g, tint.b);
        glBindTexture(GL_TEXTURE_2D, texture_);
        glDisable(GL_DEPTH_TEST);
        glEnable(GL_BLEND);
        // With opacity 0.6 the result is 0.6 of the copy plus 0.4 of what is there.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glBindVertexArray(nothing);
        glDrawArrays(GL_TRIANGLES, 0, 3);
    }

private:
    GLuint texture_ = 0;
    vec2 size_{0};
};

}  // namespace

void MotionBlurEffect::apply(Brush& brush) {
    static Copy last;
    Paper::paintNow();
    vec2 size = brush.view().pixels;
    // The old picture is left out right after enabling, and after a change of size, when it no
    // longer fits. The limit of 0.95 keeps a share for the new picture; at 1 the screen would
    // freeze.
    if (!std::exchange(fresh_, false) && last.fits(size)) last.draw(std::clamp(strength, 0.f, 0.95f), 0, {});
    // Taken after blending, so older pictures linger: at strength 0.6 the newest counts 0.4, the
    // one before 0.24, then 0.144.
    last.take(size);
}

void GreyEffect::apply(Brush& brush) {
    static Copy now;
    Paper::paintNow();
    now.take(brush.view().pixels);
    // Full opacity replaces the picture; strength only says how far its colours go toward the
    // tinted grey.
    now.draw(1, strength, tint);
}

}  // namespace engine
