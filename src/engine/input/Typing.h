#pragma once
#include <string>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

// What is written into the input field that has the keyboard. While somebody writes, the keys drive nothing
// else.
class Typing {
public:
    enum class Edit { Insert, Backspace, Delete, Left, Right, Home, End, Enter };
    struct Stroke {
        Edit edit;
        std::string text;  // of an insertion
    };
    // Of this frame, in order.
    static const std::vector<Stroke>& strokes();
    // Letters that an input method still composes, as for Chinese.
    static const std::string& composing();

    // Shows the keyboard of a phone, and the input method beside the place (pixels from the lower left).
    static void begin(vec2 lowerLeft, vec2 size);
    static void end();
    static bool active();

    // What the window reports, or a test. It counts from the next logic frame on.
    static void insert(std::string text) { stroke({Edit::Insert, std::move(text)}); }
    static void stroke(Stroke stroke);
    static void compose(std::string text);

    static void deliver();  // step of the frame
    static void reset();
};

}  // namespace engine
