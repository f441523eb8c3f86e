/*
 * Starts a pull on the hero when a step of a skill is switched on. HeroPull::enable checks reach
 * and facing, while its subclasses settle whether he may be pulled, where to, and how the enemy
 * follows up.
 */
#include "enemies/bosses/CatchPlayer.h"

#include "combat/Player.h"
#include "enemies/Boss.h"
#include "enemies/troops/Dog.h"
#include "level/LevelManger.h"

COMPONENT(HeroPull, Component)
COMPONENT(CatchPlayer, HeroPull)
COMPONENT(TongueAttack, HeroPull)

void HeroPull::enable() {
    Ref<Player> hero = Player::Instance;
    if (!enemy || !hero || !mayPull()) return;
    float apart = std::abs(enemy->object().position().z - hero->object().position().z);
    if (apart > catchR || !enemy->isAhead(hero->object())) return;
    hero->SetAdsorption(true, pullTo());
    // The call alone proves nothing: the enemy follows up only if he is in this state after it.
    if (hero->stateType == PlayerStateType::Adsorption) hasCaught();
}

// ---------------------------------------------------------------- a boss

bool CatchPlayer::mayPull() const {
    // Relies on enable, which has made sure that there is a hero before it asks.
    return Player::Instance->isCanBeInterrupt() && !LevelManger::Instance->CurIsUsePet;
}

Ref<Object> CatchPlayer::pullTo() const {
    Ref<Boss> boss = enemy->object().get<Boss>();
    return boss && boss->catchPoint ? boss->catchPoint : HeroPull::pullTo();
}

void CatchPlayer::hasCaught() {
    if (Ref<Boss> boss = enemy->object().get<Boss>()) boss->SetCatchPlayer();
}

// ---------------------------------------------------------------- a dog

void TongueAttack::hasCaught() {
    if (Ref<Dog> dog = enemy->object().get<Dog>()) dog->SetBite();
}
