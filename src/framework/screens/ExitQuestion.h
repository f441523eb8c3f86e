#pragma once
#include "framework/PanelAction.h"

// Asks before the game ends: a press too many on the main menu is no reason to go.
class ExitQuestion : public Component {
public:
    // Puts the question over all panels, unless it stands there.
    static void Ask();

    void Exit();
    void Stay() { object().destroy(); }
    CALLABLE(Exit, Stay)

    void enable() override;
    void disable() override { backKey.pop(); }

private:
    PanelAction backKey;
};
