#pragma once
#include <string>

namespace engine {

// Texts from outside the game's thread, for operations of the scene's components.
class Messages {
public:
    // From any thread. The text arrives at the start of the next frame, as the argument of the operation that
    // a component of the named object declares with CALLABLE. Without such an object or operation it is lost,
    // and the log says so.
    static void send(std::string object, std::string operation, std::string text);
    // Called by the frame, before any component's call.
    static void deliver();
};

}  // namespace engine
