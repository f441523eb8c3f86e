/*
 * Lets the player choose between the pad and the joystick. firstFrame sets both toggles from the
 * stored controlKind; OnClickSure stores the choice, switches the pad of a running game and saves.
 */
#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "engine/ui/Toggle.h"

// Asks which control makes the hero run.
class PanelChangeMode : public Panel {
public:
    Ref<Toggle> togForward, togCross;  // the pad, the joystick
    FIELDS(togForward, togCross)

    void firstFrame() override {
        // Every kind but 2 counts as the pad.
        bool isCross = DataManager::Instance->controlKind == 2;
        togCross->setQuietly(isCross);
        togForward->setQuietly(!isCross);
    }
    void OnClickSure() {
        DataManager& data = *DataManager::Instance;
        data.controlKind = togCross->on ? 2 : 1;
        if (UIManager::panelGame) UIManager::panelGame->showPad(data.controlKind);
        data.SetSaveData();
        Close();
    }
    CALLABLE(OnClickSure)
};
COMPONENT(PanelChangeMode, Panel)
