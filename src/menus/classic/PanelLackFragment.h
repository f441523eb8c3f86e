#pragma once
#include "engine/ui/Label.h"
#include "framework/Panel.h"

// Asks whether hero crystals may take the place of missing fragments. Nothing follows from the answer.
class PanelLackFragment : public Panel {
public:
    Ref<Label> textContent;
    Ref<Label> textHave;  // how many the player has
    int crystalNum = 0;   // how many it would take
    FIELDS(textContent, textHave, crystalNum)

    void SetContent(int crystalNum);
    void OnClickRefuse() { Close(); }
    void OnClickAccept() { Close(); }
    CALLABLE(SetContent, OnClickRefuse, OnClickAccept)

    void enable() override;
    void firstFrame() override;
};
