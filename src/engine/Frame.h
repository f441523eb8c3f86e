#pragma once

namespace engine {

// One logic frame: 1/60 s of the game.
class Frame {
public:
    enum class Picture { None, Draw };
    // On a slow machine several frames share one picture: the last one draws it.
    static void step(Picture picture = Picture::None);

    // For who opens a screen. One that comes after the frame calls gets its own only in the next frame. Until
    // then it isn't whole, and the last picture stays.
    static void keepPicture();
};

}  // namespace engine
