#pragma once

namespace engine {

// Draws what all running cameras see, the lowest first. Without a screen it does nothing.
class Render {
public:
    // False when it is the same picture as the last one: there is nothing to show then.
    static bool picture();
    // Leaves out this frame's: what has just come takes its place in the next one.
    static void skip();
};

}  // namespace engine
