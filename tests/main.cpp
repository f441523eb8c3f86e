#include <gmock/gmock.h>

int main(int argc, char** argv) {
    // Nobody should see or hear the tests, wherever they run.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
