#pragma once

namespace engine {

// Draws what all running cameras see, the lowest first. Without a screen it does nothing.
class Render {
public:
    static void picture();
};

}  // namespace engine
