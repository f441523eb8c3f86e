/*
 * Keeps both clocks, the frame counter and the scales in one static state. The setters only store
 * values; advance turns them into the frame's game step, so gameStep stays the same for all
 * readers until the next advance, although scale changes at once.
 */
#include "engine/core/Time.h"

namespace engine {
namespace {
struct State {
    double game = 0, real = 0;
    long frame = 0;
    float gameStep = 0;
    bool paused = false;
    float normalScale = 1, slowMotion = 1;
} state;
}  // namespace

double Time::game() {
    return state.game;
}
float Time::gameStep() {
    return state.gameStep;
}
double Time::real() {
    return state.real;
}
float Time::realStep() {
    return frameLength;
}
long Time::frame() {
    return state.frame;
}

void Time::setPaused(bool paused) {
    state.paused = paused;
}
bool Time::paused() {
    return state.paused;
}
void Time::setNormalScale(float scale) {
    state.normalScale = scale;
}
float Time::normalScale() {
    return state.normalScale;
}
void Time::setSlowMotion(float factor) {
    state.slowMotion = factor;
}
float Time::slowMotion() {
    return state.slowMotion;
}
float Time::scale() {
    return state.paused ? 0 : state.normalScale * state.slowMotion;
}

void Time::advance() {
    ++state.frame;
    state.real += frameLength;
    // The step comes before the sum that uses it. With slow motion 0.5 and normal scale 1, game
    // time gains 1/120 second while real time gains 1/60.
    state.gameStep = frameLength * scale();
    state.game += state.gameStep;
}

void Time::reset(double game, double real, long frame) {
    state = {};
    state.game = game;
    state.real = real;
    state.frame = frame;
}

}  // namespace engine
