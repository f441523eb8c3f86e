/*
 * Maps names from content to files below one root folder, and reads or lists them. The root is
 * searched for at first use and then kept, unless setRoot() replaces it. path() is the single
 * place that resolves a name, so exists() and text() agree on which file is meant.
 */
#include "engine/content/Resources.h"

#include "engine/core/Log.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

fs::path findRoot() {
    // The setting is taken as it stands, without a look at whether the folder exists.
    if (const char* folder = getenv("GAME_CONTENT")) return folder;
    std::error_code error;
    // The program's place is tried all the way up before the working directory. If the link can't
    // be read, its path is empty and the inner loop doesn't run.
    for (fs::path start : {fs::read_symlink("/proc/self/exe", error).parent_path(), fs::current_path(error)})
        for (fs::path folder = start; !folder.empty(); folder = folder.parent_path()) {
            // Other folders may have that name too.
            if (fs::is_regular_file(folder / "content/Layers.xml", error)) return folder / "content";
            // The parent of "/" is "/" again, so without this the loop wouldn't end.
            if (folder == folder.parent_path()) break;
        }
    Log::error("The folder \"content\" is missing: it belongs beside the program");
    return "content";
}

fs::path& rootFolder() {
    static fs::path folder = findRoot();
    return folder;
}

}  // namespace

const fs::path& Resources::root() {
    return rootFolder();
}

void Resources::setRoot(fs::path folder) {
    rootFolder() = std::move(folder);
}

fs::path Resources::path(std::string_view name) {
    fs::path path = root() / name;
    std::error_code error;
    // The exact name goes first, then "Hero_Data" is tried as "Hero_Data.xml". If both are missing
    // the plain path is returned, and opening it is left to fail.
    if (!fs::is_regular_file(path, error)) {
        fs::path xml = path;
        xml += ".xml";
        if (fs::is_regular_file(xml, error)) return xml;
    }
    return path;
}

bool Resources::exists(std::string_view name) {
    std::error_code error;
    return !name.empty() && fs::is_regular_file(path(name), error);
}

std::optional<std::string> Resources::text(std::string_view name) {
    // Opened at its end so that tellg() gives the size; it must be rewound before reading.
    std::ifstream file(path(name), std::ios::binary | std::ios::ate);
    if (name.empty() || !file) {
        Log::error("{}: there is no such file in {}", name, root().string());
        return {};
    }
    std::string text(size_t(file.tellg()), '\0');
    file.seekg(0);
    file.read(text.data(), std::streamsize(text.size()));
    return text;
}

std::vector<std::string> Resources::list(std::string_view folder) {
    std::vector<std::string> names;
    std::error_code error;
    // With the error code a missing folder gives an empty list instead of an exception.
    for (const auto& entry : fs::recursive_directory_iterator(root() / folder, error)) {
        if (!entry.is_regular_file(error)) continue;
        fs::path name = entry.path().lexically_relative(root());
        if (name.extension() == ".xml") name.replace_extension();
        names.push_back(name.generic_string());
    }
    // Directory iterators promise no order of their own.
    std::sort(names.begin(), names.end());
    return names;
}

}  // namespace engine
