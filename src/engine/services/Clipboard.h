#pragma once
#include <string>

namespace engine {

// The text that other programs copied, and that they can paste.
class Clipboard {
public:
    static std::string text();
    static void setText(const std::string& text);
};

}  // namespace engine
