/*
 * Turns the events of the SDL window into calls to Keys, Fingers and Typing, and keeps two
 * switches: whether input is taken and whether the window is put away. readWindow empties SDL's
 * queue, and what it finds of keys, fingers and strokes waits in those classes until deliver makes
 * it the state of a frame. Composed letters and window events take effect at once.
 */
#include "engine/input/Input.h"

#include <SDL2/SDL.h>

#include "engine/draw/Screen.h"
#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"
#include "engine/input/Typing.h"
#include "engine/services/Clipboard.h"

namespace engine {
namespace {

bool takesInput = true;
bool isAway = false;

vec2 fromTopLeft(float x, float y) {
    // SDL counts y downwards from the top: on a screen 600 pixels high, y 100 becomes 500.
    return {x, float(Screen::size().y) - y};
}

// Events speak of the window's own units, which differ from pixels on fine screens.
vec2 mousePosition(int x, int y) {
    // Not 0, since both are divisors below even if SDL can't fill them in.
    int width = 1, height = 1;
    SDL_GetWindowSize(Screen::window(), &width, &height);
    vec2 size = Screen::size();
    // In a window 800 units wide with 1600 pixels, x 100 becomes 200.
    return fromTopLeft(float(x) * size.x / float(width), float(y) * size.y / float(height));
}

vec2 fingerPosition(const SDL_TouchFingerEvent& event) {
    // SDL gives touches as fractions of the window, from 0 to 1, so its size in units isn't
    // needed.
    vec2 size = Screen::size();
    return fromTopLeft(event.x * size.x, event.y * size.y);
}

// A finger has the lowest free number from 1 on, for as long as it touches.
int fingerNumber(SDL_FingerID id, bool leaves) {
    // The place in the list plus 1 is the finger's number; an empty place is free. When the first
    // of two fingers leaves, the second keeps number 2 and the next one to come gets 1.
    static std::vector<std::optional<SDL_FingerID>> touching;
    auto place = std::find(touching.begin(), touching.end(), id);
    // Only after the search for the finger itself, or a finger that already touches would move
    // into a gap and change its number.
    if (place == touching.end()) place = std::find(touching.begin(), touching.end(), std::nullopt);
    if (place == touching.end()) place = touching.insert(place, id);
    *place = leaves ? std::nullopt : std::optional(id);
    return int(place - touching.begin()) + 1;
}

// Empty for keys that don't edit; letters arrive as text events instead.
std::optional<Typing::Edit> editOf(SDL_Keycode key) {
    switch (key) {
        case SDLK_BACKSPACE:
            return Typing::Edit::Backspace;
        case SDLK_DELETE:
            return Typing::Edit::Delete;
        case SDLK_LEFT:
            return Typing::Edit::Left;
        case SDLK_RIGHT:
            return Typing::Edit::Right;
        case SDLK_HOME:
            return Typing::Edit::Home;
        case SDLK_END:
            return Typing::Edit::End;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Typing::Edit::Enter;
        default:
            return {};
    }
}

void readKey(const SDL_KeyboardEvent& event) {
    SDL_Keycode code = event.keysym.sym == SDLK_AC_BACK ? SDLK_ESCAPE : event.keysym.sym;
    std::string_view name = SDL_GetKeyName(code);
    // Keys tells keys apart by name alone, so those without one would all be the same key.
    if (name.empty()) return;
    if (code == SDLK_F11) {  // the window's business, whatever the game does
        if (event.type == SDL_KEYDOWN && !event.repeat) Screen::toggleFull();
    } else if (event.type == SDL_KEYUP) {
        // Comes before the question whether somebody writes, so that a key held when writing began
        // still comes up.
        Keys::release(name);
    } else if (Typing::active() && code != SDLK_ESCAPE) {
        // A held Ctrl+V pastes once, while repeats of the editing keys count: a held Backspace
        // goes on deleting.
        bool pastes = code == SDLK_v && event.keysym.mod & KMOD_CTRL;
        if (pastes && !event.repeat)
            Typing::insert(Clipboard::text());
        else if (auto edit = editOf(code))
            Typing::stroke({*edit, {}});
    } else if (!event.repeat) {
        Keys::press(name);
    }
}

void read(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            readKey(event.key);
            break;
        case SDL_TEXTINPUT:
            Typing::insert(event.text.text);
            break;
        case SDL_TEXTEDITING:
            Typing::compose(event.edit.text);
            break;
        // Touches also come as events of their own.
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID)
                Fingers::move(Fingers::mouse, mousePosition(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) break;
            vec2 position = mousePosition(event.button.x, event.button.y);
            if (event.type == SDL_MOUSEBUTTONDOWN)
                Fingers::press(Fingers::mouse, position);
            else
                Fingers::release(Fingers::mouse, position);
            break;
        }
        case SDL_MOUSEWHEEL:
            Fingers::turnWheel({event.wheel.preciseX, event.wheel.preciseY});
            break;
        case SDL_FINGERDOWN:
            Fingers::press(fingerNumber(event.tfinger.fingerId, false), fingerPosition(event.tfinger));
            break;
        case SDL_FINGERMOTION:
            Fingers::move(fingerNumber(event.tfinger.fingerId, false), fingerPosition(event.tfinger));
            break;
        case SDL_FINGERUP:
            // Frees the number at once. If a new finger takes it within the same frame, Fingers
            // keeps that press for a later frame.
            Fingers::release(fingerNumber(event.tfinger.fingerId, true), fingerPosition(event.tfinger));
            break;
        // What was held when the window lost the keyboard would never be let go.
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Keys::releaseAll();
            if (event.window.event == SDL_WINDOWEVENT_EXPOSED) Screen::setStale();
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) Input::setAway(true);
            if (event.window.event == SDL_WINDOWEVENT_RESTORED) Input::setAway(false);
            break;
    }
}

}  // namespace

void Input::setEnabled(bool enabled) {
    if (takesInput == enabled) return;
    takesInput = enabled;
    if (enabled) return;
    // These releases get through although input is already off, because Keys and Fingers turn away
    // only presses. The next deliver shows them as released.
    Keys::releaseAll();
    Fingers::releaseAll();
}
bool Input::enabled() {
    return takesInput;
}

void Input::setAway(bool away) {
    isAway = away;
}
bool Input::away() {
    return isAway;
}

bool Input::readWindow() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        // Events behind this one stay in SDL's queue.
        if (event.type == SDL_QUIT) return false;
        read(event);
    }
    return true;
}

void Input::deliver() {
    Keys::deliver();
    Fingers::deliver();
    Typing::deliver();
}

// Forgets held keys and fingers outright: unlike after setEnabled(false), no frame sees them as
// released.
void Input::reset() {
    takesInput = true;
    isAway = false;
    Keys::reset();
    Fingers::reset();
    Typing::reset();
}

}  // namespace engine
