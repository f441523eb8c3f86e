/*
 * Each time it is enabled, waits, then sets the game state to Pause and switches its own object
 * off.
 */
#include "engine/core/Type.h"
#include "framework/DebugUtil.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"

// Covers the screen for some seconds.
class Loading : public Component {
public:
    float seconds = 4;  // of game time
    FIELDS(seconds)

    void enable() override {
        DebugUtil::Info("loading 3s ");
        Tool::SetCoroutine(
            *this, [this] { loadEnd(); }, seconds);
    }
    void loadEnd() {
        GameManager::gamestate = GameState::Pause;
        // Once it is off, enabling the object again starts another wait.
        object().setActive(false);
    }
    CALLABLE(loadEnd)
};
COMPONENT(Loading, Component)
