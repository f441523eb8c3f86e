#include <gmock/gmock.h>

#include <cstdlib>

// Tests draw and play sound without a display or a sound card; they run from the project's root, where the
// content is.
int main(int argc, char** argv) {
    std::filesystem::current_path(PROJECT_ROOT);
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
