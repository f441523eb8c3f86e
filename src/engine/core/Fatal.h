#pragma once
#include <string>

namespace engine {

// Thrown when the program can't go on at all. No callback's guard catches it: the program says the message
// and ends. Everything milder is logged where it happens.
struct Fatal {
    std::string message;
};

}  // namespace engine
