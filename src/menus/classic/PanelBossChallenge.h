#pragma once
#include "engine/ui/Label.h"
#include "framework/Panel.h"

// The older way to a boss: each button enters one level.
class PanelBossChallenge : public Panel {
public:
    Ref<Label> textDiamond, textCoin;  // as of its opening
    FIELDS(textDiamond, textCoin)

    void OnClickBack();
    void OnClickCharacter(int level);
    CALLABLE(OnClickBack, OnClickCharacter)

    void firstFrame() override;
    void OnBack() override {}
};
