/*
 * Checks that saved values survive restarts, damage, missing rights, a full disk and sudden kills.
 * The fixture opens a save in a temporary folder, and startAgain() closes and reopens it as a new
 * run of the game would. Values are set in memory at once and reach the disk after endFrame() or
 * flush(), partly in the background, so some tests poll until the log or the keeping() state has
 * changed. Tests that spoil the files close the preferences first and then read damage() after
 * opening.
 */
#include "engine/services/PreferenceFile.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <bit>
#include <limits>

#include "engine/services/Keeping.h"

namespace engine {
namespace {

using testing::HasSubstr;
namespace fs = std::filesystem;

class PreferencesTest : public testing::Test {
protected:
    PreferencesTest() {
        // mkdtemp writes its letters over the X's in place, so it needs a string that can be
        // changed.
        std::string name = (fs::temp_directory_path() / "preferences-XXXXXX").string();
        folder = mkdtemp(name.data());
        file = folder / "save.db";
        Preferences::open(file);
    }
    ~PreferencesTest() override {
        // The file is let go before its folder is removed.
        Preferences::open({});
        fs::remove_all(folder);
    }
    // The reopening also refreshes the copy beside the file, which the tests of damage count on.
    void startAgain() {
        Preferences::close();
        Preferences::open(file);
    }

    fs::path folder, file;
};

TEST_F(PreferencesTest, KeepsValuesOfEachKindUntilTheNextStart) {
    const float floats[] = {0.1f,
                            -0.f,
                            3,
                            std::numeric_limits<float>::denorm_min(),
                            std::numeric_limits<float>::infinity(),
                            std::bit_cast<float>(0x7fc01234)};
    Preferences::setInt("lowest", std::numeric_limits<int>::min());
    Preferences::setText("text", "小贴士 'quoted\"; DROP");
    // The length is given because a plain C string would end at the zero after the a.
    Preferences::setText("", std::string_view("a\0b", 3));
    for (size_t i = 0; i < std::size(floats); ++i)
        Preferences::setFloat("float" + std::to_string(i), floats[i]);
    startAgain();

    EXPECT_EQ(Preferences::getInt("lowest"), std::numeric_limits<int>::min());
    EXPECT_EQ(Preferences::getText("text"), "小贴士 'quoted\"; DROP");
    EXPECT_EQ(Preferences::getText(""), std::string_view("a\0b", 3));
    // Compared by their bits, since a NaN equals nothing, itself included, and -0 equals 0
    // although the sign would be lost.
    for (size_t i = 0; i < std::size(floats); ++i)
        EXPECT_EQ(std::bit_cast<uint32_t>(Preferences::getFloat("float" + std::to_string(i))),
                  std::bit_cast<uint32_t>(floats[i]));
}

TEST_F(PreferencesTest, GivesTheDefaultForMissingKeysAndOtherKinds) {
    Preferences::setText("name", "7");
    EXPECT_EQ(Preferences::getInt("name", 3), 3);
    EXPECT_EQ(Preferences::getFloat("none", 0.5f), 0.5f);
    EXPECT_EQ(Preferences::getText("none", "?"), "?");
    // A key holds one kind at a time: the number replaces the text, so asking for text then gives
    // the default.
    Preferences::setInt("name", 8);
    EXPECT_EQ(Preferences::getInt("name", 3), 8);
    EXPECT_EQ(Preferences::getText("name", "?"), "?");
}

TEST_F(PreferencesTest, RemovedKeysStayRemoved) {
    for (const char* key : {"a", "b", "c"})
        Preferences::setInt(key, 1);
    startAgain();
    Preferences::remove("a");
    Preferences::remove("never there");
    EXPECT_FALSE(Preferences::has("a"));
    startAgain();
    EXPECT_FALSE(Preferences::has("a"));
    EXPECT_TRUE(Preferences::has("b"));

    Preferences::deleteAll();
    // Written right after the deletion, so the file must take both in this order: b survives with
    // 2, c is gone.
    Preferences::setInt("b", 2);
    startAgain();
    EXPECT_EQ(Preferences::getInt("b"), 2);
    EXPECT_FALSE(Preferences::has("c"));
}

TEST_F(PreferencesTest, OpensTheCopyOfADamagedFile) {
    // More than 100,000 bytes of text make the file span many blocks, so that there is something
    // to cut off and to scribble over.
    for (int i = 0; i < 2000; ++i)
        Preferences::setText("key" + std::to_string(i), std::string(50, 'x'));
    startAgain();  // the copy is made
    // Set after the copy was made, this key tells the two apart: where it is missing, the copy was
    // opened.
    Preferences::setInt("later", 1);
    Preferences::close();
    fs::path copy = file.string() + ".copy", keptCopy = folder / "kept";
    fs::copy_file(copy, keptCopy);
    std::string whole(fs::file_size(file), '\0');
    std::ifstream(file, std::ios::binary).read(whole.data(), std::streamsize(whole.size()));

    std::string noDatabase = "no database at all", halfGone = whole.substr(0, whole.size() / 2),
                scribbled = whole;
    // Only the fourth block, bytes 12288 to 16383, is spoilt. The start of the file stays intact,
    // so the damage has to be found deeper in.
    std::fill_n(scribbled.begin() + 3 * 4096, 4096, '\x55');
    // Expects the preferences to be closed, as it overwrites the file before opening it.
    auto open = [&](const std::string& damaged) {
        std::ofstream(file, std::ios::binary) << damaged;
        testing::internal::CaptureStderr();
        Preferences::open(file);
        EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("damaged"));
    };
    for (const std::string& damaged : {noDatabase, halfGone, scribbled, std::string()}) {
        open(damaged);
        EXPECT_EQ(Preferences::damage(), Preferences::Damage::CopyOpened);
        EXPECT_TRUE(Preferences::has("key1999"));
        EXPECT_FALSE(Preferences::has("later"));
        // After the repair the save has to take new values again, and the next start must find no
        // damage.
        Preferences::setInt("later", 2);
        startAgain();
        EXPECT_EQ(Preferences::damage(), Preferences::Damage::None);
        EXPECT_EQ(Preferences::getInt("later"), 2);
        Preferences::close();
        // The restart has renewed the copy with "later" in it, so the kept one is put back for the
        // next round.
        fs::copy_file(keptCopy, copy, fs::copy_options::overwrite_existing);
    }
    // Now file and copy are both spoilt, and nothing is left to open.
    std::ofstream(copy, std::ios::binary) << halfGone;
    open(scribbled);
    EXPECT_EQ(Preferences::damage(), Preferences::Damage::AllLost);
    EXPECT_FALSE(Preferences::has("key0"));
    Preferences::close();

    int aside = 0;
    for (const auto& entry : fs::directory_iterator(folder))
        aside += entry.path().filename().string().starts_with("save.db.damaged-");
    // Each of the four rounds sets one damaged file aside, and the last opening two: 4 + 2 = 6.
    EXPECT_EQ(aside, 6);  // the copy, too
}

// Killed in the middle of its repair a program leaves the copy alone, and perhaps the log of the damaged
// file.
TEST_F(PreferencesTest, OpensTheCopyWhereThereIsNoFile) {
    Preferences::setInt("a", 1);
    startAgain();  // the copy is made
    Preferences::setInt("a", 2);
    Preferences::endFrame();
    // The log is written in the background, so the test waits until it holds something.
    while (!fs::exists(file.string() + "-wal") || fs::file_size(file.string() + "-wal") == 0)
        usleep(1000);
    // Taken while the save is open, since closing may fold the log into the file and remove it.
    fs::copy_file(file.string() + "-wal", folder / "log");
    Preferences::close();
    fs::remove(file);
    // This log holds a = 2 but belongs to the lost file. Applied to the copy it would mix two
    // states, hence the 1 expected below.
    fs::rename(folder / "log", file.string() + "-wal");
    Preferences::open(file);
    EXPECT_EQ(Preferences::damage(), Preferences::Damage::CopyOpened);
    EXPECT_EQ(Preferences::getInt("a"), 1);
}

// Without the rights of root, which nothing stops.
class AsNobody {
public:
    AsNobody() {
        constexpr uid_t nobody = 65534;
        // Only root changes its id; for others this sets the id they have. Just the effective id
        // is lowered, so the destructor can return to root.
        EXPECT_EQ(seteuid(before_ == 0 ? nobody : before_), 0);
    }
    ~AsNobody() { EXPECT_EQ(seteuid(before_), 0); }

private:
    // Initialised before the constructor's body runs, so it holds the id from before the change.
    uid_t before_ = geteuid();
};

TEST_F(PreferencesTest, PlaysWithWhatItCanReadWhereItCannotWrite) {
    Preferences::setText("name", "Ruskel");
    Preferences::close();
    fs::permissions(file, fs::perms(0444));
    // Nothing can be created beside the file either, such as a log or a copy. 0555 also lets
    // another user enter the folder, which mkdtemp opens to its owner alone.
    fs::permissions(folder, fs::perms(0555));
    {
        AsNobody nobody;
        testing::internal::CaptureStderr();
        Preferences::open(file);
        EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("can't keep the saved game"));
    }
    EXPECT_EQ(keeping(), Keeping::Lost);
    EXPECT_EQ(Preferences::getText("name"), "Ruskel");
    // This value lives in memory only; after the restart the first name must be back.
    Preferences::setText("name", "Corvand");
    // The rights return before the restart, which has to write again, and before the fixture
    // removes the folder.
    fs::permissions(folder, fs::perms(0755));
    fs::permissions(file, fs::perms(0644));
    startAgain();
    EXPECT_EQ(keeping(), Keeping::Kept);
    EXPECT_EQ(Preferences::getText("name"), "Ruskel");
}

// The player hears of it, and no file appears where he doesn't look for it.
TEST_F(PreferencesTest, TellsWhenTheHomeFolderTakesNoFile) {
    const char* names[] = {"GAME_SAVE", "XDG_DATA_HOME", "HOME"};
    std::map<const char*, std::string> before;
    for (const char* name : names) {
        // Only variables that were set are noted, so that the others stay unset afterwards.
        if (const char* value = std::getenv(name)) before[name] = value;
        unsetenv(name);
    }
    // HOME points to a plain file, so no folder can be made below it, whatever the rights.
    std::ofstream(folder / "home") << "no folder";
    setenv("HOME", (folder / "home").c_str(), 1);
    Preferences::open(Preferences::playerFile("Game"));
    EXPECT_EQ(keeping(), Keeping::Lost);
    EXPECT_EQ(Preferences::folder(), folder / "home/.local/share/Game");
    unsetenv("HOME");
    for (const auto& [name, value] : before)
        setenv(name, value.c_str(), 1);
}

// A limit of the files' size stands for a full disk.
TEST_F(PreferencesTest, WritesAsSoonAsThereIsRoom) {
    // Writing beyond the limit raises this signal, which by default ends the program. Ignored, it
    // leaves a failed write, much as on a full disk.
    signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    auto limit = [&](rlim_t size) {
        // Only the soft limit moves. A lowered hard limit could not be raised again without
        // special rights.
        rlimit now{std::min(size, before.rlim_max), before.rlim_max};
        ASSERT_EQ(setrlimit(RLIMIT_FSIZE, &now), 0);
    };
    // Polls for about five seconds at most, then reports the state it found.
    auto waitFor = [](Keeping state) {
        for (int i = 0; i < 5000 && keeping() != state; ++i)
            usleep(1000);
        EXPECT_EQ(keeping(), state);
    };
    // A new game has no file yet.
    Preferences::close();
    for (const auto& entry : fs::directory_iterator(folder))
        fs::remove(entry);
    // With a limit of 0 no file can take a single byte.
    limit(0);
    Preferences::open(file);
    Preferences::setInt("new", 1);
    Preferences::endFrame();
    EXPECT_EQ(keeping(), Keeping::Waits);
    limit(before.rlim_cur);
    // Nothing is set again here: the waiting value must be written by itself once there is room.
    waitFor(Keeping::Kept);
    startAgain();
    EXPECT_EQ(Preferences::getInt("new"), 1);

    constexpr size_t much = 1 << 20;
    // The text of 1,048,576 bytes can't fit below half that size, while the small save already
    // there still does.
    limit(much / 2);
    Preferences::setText("long", std::string(much, 'x'));
    Preferences::endFrame();
    // The file is open this time, so the failure shows only once the write has been tried.
    waitFor(Keeping::Waits);
    limit(before.rlim_cur);
    waitFor(Keeping::Kept);
    startAgain();
    EXPECT_EQ(Preferences::getText("long").size(), much);
}

TEST_F(PreferencesTest, AFileBelongsToOneProgramAtATime) {
    // The fixture holds the file, so a second opening must be refused, and the refusal must not
    // harm the save.
    EXPECT_THROW(PreferenceFile second(file), PreferenceFile::InUse);
    startAgain();
    EXPECT_EQ(Preferences::damage(), Preferences::Damage::None);
}

TEST_F(PreferencesTest, GoesOnInMemoryWhereThereCanBeNoFile) {
    // A plain file stands where the folder of the save would have to be.
    std::ofstream(folder / "file") << "in the way";
    testing::internal::CaptureStderr();
    Preferences::open(folder / "file" / "save.db");
    EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("can't keep the saved game"));
    Preferences::setInt("a", 1);
    Preferences::endFrame();
    EXPECT_EQ(Preferences::getInt("a"), 1);
}

// Plays until it is killed: each frame writes the number of the frame under all keys. Tells when the first of
// them begins to reach the disk.
constexpr int keys = 60;
[[noreturn]] void playFrames(const fs::path& file, int tell) {
    Preferences::open(file);
    bool told = false;
    // Goes on from the frame found in the file, so the numbers keep rising from one killed program
    // to the next.
    for (int frame = Preferences::getInt("key0") + 1;; ++frame) {
        for (int i = 0; i < keys; ++i)
            Preferences::setInt("key" + std::to_string(i), frame);
        // Every third frame is flushed as well, so kills meet both ways of writing.
        if (frame % 3 == 0) Preferences::flush();
        Preferences::endFrame();
        usleep(200);
        std::error_code none;
        // The error code keeps a log that does not exist yet from throwing.
        auto written = fs::file_size(file.string() + "-wal", none);
        if (!told && !none && written > 0) told = write(tell, "!", 1) == 1;
    }
}

// Ends the program with 0 when the file held one whole frame after each kill, and never an older one than
// before.
[[noreturn]] void killManyTimes(const fs::path& file) {
    constexpr int kills = 200;
    int last = 0, advances = 0;
    int longest = 3000;  // microseconds from then to a kill; grows while the disk is slower
    auto fail = [](const std::string& cause) {
        fmt::print(stderr, "{}\n", cause);
        _exit(1);
    };
    for (int round = 0; round < kills; ++round) {
        int started[2];
        char sign;
        if (pipe(started) != 0) fail("no pipe");
        pid_t child = fork();
        if (child == 0) playFrames(file, started[1]);
        // Blocks until the child reports its first bytes in the log, so the delay below counts
        // from real writing and not from the start of the process.
        if (read(started[0], &sign, 1) != 1) fail("the program did not start");
        // The factor spreads the kills over the span: 0, 997, 1994 and 2991 microseconds, then
        // 3988 % 3000 = 988.
        usleep(useconds_t(round * 997 % longest));
        kill(child, SIGKILL);
        // The child must be gone before the file is opened here, as only one program may hold it.
        waitpid(child, nullptr, 0);
        close(started[0]);
        close(started[1]);

        Preferences::open(file);
        int frame = Preferences::getInt("key0");
        for (int i = 0; i < keys; ++i)
            if (Preferences::getInt("key" + std::to_string(i)) != frame)
                fail(fmt::format("half a frame after kill {}", round));
        if (frame < last) fail(fmt::format("frame {} came back after frame {}", frame, last));
        // An unchanged number means that the kill came before a new frame was kept, so later
        // rounds may wait up to 500 microseconds longer.
        if (frame > last)
            ++advances;
        else
            longest += 500;
        last = frame;
        Preferences::close();
    }
    // At least 50 of the 200 rounds must have moved on, or the test would pass without having
    // caught any writing.
    if (advances < kills / 4) fail(fmt::format("only {} of the killed programs had written", advances));
    _exit(0);
}

TEST_F(PreferencesTest, HoldsAWholeFrameWheneverTheProgramIsKilled) {
    // The save is released first, for the program in the death test opens it by itself.
    Preferences::close();
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // forking needs a program without other threads
    EXPECT_EXIT(killManyTimes(file), testing::ExitedWithCode(0), "");
}

}  // namespace
}  // namespace engine
