#pragma once
#include "framework/EnumUIType.h"
#include "framework/Game.h"

// Opens and closes panels, and knows those that are open.
class UIManager {
public:
    static void OpenUI(EnumUIType uiType);
    // The open panel, or none.
    static Ref<Object> GetUIObject(EnumUIType uiType);
};
