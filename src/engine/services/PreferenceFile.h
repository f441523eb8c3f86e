#pragma once
#include <atomic>
#include <condition_variable>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <unordered_map>
#include <variant>

#include "engine/services/Preferences.h"

namespace engine {

// What the preference store keeps under a key; the first alternative means nothing.
using PreferenceValue = std::variant<std::monostate, int, float, std::string>;

// The file behind the preference store. A thread of its own writes, so that the game never waits for the
// disk.
class PreferenceFile {
public:
    // Another program has the file open.
    struct InUse : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    // Opens the file or makes it. A damaged one is renamed, and its copy takes its place, or else a fresh
    // one; the copy also comes where there is no file. A new game on a full disk gets its file as soon as
    // there is room. Throws InUse, or another std::runtime_error when nothing can be written at this place.
    explicit PreferenceFile(std::filesystem::path path);
    // Writes what is left.
    ~PreferenceFile();

    using Damage = Preferences::Damage;
    Damage damage() const { return damage_; }

    using Values = std::unordered_map<std::string, PreferenceValue>;
    Values read();
    // What the file holds, or else its copy, where nothing can be written.
    static Values readUnwritable(const std::filesystem::path& path);

    // Takes over a frame's changes, and returns at once. They reach the disk together or not at all; when the
    // disk is slow, together with those of the next frames.
    void write(Values frame, bool survivePowerLoss);
    // The last changes could not be written. They are tried again, every second and with the next ones.
    bool isFailing() const { return isFailing_; }
    // Why writing began to fail since the last call; mostly empty.
    std::string takeProblem();

private:
    class Database;

    static bool hasContent(const std::filesystem::path& file);
    void waitForRoom(const std::string& cause);
    void open();
    void replace(const std::string& cause);
    void setAside(const std::string& cause);
    void keepCopy();
    void writeAll();

    std::filesystem::path path_;
    std::filesystem::path copy_;  // what the file held when it was last opened and found sound
    Damage damage_ = Damage::None;
    std::unique_ptr<Database> db_;  // none while a new game waits for room

    std::mutex mutex_;  // guards the fields below
    std::condition_variable wake_;
    Values waiting_;                 // whole frames only
    bool survivePowerLoss_ = false;  // at least one of the waiting frames asked for it
    bool news_ = false, end_ = false;
    std::string problem_;
    std::atomic<bool> hasProblem_ = false, isFailing_ = false;
    std::thread writer_;
};

}  // namespace engine
