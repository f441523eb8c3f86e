#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

// Reads all content as the game would, and tells what the log says about it: file, line and cause.
class Checker {
public:
    // One line for each fault.
    static std::vector<std::string> run();
    static std::vector<std::string> runScene(const std::string& file);  // only that one

    // Teaches it files whose root element has this name; `read` gets the file's name. Write it beside the
    // class that reads them: static Checker::Kind sprites("sprites", [](const std::string& file) { … });
    struct Kind {
        Kind(std::string_view rootElement, void (*read)(const std::string& file));
    };

    // A rule that a whole scene must follow, for what no single value shows. It gets the scene's objects as
    // they were built, none awake, and writes what is wrong to the log.
    struct Rule {
        explicit Rule(void (*check)(const std::string& file, const std::vector<Ref<Object>>& roots));
    };
};

}  // namespace engine
