#pragma once
#include "framework/Panel.h"

// Says that a boss of the dungeon is defeated, then leaves the level.
class PanelLevelEnd : public Panel {
public:
    void OnBack() override {}
    void firstFrame() override;
};
