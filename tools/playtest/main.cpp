// Plays levels with players of two kinds, and tells how they fare: ./playtest --help
#include <sys/wait.h>
#include <unistd.h>

#include <iostream>
#include <thread>

#include "data/StageProgress.h"
#include "engine/services/Device.h"
#include "Visit.h"

// Each command-line level becomes one or more visits, and each visit is played once per seed in a
// forked child that sends its raw result back through a pipe. The parent keeps at most one child
// per core, collects them oldest first and prints a row of medians as soon as a visit has all its
// runs. Options must be fully parsed and the language set before the first fork, since children
// inherit that state and share nothing afterwards.
static constexpr int levelsOfChapter = StageProgress::levelsPerChapter, chapters = StageProgress::chapters;

// Each run is a process of its own: the game has only one world.
static int begin(const Visit& visit) {
    // Returns the read end, which the caller must close. A result is small enough to fit in the
    // pipe's buffer, so a child can finish before anyone reads.
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("no pipe");
    if (fork() != 0) {
        // The parent must drop its write end, or reading from a child that died without a result
        // would never meet the end of the pipe.
        close(ends[1]);
        return ends[0];
    }
    close(ends[0]);
    try {
        const Visit::Result result = visit.play();
        if (write(ends[1], &result, sizeof result) != sizeof result) _exit(1);
    } catch (const std::exception& e) {
        // Nothing is written here, so the parent reads zero bytes and counts the run as lost.
        std::cerr << visit.name() << ": " << e.what() << "\n";
    }
    // Skips the destructors and output buffers copied from the parent, and keeps the child from
    // returning into main's loop.
    _exit(0);
}

// The upper median: of four sorted values it takes index 2, the third.
static float middle(std::vector<float> values) {
    if (values.empty()) return 0;
    std::ranges::sort(values);
    return values[values.size() / 2];
}

// Time is the median of won runs alone, so it shows 0 without a win; the other medians take in
// lost runs too.
static void print(const Visit& visit, const std::vector<Visit::Result>& results) {
    std::vector<float> seconds, hits, lost, life, gold;
    int wins = 0, stars[3]{}, all = 0;
    std::string losses;
    for (size_t run = 0; run < results.size(); ++run) {
        const Visit::Result& result = results[run];
        hits.push_back(float(result.hits));
        lost.push_back(result.lost);
        gold.push_back(float(result.gold));
        life.push_back(result.leastLife);
        if (!result.isWon) {
            // Holds only if results are in seed order: with first seed 5, entry 2 was played with
            // seed 7.
            losses += fmt::format("  {}: {} {:.0f} {:.0f}s", visit.seed + run, result.room, result.place,
                                  result.seconds);
            continue;
        }
        ++wins;
        seconds.push_back(result.seconds);
        // One bit per star: 5 is binary 101 and counts for the first and third columns, while 7
        // means all three.
        for (int i = 0; i < 3; ++i)
            stars[i] += result.stars >> i & 1;
        all += result.stars == 7;
    }
    fmt::print("{:9} {:2}/{:<2} {:6.0f} {:5.0f} {:6.1f} {:6.0f} % {:7.0f}  {:2} {:2} {:2}  {:2}  {}\n",
               visit.name(), wins, results.size(), middle(seconds), middle(hits), middle(lost),
               100 * middle(life), middle(gold), stars[0], stars[1], stars[2], all, losses);
    std::cout.flush();
}

// False when it isn't one.
static bool addLevels(const std::string& text, Visit visit, std::vector<Visit>& visits) {
    int chapter = 0, level = 0;
    // Catches trailing characters: "boss3x" fills two fields instead of one and so doesn't match.
    char rest = 0;
    if (text == "gold" || sscanf(text.c_str(), "gold%d%c", &chapter, &rest) == 1) {
        visit.mode = GoldDungeon;
        visit.index = chapter;
        visits.push_back(visit);
    } else if (sscanf(text.c_str(), "boss%d%c", &chapter, &rest) == 1) {
        visit.mode = BossDungeon;
        visit.index = chapter - 1;
        visits.push_back(visit);
    } else if (const int found = sscanf(text.c_str(), "%d-%d%c", &chapter, &level, &rest);
               found == 1 || found == 2) {
        for (int i = found == 2 ? level : 1; i <= (found == 2 ? level : levelsOfChapter); ++i) {
            // Levels are numbered from 0 across chapters: "3-2" gives 2 * levelsOfChapter + 1. A
            // bare "3" adds the whole chapter. The mode stays as chosen, so --hard matters here
            // but not for gold or boss.
            visit.index = (chapter - 1) * levelsOfChapter + i - 1;
            visits.push_back(visit);
        }
    } else {
        return false;
    }
    return chapter >= 0 && chapter <= chapters && level <= levelsOfChapter;
}

static int refuse(const std::string& said) {
    std::cerr << "\"" << said << "\" is no option or level: ./playtest --help tells them.\n";
    return 1;
}

int main(int argc, char** argv) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Log::setLowest(Log::Level::Error);
    Visit chosen;
    int seeds = 1;
    bool isChinese = false;
    std::vector<std::string> levels;
    for (int i = 1; i < argc; ++i) {
        const std::string option = argv[i];
        const char* value = i + 1 < argc ? argv[i + 1] : nullptr;
        if (option == "--striker")
            chosen.kind = Playtester::Kind::Striker;
        else if (option == "--wild")
            chosen.kind = Playtester::Kind::Wild, chosen.isImmortal = true;
        else if (option == "--hard")
            chosen.mode = HardMode;
        else if (option == "--immortal")
            chosen.isImmortal = true;
        else if (option == "--opening")
            chosen.watchesOpening = true;
        else if (option == "--chinese")
            isChinese = true;
        else if (option.starts_with("--") && value) {
            // The value is used up here, so the loop doesn't take it for a level.
            ++i;
            if (option == "--seeds")
                seeds = std::atoi(value);
            else if (option == "--seed")
                chosen.seed = uint32_t(std::atoi(value));
            else if (option == "--behind")
                chosen.behind = std::atoi(value);
            else if (option == "--pictures")
                chosen.pictures = value;
            else if (option == "--every")
                chosen.pictureEvery = float(std::atof(value));
            else if (option != "--size" ||
                     sscanf(value, "%dx%d", &chosen.pictureSize.x, &chosen.pictureSize.y) != 2)
                return refuse(option);
        } else if (option.starts_with("--")) {
            return refuse(option);
        } else {
            // Kept as text until all options are read, so an option after a level still applies to
            // it.
            levels.push_back(option);
        }
    }
    const bool isWild = chosen.kind == Playtester::Kind::Wild;
    if (levels.empty())
        for (int chapter = 1; chapter <= chapters; ++chapter) {
            levels.push_back(std::to_string(chapter));
            if (isWild && chosen.mode == NormalMode) levels.push_back(fmt::format("boss{}", chapter));
        }
    std::vector<Visit> visits;
    for (const std::string& level : levels)
        if (!addLevels(level, chosen, visits)) return refuse(level);

    if (!chosen.pictures.empty()) std::filesystem::create_directories(chosen.pictures);
    Device::setLanguage(isChinese ? Device::Language::ChineseSimplified : Device::Language::English);

    fmt::print(
        "level     wins  time  hits  lives least life  gold   stars     losses: seed, rooms, place, time\n");
    std::cout.flush();
    struct Run {
        size_t visit;
        int pipe;
    };
    std::vector<std::vector<Visit::Result>> results(visits.size());
    std::vector<Run> running;
    // hardware_concurrency may return 0, which would make the loop below collect from an empty
    // list.
    const size_t cores = std::max(1u, std::thread::hardware_concurrency());
    size_t shown = 0;
    // Waits for the oldest run even if later ones are done; their results rest in their pipes.
    // This keeps each visit's results in seed order.
    auto collect = [&] {  // the oldest run
        const Run run = running.front();
        running.erase(running.begin());
        Visit::Result result;
        if (read(run.pipe, &result, sizeof result) != sizeof result) result = {};
        close(run.pipe);
        results[run.visit].push_back(result);
        while (shown < visits.size() && int(results[shown].size()) == seeds)
            print(visits[shown], results[shown]), ++shown;
    };
    for (size_t i = 0; i < visits.size(); ++i)
        for (int run = 0; run < seeds; ++run) {
            if (running.size() == cores) collect();
            Visit visit = visits[i];
            // With --seed 5 --seeds 3 the runs get 5, 6 and 7.
            visit.seed += uint32_t(run);
            running.push_back({i, begin(visit)});
        }
    while (!running.empty())
        collect();
    while (wait(nullptr) > 0) {
    }
    const auto isLost = [](const auto& runs) { return !std::ranges::all_of(runs, &Visit::Result::isWon); };
    // The exit status is 1 only when a wild player lost at least one run; losses of the other
    // kinds are just reported.
    return isWild && std::ranges::any_of(results, isLost);
}
