#include "engine/animation/Ease.h"

namespace engine {
namespace {

constexpr float pi = 3.14159265f;

float sine(float t) {
    return 1 - std::cos(t * pi / 2);
}
float quad(float t) {
    return t * t;
}
float cubic(float t) {
    return t * t * t;
}
float expo(float t) {
    return std::pow(2.f, 10 * (t - 1));
}
float back(float t) {
    constexpr float reach = 1.70158f;  // draws back by a tenth of the way
    return t * t * ((reach + 1) * t - reach);
}
float elastic(float t) {
    constexpr float period = 0.3f;
    return -std::pow(2.f, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
}
float bounce(float t) {
    // Four arcs of falling, each a quarter as high as the one before; seen from the end.
    constexpr float arc = 2.75f, fall = arc * arc;
    t = 1 - t;
    if (t < 1 / arc) return 1 - fall * t * t;
    if (t < 2 / arc) return 1 - (fall * quad(t - 1.5f / arc) + 0.75f);
    if (t < 2.5f / arc) return 1 - (fall * quad(t - 2.25f / arc) + 0.9375f);
    return 1 - (fall * quad(t - 2.625f / arc) + 0.984375f);
}

// In the order of the enumeration, which has three entries for each.
constexpr float (*shapes[])(float) = {sine, quad, cubic, expo, back, elastic, bounce};

}  // namespace

float eased(Ease ease, float time) {
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    if (ease == Ease::Linear) return time;
    int index = int(ease) - 1;
    auto shape = shapes[index / 3];
    switch (index % 3) {
        case 0:
            return shape(time);
        case 1:
            return 1 - shape(1 - time);
        default:
            return time < 0.5f ? shape(time * 2) / 2 : 1 - shape((1 - time) * 2) / 2;
    }
}

}  // namespace engine
