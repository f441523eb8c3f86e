#include "battle_ui/BiontHp.h"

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
    constexpr float gap = 0.3f;  // between crown and bar
    if (GameManager::isLevelOver() || !WorldBiont ||
        !CombatWidget::place(object(), WorldBiont->object().position() + vec3(0, Heigh + gap, 0)))
        object().setActive(false);
    else
        HpIma->fillAmount = std::clamp(WorldBiont->curHp / WorldBiont->HP, 0.f, 1.f);
}
