#pragma once
#include <string>
#include <string_view>

#include "engine/core/Routine.h"

namespace engine {

// A scene on its way. A routine waits for it with `co_await`.
class SceneLoad {
public:
    // The scene stands, and its objects have had their first frame; or there is no such scene.
    bool done() const;
    // There is no such scene: the old one stays.
    bool failed() const;
    float progress() const;  // 0 to 1
    Wait operator co_await() const;

    struct State;

private:
    friend class Scenes;
    std::shared_ptr<State> state_;
};

// The places of the game: content/Scenes/<name>.xml. A new scene replaces the old one, apart from objects
// that are kept (`keep="true"`, Object::keepAcrossScenes).
class Scenes {
public:
    // Reads it bit by bit while the game goes on, and enters it at the end of a frame. Several loads follow
    // one another.
    static SceneLoad load(std::string_view name);
    // The name of the scene that was entered last.
    static const std::string& current();

    // The last step of the frame.
    static void change();
    // Forgets what is on its way: for tests and the end of the program.
    static void reset();
};

}  // namespace engine
