#pragma once
#include <atomic>
#include <condition_variable>
#include <filesystem>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <unordered_map>
#include <variant>

#include "engine/services/Preferences.h"

struct sqlite3;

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
    // one. Throws InUse, or another std::runtime_error when there can't be a file at this place.
    explicit PreferenceFile(std::filesystem::path path);
    // Writes what is left.
    ~PreferenceFile();

    using Damage = Preferences::Damage;
    Damage damage() const { return damage_; }

    void read(const std::function<void(std::string key, PreferenceValue value)>& take);

    // Takes over a frame's changes, and returns at once. They reach the disk together or not at all; when the
    // disk is slow, together with those of the next frames.
    using Changes = std::unordered_map<std::string, PreferenceValue>;
    void write(Changes frame, bool survivePowerLoss);
    // Why writing began to fail since the last call; mostly empty. What could not be written is tried again
    // with the next frame's changes.
    std::string takeProblem();

private:
    void open();
    void close();
    void replace(const std::string& cause);
    void setAside(const std::string& cause);
    void keepCopy();
    void run(const char* sql);
    void writeAll();
    void writeNow(const Changes& changes, bool survivePowerLoss);

    std::filesystem::path path_;
    std::filesystem::path copy_;  // what the file held when it was last opened and found sound
    Damage damage_ = Damage::None;
    sqlite3* db_ = nullptr;

    std::mutex mutex_;  // guards the fields below
    std::condition_variable wake_;
    Changes waiting_;                // whole frames only
    bool survivePowerLoss_ = false;  // at least one of the waiting frames asked for it
    bool news_ = false, end_ = false;
    std::string problem_;
    std::atomic<bool> hasProblem_ = false;
    std::thread writer_;
};

}  // namespace engine
