#pragma once

namespace engine {

// Keys, fingers and typed text together.
class Input {
public:
    // The one switch for all input. Off: nothing new is taken in, and what is held counts as released.
    static void setEnabled(bool enabled);
    static bool enabled();

    // The player has put the window away.
    static bool away();
    static void setAway(bool away);

    // Takes in what happened to the window since the last picture. False when the player closed it.
    static bool readWindow();
    // Step of the frame: what came in since the last one becomes this frame's state.
    static void deliver();
    static void reset();
};

}  // namespace engine
