/*
 * Turns a run of the tests into pictures, one round for each set of language and screen size.
 * saveTo makes googletest repeat the run, and the listener picks the set of a round before its
 * tests begin. prepare then gives a test that language and an offscreen screen, and save draws the
 * interface and writes it to the folder. The folder doubles as the switch: while it is empty, no
 * picture is wanted.
 */
#include "Pictures.h"

#include <gmock/gmock.h>

#include "engine/draw/Render.h"
#include "engine/draw/Screen.h"
#include "engine/services/Device.h"
#include "engine/ui/Canvas.h"

using namespace engine;

namespace {

struct Set {
    Device::Language language;
    const char* name;
    glm::ivec2 size;
};
const Set sets[] = {
    {Device::Language::English, "en", {1280, 720}},
    {Device::Language::ChineseSimplified, "zh", {1280, 720}},
    {Device::Language::English, "en", {2400, 1080}},
    {Device::Language::ChineseSimplified, "zh", {2400, 1080}},
};
std::filesystem::path folder;
int saved = 0;
// Starts at the first set, so prepare gives English while nobody has chosen one.
const Set* chosen = &sets[0];

// Tells of each picture, and of tests that end before their last one. What they expect of English texts
// doesn't count in other languages, so all else is left to ordinary tests.
class PictureList : public testing::EmptyTestEventListener {
    void OnTestIterationStart(const testing::UnitTest&, int round) override { Pictures::chooseSet(round); }
    void OnTestPartResult(const testing::TestPartResult& result) override {
        if (result.fatally_failed())
            fmt::print("{} {}×{}: {}:{}: {}\n", chosen->name, chosen->size.x, chosen->size.y,
                       result.file_name() ? result.file_name() : "somewhere", result.line_number(),
                       result.message());
    }
    void OnTestProgramEnd(const testing::UnitTest&) override {
        if (saved == 0) fmt::print("None of these tests calls picture(\"name\").\n");
    }
};

}  // namespace

void Pictures::saveTo(const std::string& path) {
    folder = path;
    std::filesystem::create_directories(folder);
    GTEST_FLAG_SET(repeat, int(std::size(sets)));
    auto& listeners = testing::UnitTest::GetInstance()->listeners();
    // Release hands the default printer over to the caller, so it is deleted here; Append takes
    // ownership of the new one.
    delete listeners.Release(listeners.default_result_printer());
    listeners.Append(new PictureList);
}

bool Pictures::wanted() {
    return !folder.empty();
}

void Pictures::chooseSet(int set) {
    chosen = &sets[set];
}

void Pictures::prepare() {
    Device::setLanguage(chosen->language);
    if (wanted()) Screen::open({.title = "", .size = chosen->size, .offscreen = true});
}

void Pictures::save(const std::string& name) {
    Canvas::numberAll();
    Render::picture();
    // A picture called "fight" comes out as fight-zh-2400.png. The width alone tells the sizes
    // apart, so two sets of one language need different widths.
    std::string path = folder / fmt::format("{}-{}-{}.png", name, chosen->name, chosen->size.x);
    if (!Screen::savePicture(path)) return;
    fmt::print("{}\n", path);
    ++saved;
}
