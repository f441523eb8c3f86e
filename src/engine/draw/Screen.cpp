/*
 * Keeps the program's one window, or surface without a window, together with its OpenGL ES 3
 * context in file-wide variables which the static methods share. open() sets them up and close()
 * takes them down; in between, pictures go out through show() and can be read back as bytes or
 * saved. The context tells whether the screen is open. The asked size is kept apart from the
 * window, so it can be set before opening and still answers after closing.
 */
#include "engine/draw/Screen.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>
#include <sys/mman.h>

#include "engine/core/Log.h"

namespace engine {

static SDL_Window* surface = nullptr;
static SDL_GLContext context = nullptr;
static std::string title;
static glm::ivec2 askedSize{1280, 720};
static bool stale = true;

static bool makeWindow(bool visible) {
    // A new window has shown nothing yet, so it needs a picture even if the scene has not changed.
    stale = true;
    // SDL chooses the window's pixel format from these attributes, so they have to be set before
    // the window is created.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    surface = SDL_CreateWindow(
        title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, askedSize.x, askedSize.y,
        SDL_WINDOW_OPENGL | (visible ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0));
    return surface != nullptr;
}

// Where drawing is done in software, the compiler that builds the shaders leaves some 50 MB of its own code
// in memory, half of it when it is loaded. The system reads again what is needed.
static void forgetShaderCompiler() {
    std::ifstream maps("/proc/self/maps");
    for (std::string line; std::getline(maps, line);) {
        // Only code mapped read-only may go: its pages can be read from the library file again,
        // while changes in writable pages would be lost.
        if (line.find("r-xp") == line.npos || line.find("libLLVM") == line.npos) continue;
        // A line starting "1000-3000 r-xp" gives from 0x1000 and to 0x3000, so 0x2000 bytes; each
        // number ends at the first character that is no hex digit.
        size_t from = std::stoul(line, nullptr, 16),
               to = std::stoul(line.substr(line.find('-') + 1), nullptr, 16);
        madvise(reinterpret_cast<void*>(from), to - from, MADV_DONTNEED);
    }
}

// On an open screen this only resizes: the new title and the offscreen wish are not looked at.
bool Screen::open(const Options& options) {
    if (isOpen()) {
        resize(options.size);
        return true;
    }
    title = options.title;
    askedSize = options.size;
    // SDL picks its driver during the initialization below, so the hint must come first.
    if (options.offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // offscreen() asks for the driver really in use, so a system that fell back to it gets the
    // hidden window too.
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && makeWindow(!offscreen()))
        context = SDL_GL_CreateContext(surface);
    // Covers a failed start, window or context alike. Both variables end up null, so open() can be
    // tried again.
    if (!context) {
        Log::warning("No picture: {}", SDL_GetError());
        if (surface) SDL_DestroyWindow(surface);
        surface = nullptr;
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    forgetShaderCompiler();
    SDL_GL_SetSwapInterval(1);
    return true;
}

bool Screen::isOpen() {
    return context != nullptr;
}

bool Screen::offscreen() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) == "offscreen";
}

void Screen::close() {
    if (!isOpen()) return;
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(surface);
    context = nullptr;
    surface = nullptr;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

glm::ivec2 Screen::size() {
    if (!isOpen()) return askedSize;
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(surface, &size.x, &size.y);
    return size;
}

void Screen::resize(glm::ivec2 size) {
    // The real size is compared as well, since the user may have dragged the window away from what
    // was asked.
    if (size == askedSize && size == Screen::size()) return;
    askedSize = size;
    if (!isOpen()) return;
    if (!offscreen()) {
        SDL_SetWindowSize(surface, size.x, size.y);
        return;
    }
    // A surface without a window keeps its size for life: draw on a new one.
    SDL_Window* old = surface;
    // The context moves to the new surface, and its textures and programs live on. The old surface
    // goes only after that has worked, so there is one to return to.
    if (makeWindow(false) && SDL_GL_MakeCurrent(surface, context) == 0) {
        SDL_DestroyWindow(old);
    } else {
        Log::warning("The picture keeps its size: {}", SDL_GetError());
        if (surface) SDL_DestroyWindow(surface);
        surface = old;
        SDL_GL_MakeCurrent(surface, context);
    }
}

void Screen::toggleFull() {
    if (!isOpen() || offscreen()) return;
    bool isFull = SDL_GetWindowFlags(surface) & SDL_WINDOW_FULLSCREEN;
    if (SDL_SetWindowFullscreen(surface, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP) != 0)
        Log::warning("The window keeps its size: {}", SDL_GetError());
}

float Screen::pixelsPerPanelUnit() {
    vec2 size = Screen::size();
    // 1920 × 1080 gives 2 pixels a unit and a panel of 960 × 540; 1080 × 1920 gives 1.125 and a
    // panel 960 wide and about 1707 high.
    return size.x * 9 >= size.y * 16 ? size.y / 540 : size.x / 960;
}

vec2 Screen::panelSize() {
    return vec2(size()) / pixelsPerPanelUnit();
}

void Screen::setStale() {
    stale = true;
}

bool Screen::isStale() {
    return stale;
}

void Screen::show() {
    if (!isOpen()) return;
    SDL_GL_SwapWindow(surface);
    stale = false;
    constexpr int shadersStand = 30;  // pictures
    static int shown = 0;
    // The count runs on and is compared for equality, so this happens once in the program's life.
    if (++shown == shadersStand) forgetShaderCompiler();
    // Without a display nothing holds the program back, and pictures would pile up in the driver's memory:
    // one may be in work while the next is prepared.
    static GLsync last = nullptr;
    // Waits for the picture before the one just swapped, for a second at most, so a stuck driver
    // can't hold the program for good.
    if (last) {
        constexpr GLuint64 aSecond = 1'000'000'000;
        glClientWaitSync(last, GL_SYNC_FLUSH_COMMANDS_BIT, aSecond);
        glDeleteSync(last);
    }
    last = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
}

std::vector<uint8_t> Screen::pixels() {
    if (!isOpen()) return {};
    glm::ivec2 size = Screen::size();
    size_t row = size_t(size.x) * 4;
    std::vector<uint8_t> pixels(row * size_t(size.y));
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // OpenGL's first row is the lowest. Rows are swapped in pairs from outside in; with an odd
    // number the middle one stays.
    for (int top = 0, bottom = size.y - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(pixels.begin() + top * long(row), pixels.begin() + (top + 1) * long(row),
                         pixels.begin() + bottom * long(row));
    // Alpha left over from blending would make the saved picture see-through.
    for (size_t i = 3; i < pixels.size(); i += 4)
        pixels[i] = 255;
    return pixels;
}

bool Screen::savePicture(const std::string& path) {
    std::vector<uint8_t> bytes = pixels();
    if (bytes.empty()) {
        Log::warning("No picture to save as {}", path);
        return false;
    }
    glm::ivec2 size = Screen::size();
    // The SDL surface borrows the bytes without copying, so they must outlive it.
    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormatFrom(bytes.data(), size.x, size.y, 32, size.x * 4,
                                                              SDL_PIXELFORMAT_RGBA32);
    bool saved = picture && IMG_SavePNG(picture, path.c_str()) == 0;
    if (!saved) Log::warning("Can't save the picture {}: {}", path, SDL_GetError());
    SDL_FreeSurface(picture);
    return saved;
}

SDL_Window* Screen::window() {
    return surface;
}

}  // namespace engine
