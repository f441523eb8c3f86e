#pragma once
#include <string>
#include <vector>

#include "engine/core/Maths.h"

struct SDL_Window;

namespace engine {

// The window, or a surface without one where there is no display. There is one, and until it is opened
// nothing is drawn: all else works.
class Screen {
public:
    struct Options {
        std::string title;
        glm::ivec2 size{1280, 720};
        bool offscreen = false;  // pictures are drawn, but nobody sees them
    };
    // False, with a log line, where neither is possible.
    static bool open(const Options& options);
    static bool isOpen();
    static bool offscreen();
    static void close();  // at the end of the program, for good

    // In pixels. Before it is opened: what was set last, else 1280 × 720.
    static glm::ivec2 size();
    static void resize(glm::ivec2 size);
    // Lets the window fill the whole display, or gives it back as it was.
    static void toggleFull();
    // The interface is laid out in panel units: 540 high on wide screens, 960 wide on narrow ones.
    static float pixelsPerPanelUnit();
    static vec2 panelSize();  // the screen in panel units

    // Shows what was drawn.
    static void show();
    // The system has lost what the window showed: it needs a picture, even the same one.
    static void setStale();
    static bool isStale();
    // The picture that was drawn last, rows from the top, four bytes a pixel.
    static std::vector<uint8_t> pixels();
    // As PNG. False, with a log line, when it can't be written.
    static bool savePicture(const std::string& path);

    static SDL_Window* window();
};

}  // namespace engine
