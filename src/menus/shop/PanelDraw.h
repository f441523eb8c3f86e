#pragma once
#include "framework/Panel.h"

// An older draw page. Its buttons only change what it shows; the lottery gives prizes.
class PanelDraw : public Panel {
public:
    Ref<Object> tfReward;    // the view after a draw
    Ref<Object> effectDraw;  // begins anew with each one
    FIELDS(tfReward, effectDraw)

    void OnClickDrawNormal() { draw(true); }
    void OnClickDrawLucky() { draw(false); }
    void OnClickAgain();
    void OnClickExit() { tfReward->setActive(false); }
    CALLABLE(OnClickDrawNormal, OnClickDrawLucky, OnClickAgain, OnClickExit)

private:
    void draw(bool normal);
    bool isOnce = false;  // the last draw was the normal one
};
