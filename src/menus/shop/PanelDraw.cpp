/*
 * Shows the reward view, and repeats the last kind of draw after restarting its effect.
 */
#include "menus/shop/PanelDraw.h"

COMPONENT(PanelDraw, Panel)

void PanelDraw::draw(bool normal) {
    isOnce = normal;
    tfReward->setActive(true);
}

void PanelDraw::OnClickAgain() {
    effectDraw->setActive(false);
    effectDraw->setActive(true);
    draw(isOnce);
}
