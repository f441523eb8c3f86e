#include <gmock/gmock.h>

#include "engine/content/Scenes.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/services/Preferences.h"
#include "engine/services/Sound.h"
#include "engine/ui/Pointer.h"
#include "Pictures.h"

namespace {

// Each test starts in an empty world at time 0, with an empty store, untouched keys and silence, for a player
// who speaks English, whatever the one before left behind.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        engine::Scenes::reset();
        engine::World::reset();
        engine::Time::reset();
        engine::Random::seed(1);
        engine::Input::reset();
        engine::Pointers::reset();
        for (auto* channel : {&engine::Sound::music(), &engine::Sound::effects(), &engine::Sound::speech(),
                              &engine::Sound::loops(), &engine::Sound::tutorial()})
            channel->stop();
        engine::Preferences::open({});
        engine::Screen::resize({1280, 720});
        Pictures::prepare();
    }
    void OnTestProgramEnd(const testing::UnitTest&) override { engine::World::reset(); }
};

}  // namespace

int main(int argc, char** argv) {
    // Nobody should see or hear the tests, wherever they run.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    testing::InitGoogleMock(&argc, argv);
    if (argc == 3 && std::string_view(argv[1]) == "--pictures") Pictures::saveTo(argv[2]);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}
