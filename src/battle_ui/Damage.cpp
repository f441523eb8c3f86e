#include "battle_ui/Damage.h"

#include "enemies/Enemy.h"

COMPONENT(Damage, CombatWidget)

void Damage::SetEnemyNum(const Enemy& enemy, int num) {
    if (!showNumber(num)) return;
    float height = std::clamp(heightOf(enemy), 1.2f, 2.f);
    if (placeOver(enemy.object().position() + vec3(0, 2 * height, 0)))
        hideLater(true);
    else
        object().setActive(false);
}

void Damage::SetNum(int num) {
    if (!showNumber(num)) return;
    stopRoutines();
    object().setActive(true);
    hideLater(true);
}
