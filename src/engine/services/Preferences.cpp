/*
 * Keeps the player's values in one in-memory store that getters read and setters change. A changed
 * entry is listed once per frame, and at the frame's end the list becomes one batch for the file,
 * whose own thread writes it. Removed keys stay in the store as empty entries, so that their
 * removal travels to the file like any other change. The store takes no lock, so all calls belong
 * on one thread. Opening another file first closes the old one, since the list points into the
 * entries.
 */
#include "engine/services/Preferences.h"

#include <bit>
#include <cstdlib>

#include "engine/core/Fatal.h"
#include "engine/core/Log.h"
#include "engine/services/Keeping.h"
#include "engine/services/PreferenceFile.h"

namespace engine {
namespace {

struct Entry {
    PreferenceValue value;  // none once the key is removed
    bool changed = false;   // in this frame
};

// Lets texts be looked up without making a string of them.
struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

struct Store {
    // The list below holds pointers to these elements. Growing the map leaves them in place, but
    // clearing it doesn't, so the list must be emptied first.
    std::unordered_map<std::string, Entry, TextHash, std::equal_to<>> entries;
    std::vector<std::pair<const std::string, Entry>*> changed;  // in this frame
    bool flushed = false;                                       // in this frame
    std::filesystem::path path;                                 // empty when nothing is to be kept
    std::unique_ptr<PreferenceFile> file;                       // none, too, when it can't be written

    // This runs before the members are destroyed, so the last changes still reach the file, whose
    // own destructor then writes them.
    ~Store() { handOver(); }

    // Entries come in unmarked, so that loading writes nothing back. A key that is present already
    // would keep its value; open() therefore clears the map first.
    void fill(PreferenceFile::Values values) {
        for (auto& [key, value] : values)
            entries.emplace(key, Entry{std::move(value)});
    }
    // Values are copied only now: a key that was set three times in the frame goes out once, with
    // its last value. The marks are cleared without a file too, or else later changes would not be
    // listed.
    void handOver() {
        PreferenceFile::Values changes;
        for (auto* entry : changed) {
            if (file) changes.emplace(entry->first, entry->second.value);
            entry->second.changed = false;
        }
        changed.clear();
        if (file && !changes.empty()) file->write(std::move(changes), flushed);
        flushed = false;
    }
};

Store& store() {
    static Store one;
    return one;
}

bool same(int a, int b) {
    return a == b;
}
// Compares the bits: a NaN equals itself and isn't saved again at every call, while 0 and -0
// differ and the change is kept.
bool same(float a, float b) {
    return std::bit_cast<uint32_t>(a) == std::bit_cast<uint32_t>(b);
}
bool same(const std::string& a, std::string_view b) {
    return a == b;
}

// Gives null for a missing key, a removed one and a value of another kind alike, so the getters
// need just one test for their default.
template <class T>
const T* find(std::string_view key) {
    auto found = store().entries.find(key);
    return found == store().entries.end() ? nullptr : std::get_if<T>(&found->second.value);
}

// The mark keeps an entry from being listed twice, however often it changes before the next
// handOver().
void markChanged(std::pair<const std::string, Entry>& entry) {
    if (entry.second.changed) return;
    entry.second.changed = true;
    store().changed.push_back(&entry);
}

// The game writes its whole save after every change: for a value that stands already this is one look-up.
template <class T, class Given>
void set(std::string_view key, Given value) {
    auto& entries = store().entries;
    auto found = entries.find(key);
    // A new entry holds no value yet, so the comparison below can't match and even a first 0 or
    // empty text counts as a change.
    if (found == entries.end()) found = entries.emplace(key, Entry()).first;
    T* current = std::get_if<T>(&found->second.value);
    if (current && same(*current, value)) return;
    // Texts arrive as views; a string is made of them only here, once the value is known to
    // differ.
    found->second.value = T(value);
    markChanged(*found);
}

}  // namespace

void Preferences::open(const std::filesystem::path& file) {
    // Comes before the clearing: it hands the last changes to the old file and empties the list of
    // pointers into the entries.
    close();
    store().entries.clear();
    if (file.empty()) return;
    // Set before the attempt and left standing when it fails: a path without a file is how
    // keeping() recognizes lost progress.
    store().path = file;
    try {
        auto opened = std::make_unique<PreferenceFile>(file);
        store().fill(opened->read());
        // Taken over only after reading has succeeded. If read() throws, the store stays without a
        // file and the handlers below decide.
        store().file = std::move(opened);
    } catch (const PreferenceFile::InUse&) {
        throw Fatal{
            fmt::format("The game is running already: it has {} open. Close it first.", file.string())};
    } catch (const std::exception& error) {
        Log::error("{}: can't keep the saved game ({}). This run's progress will be lost.", file.string(),
                   error.what());
        store().fill(PreferenceFile::readUnwritable(file));
    }
}

std::filesystem::path Preferences::playerFile(const std::string& game) {
    auto folderOf = [](const char* variable) {
        const char* value = std::getenv(variable);
        return std::filesystem::path(value ? value : "");
    };
    // An unset variable and an empty one count the same. This folder is used as it is, without the
    // game's name added.
    std::filesystem::path folder = folderOf("GAME_SAVE");
    if (folder.empty()) {
        // Told without a look at the disk: where it takes no folder, the player shall hear of this one.
        const std::filesystem::path data = folderOf("XDG_DATA_HOME");
        // With HOME at "/home/me" and the game "farm" this gives "/home/me/.local/share/farm": an
        // absolute right side replaces the leading "/". Without HOME that "/" remains, so the path
        // doesn't depend on the working directory.
        folder = (data.empty() ? "/" / folderOf("HOME") / ".local/share" : data) / game;
    }
    return folder / "save.db";
}

void Preferences::close() {
    // Must come first, while there is still a file to take the changes and a path for the log. The
    // entries stay readable in memory afterwards.
    endFrame();
    store().file.reset();
    store().path.clear();
}

Preferences::Damage Preferences::damage() {
    return store().file ? store().file->damage() : Damage::None;
}

// Memory-only running counts as kept, because nothing was meant to reach a disk. Waiting means
// that writes fail at present but are tried again.
Keeping keeping() {
    if (store().file) return store().file->isFailing() ? Keeping::Waits : Keeping::Kept;
    return store().path.empty() ? Keeping::Kept : Keeping::Lost;
}

std::filesystem::path Preferences::folder() {
    return store().path.parent_path();
}

int Preferences::getInt(std::string_view key, int otherwise) {
    auto* value = find<int>(key);
    return value ? *value : otherwise;
}

float Preferences::getFloat(std::string_view key, float otherwise) {
    auto* value = find<float>(key);
    return value ? *value : otherwise;
}

std::string Preferences::getText(std::string_view key, std::string_view otherwise) {
    auto* value = find<std::string>(key);
    return value ? *value : std::string(otherwise);
}

void Preferences::setInt(std::string_view key, int value) {
    set<int>(key, value);
}
void Preferences::setFloat(std::string_view key, float value) {
    set<float>(key, value);
}
void Preferences::setText(std::string_view key, std::string_view value) {
    set<std::string>(key, value);
}

bool Preferences::has(std::string_view key) {
    auto found = store().entries.find(key);
    // A removed key still has its entry, so finding one is not enough.
    return found != store().entries.end() && !std::holds_alternative<std::monostate>(found->second.value);
}

std::vector<std::string_view> Preferences::keys() {
    std::vector<std::string_view> keys;
    for (auto& [key, entry] : store().entries)
        if (!std::holds_alternative<std::monostate>(entry.value)) keys.push_back(key);
    return keys;
}

void Preferences::remove(std::string_view key) {
    // Ensures that the look-up below finds an entry, and that removing an unknown key leaves no
    // trace.
    if (!has(key)) return;
    auto& entry = *store().entries.find(key);
    entry.second.value = std::monostate();
    markChanged(entry);
}

// Empties the entries instead of erasing them, so that each removal is written. Those removed
// earlier are skipped and cause no new write.
void Preferences::deleteAll() {
    for (auto& entry : store().entries) {
        if (std::holds_alternative<std::monostate>(entry.second.value)) continue;
        entry.second.value = std::monostate();
        markChanged(entry);
    }
}

void Preferences::flush() {
    store().flushed = true;
}

void Preferences::endFrame() {
    store().handOver();
    if (!store().file) return;
    // The problem is taken, not just read, so a lasting failure doesn't fill the log with a line
    // for each frame.
    if (std::string problem = store().file->takeProblem(); !problem.empty())
        Log::error("{}: can't write the saved game: {}", store().path.string(), problem);
}

}  // namespace engine
