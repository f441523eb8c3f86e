/*
 * Keeps preferences in an SQLite file with one table, written by a thread of its own, with a copy
 * beside it to fall back on. The constructor opens the file or replaces a damaged one, renews the
 * copy and starts the writer last. From then on write merges changes into waiting_, and writeAll
 * takes them out, commits them in one transaction and puts them back if that fails. mutex_ guards
 * what the two hand over; the lock is released while the disk works.
 */
#include "engine/services/PreferenceFile.h"

#include <fmt/chrono.h>
#include <sqlite3.h>

#include <bit>
#include <cerrno>

#include "engine/core/Log.h"

namespace engine {
namespace {

bool isNoRoom(int systemError) {
    return systemError == ENOSPC || systemError == EDQUOT;
}

struct DatabaseError : std::runtime_error {
    // Extended codes carry the basic one in their low byte: 266, a failed read, becomes 10,
    // SQLITE_IOERR. Without the mask the comparisons below would miss them.
    DatabaseError(int code, const std::string& text, int systemError)
        : std::runtime_error(text), code(code & 0xff), systemError(systemError) {}
    int code, systemError;
    // The disk may take it later.
    bool canPass() const { return code == SQLITE_FULL || code == SQLITE_IOERR || isNoRoom(systemError); }
    // The content is at fault, not the disk or the access to it.
    bool damaged() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR; }
};

// Must follow the failed call directly, because the next call on the same database replaces its
// message.
void check(int code, sqlite3* db) {
    if (code != SQLITE_OK && code != SQLITE_ROW && code != SQLITE_DONE)
        throw DatabaseError(code, db ? sqlite3_errmsg(db) : sqlite3_errstr(code),
                            db ? sqlite3_system_errno(db) : 0);
}

class Statement {
public:
    Statement(sqlite3* db, const char* sql) : db_(db) {
        // If this throws, the destructor doesn't run. Nothing leaks, as SQLite leaves statement_
        // null when it can't prepare.
        check(sqlite3_prepare_v2(db, sql, -1, &statement_, nullptr), db);
    }
    ~Statement() { sqlite3_finalize(statement_); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;
    operator sqlite3_stmt*() { return statement_; }

    // True when there is a row.
    bool step() {
        int code = sqlite3_step(statement_);
        check(code, db_);
        return code == SQLITE_ROW;
    }
    std::string text(int column) {
        // Read as bytes with their count, so that a zero byte inside doesn't end the text. An
        // empty value comes as a null pointer.
        auto* start = static_cast<const char*>(sqlite3_column_blob(statement_, column));
        return std::string(start ? start : "", size_t(sqlite3_column_bytes(statement_, column)));
    }
    // SQLITE_STATIC means that SQLite keeps the pointer and copies nothing: the text must outlive
    // the step that uses it.
    void bindText(int place, const std::string& text) {
        sqlite3_bind_text(statement_, place, text.data(), int(text.size()), SQLITE_STATIC);
    }

private:
    sqlite3* db_;
    sqlite3_stmt* statement_ = nullptr;
};

}  // namespace

// The opened file and its one table.
class PreferenceFile::Database {
public:
    explicit Database(const std::filesystem::path& path) {
        try {
            check(sqlite3_open_v2(path.c_str(), &db_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr),
                  db_);
            prepare();
        } catch (...) {
            // SQLite gives a handle even when opening fails, and the destructor doesn't run after
            // a throwing constructor, so it is closed here.
            sqlite3_close(db_);
            throw;
        }
    }
    ~Database() { sqlite3_close(db_); }
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    Values read();
    void write(const Values& changes, bool survivePowerLoss);
    void copyTo(const std::string& path) {
        Statement statement(db_, "VACUUM INTO ?");
        statement.bindText(1, path);
        statement.step();
    }

private:
    void prepare();
    void run(const char* sql) { check(sqlite3_exec(db_, sql, nullptr, nullptr, nullptr), db_); }

    sqlite3* db_ = nullptr;
};

void PreferenceFile::Database::prepare() {
    // Comes first, because the statements below may already meet another program's lock. After 2
    // seconds of waiting they fail with SQLITE_BUSY, which the constructor of PreferenceFile turns
    // into InUse.
    sqlite3_busy_timeout(db_, 2000);
    // The file belongs to this program until it ends: two games would mix their values.
    run("PRAGMA locking_mode = EXCLUSIVE");
    // With a write-ahead log a commit survives the program's end without waiting for the disk.
    run("PRAGMA journal_mode = WAL");
    {
        // Ends at the first fault, and answers one row "ok" when there is none. Line breaks in the
        // answer become spaces, so that the cause fits on one line.
        Statement statement(db_, "PRAGMA quick_check(1)");
        statement.step();
        if (std::string result = statement.text(0); result != "ok") {
            std::replace(result.begin(), result.end(), '\n', ' ');
            throw DatabaseError(SQLITE_CORRUPT, result, 0);
        }
    }
    run("CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    // CREATE TABLE IF NOT EXISTS accepts a table of that name with other columns. This query then
    // fails with SQLITE_ERROR, which counts as damage, while the constructor can still replace the
    // file.
    Statement(db_, "SELECT key, value FROM preferences LIMIT 1").step();
}

PreferenceFile::Values PreferenceFile::Database::read() {
    Values values;
    Statement statement(db_, "SELECT key, value FROM preferences");
    while (statement.step()) {
        PreferenceValue& value = values[statement.text(0)];
        switch (sqlite3_column_type(statement, 1)) {
            case SQLITE_INTEGER:
                value = sqlite3_column_int(statement, 1);
                break;
            case SQLITE_TEXT:
                value = statement.text(1);
                break;
            case SQLITE_BLOB: {
                // Floats are stored as their bytes. A blob of another length gives 0 instead of
                // being read past its end.
                uint32_t bits = 0;
                std::string bytes = statement.text(1);
                if (bytes.size() == sizeof bits) std::memcpy(&bits, bytes.data(), sizeof bits);
                value = std::bit_cast<float>(bits);
                break;
            }
        }
    }
    return values;
}

void PreferenceFile::Database::write(const Values& changes, bool survivePowerLoss) {
    // Must stand before BEGIN: the setting can't change inside a transaction. FULL waits for the
    // disk at each commit; with NORMAL the last commits may be lost when the power fails, but the
    // file stays whole.
    run(survivePowerLoss ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL");
    run("BEGIN IMMEDIATE");
    try {
        Statement put(db_, "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
        Statement remove(db_, "DELETE FROM preferences WHERE key = ?");
        for (const auto& [key, value] : changes) {
            // A value of monostate stands for a deleted key. That statement has just one place to
            // bind, and none of the cases for place 2 applies to it.
            Statement& statement = std::holds_alternative<std::monostate>(value) ? remove : put;
            statement.bindText(1, key);
            if (auto* number = std::get_if<int>(&value)) sqlite3_bind_int(statement, 2, *number);
            if (auto* text = std::get_if<std::string>(&value)) statement.bindText(2, *text);
            // As plain bytes: the database would turn some floats into others.
            if (auto* number = std::get_if<float>(&value))
                sqlite3_bind_blob(statement, 2, number, sizeof *number, SQLITE_STATIC);
            statement.step();
            // A statement that has run must be reset before it takes new values.
            sqlite3_reset(statement);
        }
        run("COMMIT");
    } catch (...) {
        // Its result is ignored: SQLite may have rolled back by itself, and the first error is the
        // one to pass on.
        sqlite3_exec(db_, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

// ---------------------------------------------------------------- opening

PreferenceFile::PreferenceFile(std::filesystem::path path)
    : path_(std::move(path)), copy_(path_.string() + ".copy") {
    // Asked before opening, which creates the file. Only a new game may begin without a file on a
    // full disk; an existing one would seem to have lost its values.
    const bool isNewGame = !hasContent(path_) && !hasContent(copy_);
    try {
        try {
            open();
        } catch (const DatabaseError& error) {
            // The inner try lets errors thrown by replace reach the handlers below, which a
            // handler beside them couldn't do.
            if (!error.damaged()) throw;
            replace(error.what());
        }
        keepCopy();
    } catch (const DatabaseError& error) {
        if (error.code == SQLITE_BUSY) throw InUse(error.what());
        if (!isNewGame || !error.canPass()) throw;
        waitForRoom(error.what());
    } catch (const std::filesystem::filesystem_error& error) {
        if (!isNewGame || !isNoRoom(error.code().value())) throw;
        waitForRoom(error.what());
    }
    // Started last, so that the work above needs no lock and a throwing constructor leaves no
    // running thread.
    writer_ = std::thread([this] { writeAll(); });
}

PreferenceFile::~PreferenceFile() {
    {
        // Set under the lock, so that the writer can't miss it between testing and falling asleep.
        // The join then waits for its last try.
        std::lock_guard lock(mutex_);
        end_ = true;
    }
    wake_.notify_one();
    writer_.join();
}

bool PreferenceFile::hasContent(const std::filesystem::path& file) {
    std::error_code missing;
    // On an error file_size gives the largest number, which is above 0, so the error must be
    // tested as well.
    return std::filesystem::file_size(file, missing) > 0 && !missing;
}

// The writer makes the file of a new game as soon as the disk takes it.
void PreferenceFile::waitForRoom(const std::string& cause) {
    // Without a database the writer opens the file itself, and isFailing_ makes it try each second
    // even when nothing new comes.
    db_.reset();
    problem_ = cause;
    hasProblem_ = isFailing_ = true;
}

void PreferenceFile::open() {
    if (path_.has_parent_path()) std::filesystem::create_directories(path_.parent_path());
    // A power failure may leave a file without content, and a kill during its repair none: either would count
    // as new.
    if (!hasContent(path_) && std::filesystem::exists(copy_))
        throw DatabaseError(SQLITE_CORRUPT, "it is missing or empty", 0);
    db_ = std::make_unique<Database>(path_);
}

// Opens the copy in place of a damaged file, or a fresh one. The copy stands ready before the file goes: a
// full disk costs neither.
void PreferenceFile::replace(const std::string& cause) {
    std::filesystem::path ready = path_.string() + ".new";
    bool hasCopy = std::filesystem::exists(copy_);
    if (hasCopy) std::filesystem::copy_file(copy_, ready, std::filesystem::copy_options::overwrite_existing);
    setAside(cause);
    if (hasCopy) {
        // The old file has been moved away, and the prepared duplicate takes its name. The copy
        // itself stays where it is while this one is tried.
        std::filesystem::rename(ready, path_);
        try {
            db_ = std::make_unique<Database>(path_);
            damage_ = Damage::CopyOpened;
            Log::error("{}: the game goes on with the copy from its last start", path_.string());
            return;
        } catch (const DatabaseError& error) {
            // Damage in the copy leads on to a fresh file; other errors, such as a full disk, must
            // not cost the player the copy's values.
            if (!error.damaged()) throw;
            setAside(error.what());
        }
    }
    db_ = std::make_unique<Database>(path_);
    damage_ = Damage::AllLost;
    Log::error("{}: a new saved game begins", path_.string());
}

// With its log, which exists only after a sudden end: the copy must not take it for its own.
void PreferenceFile::setAside(const std::string& cause) {
    auto now = fmt::localtime(std::time(nullptr));
    std::string aside = fmt::format("{}.damaged-{:%Y%m%d-%H%M%S}", path_.string(), now);
    // The file and then its copy can be set aside within one second. The second gets the ending
    // -2, and neither overwrites the other.
    for (int i = 2; std::filesystem::exists(aside); ++i)
        aside = fmt::format("{}.damaged-{:%Y%m%d-%H%M%S}-{}", path_.string(), now, i);
    // The log keeps the name of its database plus "-wal", as SQLite looks for it there.
    for (const char* part : {"", "-wal"})
        if (std::filesystem::exists(path_.string() + part))
            std::filesystem::rename(path_.string() + part, aside + part);
    Log::error("{}: the saved game is damaged ({}). What there is of it is kept as {}.", path_.string(),
               cause, aside);
}

void PreferenceFile::keepCopy() {
    try {
        // Written under another name and then renamed, so a failure halfway leaves the old copy
        // whole. A leftover goes first, since VACUUM INTO refuses a file that has content. The
        // game can run without a new copy, so a failure is just logged.
        std::string fresh = copy_.string() + ".new";
        std::filesystem::remove(fresh);
        db_->copyTo(fresh);
        std::filesystem::rename(fresh, copy_);
    } catch (const std::exception& error) {
        Log::warning("{}: can't keep a copy ({})", copy_.string(), error.what());
    }
}

// ---------------------------------------------------------------- reading and writing

PreferenceFile::Values PreferenceFile::read() {
    return isFailing_ ? Values() : db_->read();  // a new game may still wait for its file
}

// The database writes beside a file even to read it. So it reads a duplicate in a folder that lies in memory.
PreferenceFile::Values PreferenceFile::readUnwritable(const std::filesystem::path& path) {
    namespace fs = std::filesystem;
    const fs::path memory = fs::exists("/dev/shm") ? "/dev/shm" : fs::temp_directory_path();
    std::string folder = memory / "saved-game-XXXXXX";
    // Replaces the X's in the string itself, so that folder holds the real name from here on.
    if (!mkdtemp(folder.data())) return {};
    Values values;
    for (const std::string& source : {path.string(), path.string() + ".copy"}) {
        try {
            for (const char* part : {"", "-wal"}) {
                fs::path duplicate = fs::path(folder) / ("duplicate" + std::string(part));
                // Clears away what the first source left, or the copy would be read with the other
                // file's log.
                fs::remove(duplicate);
                if (!fs::exists(source + part)) continue;
                fs::copy_file(source + part, duplicate);
                // The duplicate inherits the source's rights, which may forbid writing, and the
                // database needs to write.
                fs::permissions(duplicate, fs::perms::owner_read | fs::perms::owner_write);
            }
            values = Database(fs::path(folder) / "duplicate").read();
            // A source without values counts like a failed one, and the copy gets its turn.
            if (!values.empty()) break;
        } catch (const std::exception& error) {
            Log::error("{}: can't be read either ({})", source, error.what());
        }
    }
    std::error_code ignored;
    fs::remove_all(folder, ignored);
    return values;
}

void PreferenceFile::write(Values frame, bool survivePowerLoss) {
    {
        std::lock_guard lock(mutex_);
        if (waiting_.empty())
            waiting_ = std::move(frame);
        else
            for (auto& [key, value] : frame)
                waiting_[key] = std::move(value);
        // One write that must survive a power loss makes the whole batch do so.
        survivePowerLoss_ |= survivePowerLoss;
        news_ = true;
    }
    wake_.notify_one();
}

std::string PreferenceFile::takeProblem() {
    if (!hasProblem_) return {};
    std::lock_guard lock(mutex_);
    hasProblem_ = false;
    return std::exchange(problem_, {});
}

void PreferenceFile::writeAll() {
    constexpr std::chrono::seconds patience(1);  // until what failed is tried again
    std::unique_lock lock(mutex_);
    while (true) {
        auto isDue = [this] { return news_ || end_; };
        // After a failure the wait ends by itself after a second, and the same changes are tried
        // again.
        if (isFailing_)
            wake_.wait_for(lock, patience, isDue);
        else
            wake_.wait(lock, isDue);
        // The end waits for changes that are still to be written.
        if (end_ && waiting_.empty()) return;
        news_ = false;
        Values changes = std::exchange(waiting_, {});
        bool survivePowerLoss = std::exchange(survivePowerLoss_, false);
        std::string problem;
        lock.unlock();
        try {
            if (!db_) open();
            db_->write(changes, survivePowerLoss);
        } catch (const std::exception& error) {
            problem = error.what();
        }
        lock.lock();
        if (!problem.empty()) {
            // merge moves only keys that waiting_ lacks. If 3 failed to be written and 5 came for
            // the same key meanwhile, 5 stays.
            waiting_.merge(changes);  // newer values stay
            survivePowerLoss_ |= survivePowerLoss;
            // Reported once when a row of failures begins, not at each new try.
            if (!isFailing_) {
                problem_ = problem;
                hasProblem_ = true;
            }
            // At the end a failed try is the last, or the program would hang on a full disk.
            // Changes that came during it get one more.
            if (end_ && !news_) return;
        }
        isFailing_ = !problem.empty();
    }
}

}  // namespace engine
