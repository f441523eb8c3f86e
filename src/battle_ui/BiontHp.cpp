/*
 * Keeps a life bar above its fighter and filled to its share of health, once when it is assigned
 * and then late in every frame.
 */
#include "battle_ui/BiontHp.h"

#include "battle_ui/LifeFill.h"
#include "combat/RoleBase.h"
#include "framework/start/GameManager.h"

COMPONENT(BiontHp, Component)

void BiontHp::setFatherTF(Ref<RoleBase> roleBase, float heigh) {
    WorldBiont = roleBase;
    Heigh = heigh;
    follow();
}

void BiontHp::lateFrame() {
    follow();
}

void BiontHp::follow() {
    constexpr float gap = 0.3f;     // between crown and bar
    constexpr float leastFill = 4;  // units: its end is straight
    // The order matters: the fighter is asked for its place only after the test that it still
    // exists.
    if (GameManager::isLevelOver() || !WorldBiont ||
        !CombatWidget::place(object(), WorldBiont->seenAt() + vec3(0, Heigh + gap, 0)))
        object().setActive(false);
    else
        HpIma->fillAmount = lifeFill(WorldBiont->curHp / WorldBiont->HP, *HpIma, leastFill);
}
