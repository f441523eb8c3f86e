/*
 * Picks the text for a hit without effect and shows it over the role concerned.
 */
#include "battle_ui/Miss.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"

COMPONENT(Miss, CombatWidget)

void Miss::SetInit() {
    show(*Player::Instance, playerMiss);
}

void Miss::SetInit(bool) {
    show(*Player::Instance, rolling);
}

void Miss::SetInit(const Enemy& enemy, int kind) {
    show(enemy, kind == 0 ? enemyMiss : enemyDefense);
}

void Miss::show(const RoleBase& role, const std::string& key) {
    constexpr float aboveCrown = 0.9f, aboveBars = 2.9f;
    label->text = DataManager::Instance->GetText(key);
    // A role of height 1.5 gets the text 1.4 above it; from height 2 on, 0.9 is the least.
    if (placeOver(role, std::max(aboveCrown, aboveBars - heightOf(role)))) makeRoom();
    hideLater(false);
}
