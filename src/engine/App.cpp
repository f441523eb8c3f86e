/*
 * Takes the program from its command line to its exit code. App::run opens the screen and the
 * preferences, checks what must show first, loads a scene and hands over to one of two loops: one
 * plays in step with the clock, the other as fast as it can while saving pictures. Both advance
 * the game only through Frame::step and stop when App::quit has set the shared flag. A fault at
 * the start is thrown as Fatal and caught in run, so the same closing steps follow either way.
 */
#include "engine/App.h"

#include <SDL2/SDL.h>

#include "engine/content/Resources.h"
#include "engine/content/Scenes.h"
#include "engine/content/Template.h"
#include "engine/core/Fatal.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "engine/Frame.h"
#include "engine/input/Input.h"
#include "engine/services/Preferences.h"

namespace engine {
namespace {

// A machine that can't keep up runs slower than to lose the picture for good.
constexpr int mostStepsPerPicture = 4;
constexpr double offscreenSeconds = 4;
constexpr int offscreenPictures = 4;

// Looked at between frames only, so a frame that calls App::quit is still played to its end.
bool wantsToQuit = false;

struct Options {
    Screen::Options screen;
    // Infinity stands for no limit: the window loop's comparison then always holds, and
    // playOffscreen puts its own length in its place.
    double seconds = std::numeric_limits<double>::infinity();
    std::string scene;  // tried alone; empty for the game
};

// None, with a line for the player, when an option is wrong.
std::optional<Options> readOptions(int argc, char** argv) {
    Options options;
    for (int i = 1; i < argc; ++i) {
        std::string_view option = argv[i];
        // Empty when the next argument is missing or is an option itself, so "--size --offscreen"
        // is reported as lacking a value.
        const char* value =
            i + 1 < argc && !std::string_view(argv[i + 1]).starts_with("--") ? argv[i + 1] : "";
        glm::ivec2& size = options.screen.size;
        // Catches anything left behind the value: "1280x720p" fills three fields instead of two
        // and is refused, as is "10s" for the seconds.
        char end = 0;
        if (option == "--offscreen") {
            options.screen.offscreen = true;
        } else if (option == "--size" && sscanf(value, "%dx%d%c", &size.x, &size.y, &end) == 2 &&
                   size.x > 0 && size.y > 0) {
            ++i;
        } else if (option == "--seconds" && sscanf(value, "%lf%c", &options.seconds, &end) == 1 &&
                   options.seconds > 0) {
            ++i;
        } else if (option == "--scene" && *value) {
            options.scene = value;
            ++i;
        } else {
            // Also reached by a known option with a missing or wrong value; only a name that isn't
            // known leaves this empty.
            std::string_view fitting = option == "--size"      ? "1280x720"
                                       : option == "--seconds" ? "10"
                                       : option == "--scene"   ? "Practice"
                                                               : "";
            if (fitting.empty())
                fmt::print(stderr,
                           "There is no option {}: there are --offscreen, --size 1280x720, --seconds 10 and "
                           "--scene Practice.\n",
                           option);
            else
                fmt::print(stderr, "{0} takes a value, as in {0} {1}\n", option, fitting);
            return {};
        }
    }
    return options;
}

// Plays without waiting and saves pictures at even distances, the last one at the end.
void playOffscreen(double seconds) {
    if (std::isinf(seconds)) seconds = offscreenSeconds;
    std::filesystem::create_directories("out");
    // At least one frame, however short the time, which also keeps the division below from
    // dividing by zero.
    long frames = std::max(1l, std::lround(seconds / Time::frameLength));
    for (long frame = 1; frame <= frames && !wantsToQuit; ++frame) {
        Input::readWindow();
        // Saves whenever the whole-number quotient goes up. With 240 frames and 4 pictures that
        // happens at 60, 120, 180 and 240; the last frame always reaches the full count.
        bool saves = frame * offscreenPictures / frames != (frame - 1) * offscreenPictures / frames;
        Frame::step(saves ? Frame::Picture::Draw : Frame::Picture::None);
        if (!saves) continue;
        std::string path = fmt::format("out/{:.1f}s.png", double(frame) * Time::frameLength);
        if (Screen::savePicture(path)) fmt::print("{}\n", path);
    }
}

void playInWindow(double seconds) {
    using Clock = std::chrono::steady_clock;
    constexpr double step = Time::frameLength;
    auto last = Clock::now();
    // Starts with one step due, so the first pass plays and draws at once.
    double due = step;  // time that has passed and was not played yet
    while (!wantsToQuit && Time::real() < seconds) {
        if (!Input::readWindow()) break;
        // Only whole steps are played: with 2.5 due, two are played and the half stays for the
        // next pass.
        int steps = std::min(int(due / step), mostStepsPerPicture);
        for (int i = 1; i <= steps; ++i)
            Frame::step(i == steps ? Frame::Picture::Draw : Frame::Picture::None);
        // What the limit left unplayed is cut to one step. After a halt of 60 steps, four are
        // played, one stays due and 55 are dropped, so the game doesn't race to catch up.
        due = std::min(due - steps * step, step);
        // Nothing was due, so it gives the processor away for a moment instead of spinning.
        if (steps == 0) SDL_Delay(1);

        auto now = Clock::now();
        double passed = std::chrono::duration<double>(now - last).count();
        last = now;
        // A screen of 60 pictures a second gets one step for each: small differences would add up to a
        // picture that now and then shows two steps or none.
        due += std::abs(passed - step) < step / 10 ? step : passed;
    }
}

// A fault in what shows first may leave nothing that could tell of it: the window would stay black.
void requireWhole(const std::string& name) {
    std::string fault;
    // Only the first error is kept, since later ones may just follow from it.
    Action<Log::Level, const std::string&> keepFirst([&](Log::Level level, const std::string& line) {
        if (level == Log::Level::Error && fault.empty()) fault = line;
    });
    // Loading reports its faults to the log, so it listens there while the template is prepared.
    Log::written().add(keepFirst);
    if (Template needed(name); needed.exists())
        needed.prepare();
    else
        fault = fmt::format("There is no template \"{}\"", name);
    // Taken out before the throw: the listener refers to the local fault, which is gone once this
    // function is left.
    Log::written().remove(keepFirst);
    if (!fault.empty()) throw Fatal{fault};
}

}  // namespace

void App::quit() {
    wantsToQuit = true;
}

int App::run(int argc, char** argv, const Game& game) {
    std::optional<Options> options = readOptions(argc, argv);
    // Wrong options end the program with 2 before anything is opened; a Fatal later gives 1, and a
    // normal end 0.
    if (!options) return 2;
    options->screen.title = game.title;
    int result = 0;
    try {
        if (!Screen::open(options->screen)) throw Fatal{"There is no way to draw here."};
        // The screen can turn out offscreen without being asked to, and that outcome, not the
        // option, picks the loop below.
        if (Screen::offscreen() && !options->screen.offscreen)
            Log::warning("There is no display here: pictures of a few seconds go to out/");
        bool isTrial = !options->scene.empty();  // it leaves the player's save alone
        Preferences::open(isTrial ? std::filesystem::path() : Preferences::playerFile(game.saveName));
        const std::string& scene = isTrial ? options->scene : game.firstScene;
        if (!Resources::exists("Scenes/" + scene))
            throw Fatal{fmt::format("There is no scene \"{}\".", scene)};
        // A scene tried alone skips these checks, so errors logged while it is prepared don't keep
        // it from being shown.
        if (!isTrial) {
            requireWhole("Scenes/" + scene);
            std::ranges::for_each(game.needed, requireWhole);
        }
        Scenes::load(scene);
        if (Screen::offscreen())
            playOffscreen(options->seconds);
        else
            playInWindow(options->seconds);
    } catch (const Fatal& fatal) {
        Log::error("{}", fatal.message);
        // The box needs somebody to close it, so a run without a window leaves the message in the
        // log only.
        if (Screen::isOpen() && !Screen::offscreen())
            SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, game.title.c_str(), fatal.message.c_str(),
                                     nullptr);
        result = 1;
    }
    // Scenes and objects go first, while the preferences and the screen they may still use are
    // open.
    Scenes::reset();
    World::reset();
    Preferences::close();
    Screen::close();
    return result;
}

}  // namespace engine
