/*
 * Records where both ends of a blade were in each frame and paints a fading band through those
 * places. lateFrame drops expired marks and adds the current one; paint only reads them, so the
 * order in the array, oldest first, must hold between the two.
 */
#include "engine/draw/Trail.h"

#include "engine/core/Object.h"
#include "engine/core/Time.h"
#include "engine/draw/Brush.h"

namespace engine {

COMPONENT(Trail, Renderer)

void Trail::enable() {
    Renderer::enable();
    // Otherwise the band would stretch from where the object was before it was disabled.
    clear();
}

void Trail::lateFrame() {
    double now = Time::game();
    int gone = 0;
    while (gone < count_ && marks_[size_t(gone)].time < now - seconds)
        ++gone;
    if (gone) std::move(marks_.begin() + gone, marks_.begin() + count_, marks_.begin());
    count_ -= gone;
    // With the array full, the oldest mark gives way even if its time isn't up.
    if (count_ == most) {
        std::move(marks_.begin() + 1, marks_.end(), marks_.begin());
        --count_;
    }
    // Kept in world space, so the marks stay behind when the object moves on.
    marks_[size_t(count_++)] = {object().toWorld(from), object().toWorld(to), now};
}

void Trail::paint(Brush& brush) {
    if (count_ < 2) return;
    Color full = color * material.tint();
    double now = Time::game();
    // A curve through the marks: a fast blade leaves only two or three.
    constexpr int steps = 6;
    auto curve = [&](int i, float share, vec3 Mark::*end) {
        // Beyond either end the outermost mark is repeated, as the curve needs four points.
        auto mark = [&](int place) { return marks_[size_t(std::clamp(place, 0, count_ - 1))].*end; };
        return alongCurve(mark(i - 1), mark(i), mark(i + 1), mark(i + 2), share);
    };
    vec3 lastLow, lastHigh;
    Color lastColor;
    bool whole = false;  // the last place was in front of the camera
    for (int i = 0; i + 1 < count_; ++i)
        for (int step = 0; step <= steps; ++step) {
            if (step == 0 && i > 0) continue;  // the end of the mark before
            float share = float(step) / steps;
            double time =
                marks_[size_t(i)].time + (marks_[size_t(i + 1)].time - marks_[size_t(i)].time) * share;
            // 1 for a new place, 0 for an expired one: at 0.12 seconds, an age of 0.03 leaves
            // 0.75. It sets both opacity and width.
            float left = std::clamp(1 - float(now - time) / std::max(seconds, 0.001f), 0.f, 1.f);
            vec3 high = curve(i, share, &Mark::to);
            vec3 low =
                lerp(high, curve(i, share, &Mark::from), left);  // the band narrows toward the point's way
            Color here = full;
            here.a *= left;
            vec3 lowAt, highAt;
            bool seen = brush.place(low, lowAt) && brush.place(high, highAt);
            // Both this place and the last must be in view; after a failed one the stored corners
            // may be unset.
            if (seen && whole) {
                brush.blend({lastLow, lastHigh, highAt, lowAt}, {lastColor, lastColor, here, here});
                // A soft rim, one unit wide on the screen, fades to nothing beyond the high edge.
                vec2 out = vec2(highAt) - vec2(lowAt);
                float length = glm::length(out);
                vec3 edge = length > 0 ? vec3(out / length, 0) : vec3(0);
                Color none{here.r, here.g, here.b, 0};
                brush.blend({lastHigh, lastHigh + edge, highAt + edge, highAt},
                            {lastColor, none, none, here});
            }
            lastLow = lowAt;
            lastHigh = highAt;
            lastColor = here;
            whole = seen;
        }
}

}  // namespace engine
