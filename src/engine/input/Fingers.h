#pragma once
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

// A finger on the screen, or the mouse, as one logic frame sees it.
struct Finger {
    int id = 0;
    vec2 position{0};  // pixels from the lower left corner of the screen
    vec2 movement{0};  // since the last frame
    vec2 wheel{0};     // notches that the mouse's wheel turned; away from the player: above 0
    bool down = false;
    bool changed = false;  // came down or went up in this frame
    bool pressed() const { return down && changed; }
    bool released() const { return !down && changed; }
};

class Fingers {
public:
    static constexpr int mouse = 0;  // the only one that also moves above the screen; fingers count from 1

    // Those that touch, and those that left in this frame; the mouse always, once it moved.
    static const std::vector<Finger>& all();

    // What the window reports, or a test, in pixels from the lower left corner. It counts from the next logic
    // frame on. A finger comes down or goes up at most once a frame; its moves between are summed.
    static void press(int id, vec2 position);
    static void move(int id, vec2 position);
    static void release(int id, vec2 position);
    static void turnWheel(vec2 notches);

    static void deliver();  // step of the frame
    static void releaseAll();
    static void reset();
};

}  // namespace engine
