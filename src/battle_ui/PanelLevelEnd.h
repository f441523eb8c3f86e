#pragma once
#include "framework/Panel.h"

// Says how the level ended, then leaves it. What was won is saved by then.
class PanelLevelEnd : public Panel {
public:
    bool isWon = false;
    FIELDS(isWon)

    void OnBack() override {}
    void firstFrame() override;

private:
    void keepProgress();
};
