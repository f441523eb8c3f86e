#pragma once
#include <string_view>

namespace engine {

// The keyboard, as one logic frame sees it. Keys are named as SDL names them: "A", "Space", "Left", "Escape",
// "Home". The back key of a phone is "Escape".
class Keys {
public:
    static bool held(std::string_view key);
    static bool pressed(std::string_view key);   // went down in this frame
    static bool released(std::string_view key);  // went up in this frame
    static bool anyPressed();

    // What the window reports, or a test. It counts from the next logic frame on. A key changes at most once
    // a frame: a quick tap is seen as pressed in one frame and released in the next.
    static void press(std::string_view key) { change(key, true); }
    static void release(std::string_view key) { change(key, false); }

    static void deliver();  // step of the frame
    static void releaseAll();
    static void reset();

private:
    static void change(std::string_view key, bool down);
};

}  // namespace engine
