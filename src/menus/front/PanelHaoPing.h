#pragma once
#include "framework/Panel.h"

// Asks the player how he likes the game, a few times at most. What he writes goes nowhere.
class PanelHaoPing : public Panel {
public:
    Ref<Object> question;
    Ref<Object> InputPanel;   // for what could be better
    Ref<Object> UnLickPanel;  // thanks
    FIELDS(question, InputPanel, UnLickPanel)

    void OnclickBack() { Close(); }
    void OnclickLike();
    void OnclickUnLike();
    void OnclickSure();
    CALLABLE(OnclickBack, OnclickLike, OnclickUnLike, OnclickSure)

    void enable() override;
    void OnBack() override {}
};
