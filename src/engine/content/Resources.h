#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The files of the content folder. They are named by their path in it, with or without ".xml":
// "ConfigData/Hero_Data".
class Resources {
public:
    static bool exists(std::string_view name);
    // The file's text; none, with a line in the log, when it is missing.
    static std::optional<std::string> text(std::string_view name);
    // Where the file lies, for libraries that open files themselves.
    static std::filesystem::path path(std::string_view name);
    // Names of all files of a folder and the folders in it, in alphabetical order: "UI/PanelMain" for an XML
    // file, "Sounds/jump.ogg" for others.
    static std::vector<std::string> list(std::string_view folder = "");

    // The folder "content": that of the setting GAME_CONTENT, else the nearest one at or above the program's
    // place or the working directory.
    static const std::filesystem::path& root();
    // For tests that bring their own content.
    static void setRoot(std::filesystem::path folder);
};

}  // namespace engine
