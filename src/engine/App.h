#pragma once
#include <string>
#include <vector>

namespace engine {

// The running program: the window, the loop of frames, and its options.
//     --offscreen     draws without a window for a few seconds and saves pictures
//     --size 2400x1080
//     --seconds N     ends by itself after so much time of the game's clock
//     --scene NAME    begins with this scene, and saves nothing
class App {
public:
    struct Game {
        std::string title;
        std::string firstScene;
        std::string saveName;  // names the folder of the player's file
        // Templates that the player's first picture needs besides that scene: a fault in one ends the
        // program.
        std::vector<std::string> needed = {};
    };
    // Returns the program's exit code when the player or the game ends it.
    static int run(int argc, char** argv, const Game& game);
    // Ends the program after this frame.
    static void quit();
};

}  // namespace engine
