#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The player's saved values, by key. All of them live in memory; what a frame changed goes to disk at its
// end, all together, so that the file always holds the state after a whole frame.
class Preferences {
public:
    // Before the first call, and with an empty path, values live in memory only: that is how tests run.
    // Otherwise the file's values replace those in memory. A damaged file is set aside under another name,
    // and the copy from the last start takes its place. When another program has the file open, this one
    // can't go on (Fatal). Where there can't be a file, the log says so and the values live in memory.
    static void open(const std::filesystem::path& file);
    // Where a game of this name keeps the player's file: in the folder that GAME_SAVE names, else in the
    // system's place for it.
    static std::filesystem::path playerFile(const std::string& game);
    // What became of a file that was damaged when it was opened.
    enum class Damage { None, CopyOpened, AllLost };
    static Damage damage();
    // Writes what is left. The program's end does the same.
    static void close();
    // The folder of the open file; empty when there is none.
    static std::filesystem::path folder();

    // A missing key, and one with a value of another kind, give the default.
    static int getInt(std::string_view key, int otherwise = 0);
    static float getFloat(std::string_view key, float otherwise = 0);
    static std::string getText(std::string_view key, std::string_view otherwise = {});

    static void setInt(std::string_view key, int value);
    static void setFloat(std::string_view key, float value);
    static void setText(std::string_view key, std::string_view value);

    static bool has(std::string_view key);
    static void remove(std::string_view key);
    static std::vector<std::string_view> keys();  // in no order; valid until the file is opened or closed
    static void deleteAll();

    // This frame's changes shall survive even a failing battery. (The program's own end they survive anyway.)
    static void flush();
    // Called by the frame, last of all.
    static void endFrame();
};

}  // namespace engine
