#pragma once
#include "engine/ui/Label.h"
#include "framework/PanelAction.h"

// Tells the player that the saved game was damaged, and where the game goes on; or that it can't be written.
class SaveNotice : public Component {
public:
    // Over the first menu.
    static void ShowIfAny();

    Ref<Label> notice;
    FIELDS(notice)

    void Close() { object().destroy(); }
    CALLABLE(Close)

    void enable() override;
    void disable() override { backKey.pop(); }

private:
    PanelAction backKey;
};
