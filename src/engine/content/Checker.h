#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Reads all content as the game would, and tells what the log says about it: file, line and cause.
class Checker {
public:
    // One line for each fault.
    static std::vector<std::string> run();

    // Teaches it files whose root element has this name; `read` gets the file's name. Write it beside the
    // class that reads them: static Checker::Kind sprites("sprites", [](const std::string& file) { … });
    struct Kind {
        Kind(std::string_view rootElement, void (*read)(const std::string& file));
    };
};

}  // namespace engine
