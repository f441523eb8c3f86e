/*
 * Collects strokes until the next frame and then hands them out as one batch. Letters still being
 * composed skip that queue and can be read at once. Input asks active to decide whether a key
 * edits text or goes to Keys.
 */
#include "engine/input/Typing.h"

#include <SDL2/SDL.h>

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

std::vector<Typing::Stroke> strokesNow, coming;
std::string composed;
bool writing = false;

}  // namespace

const std::vector<Typing::Stroke>& Typing::strokes() {
    return strokesNow;
}
const std::string& Typing::composing() {
    return composed;
}
bool Typing::active() {
    return writing;
}

void Typing::begin(vec2 lowerLeft, vec2 size) {
    writing = true;
    if (!Screen::isOpen()) return;
    // SDL wants the upper left corner, counted from the top: on a screen 600 high, a field 40 high
    // at y 100 starts at 460.
    SDL_Rect place{int(lowerLeft.x), int(float(Screen::size().y) - lowerLeft.y - size.y), int(size.x),
                   int(size.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Typing::end() {
    writing = false;
    composed.clear();
    if (Screen::isOpen()) SDL_StopTextInput();
}

void Typing::stroke(Stroke stroke) {
    if (Input::enabled()) coming.push_back(std::move(stroke));
}
void Typing::compose(std::string text) {
    composed = std::move(text);
}

void Typing::deliver() {
    // Cleared before the swap, so that the new queue starts empty.
    strokesNow.clear();
    std::swap(strokesNow, coming);
}
void Typing::reset() {
    strokesNow.clear();
    coming.clear();
    composed.clear();
    writing = false;
}

}  // namespace engine
