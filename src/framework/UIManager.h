#pragma once
#include "framework/EnumUIType.h"
#include "framework/Game.h"

class GamePanel;

// Opens and closes panels, and knows those that are open.
class UIManager {
public:
    static void OpenUI(EnumUIType uiType);
    static void CloseUI(EnumUIType uiType);
    // The open panel, or none.
    static Ref<Object> GetUIObject(EnumUIType uiType);

    static Ref<GamePanel> panelGame;  // the panel of the running level, or none
};
