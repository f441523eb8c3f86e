#pragma once

namespace engine {

// Draws what all running cameras see, the lowest first. Without a screen it does nothing.
class Render {
public:
    // False when it is the same picture as the last one: there is nothing to show then.
    static bool picture();
};

}  // namespace engine
