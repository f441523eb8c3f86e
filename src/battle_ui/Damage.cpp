#include "battle_ui/Damage.h"

#include "combat/Player.h"
#include "enemies/Enemy.h"

COMPONENT(Damage, CombatWidget)

void Damage::SetEnemyNum(const Enemy& enemy, int num) {
    if (!showNumber(num)) return;
    constexpr float overHovering = 1.7f;  // and over its life bar
    const float above = enemy.hovers() ? overHovering : 2 * std::clamp(heightOf(enemy), 1.6f, 2.f);
    vec3 place = enemy.seenAt() + vec3(0, above, 0);
    // A boss raises his weapon over his head and toward the hero: both stay in view.
    constexpr float behindBoss = 2.1f;
    if (enemy.roleBaseType == RoleBaseType::Boss && Player::Instance)
        place.z += Player::Instance->object().position().z < place.z ? behindBoss : -behindBoss;
    if (!placeOver(place)) return object().setActive(false);
    makeRoom();
    hideLater(true);
}

void Damage::SetNum(int num) {
    if (!showNumber(num)) return;
    stopRoutines();
    object().setActive(true);
    hideLater(true);
}
