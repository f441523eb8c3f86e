/*
 * Changes a level's state when somebody touches a volume or an object is switched on. Contact
 * handlers first go through heroIn() or enemyIn(), which look at the tag and give null for anyone
 * else. They then write to the hero, to the enemy or to LevelManger::Instance, whose IsRechiveGoal
 * the level's goals read.
 */
#include "level/LevelTriggers.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(RoadEndGoal, Component)
COMPONENT(ChangeGameMode, Component)
COMPONENT(MoveModeChange, Component)
COMPONENT(PlotMove, Component)
COMPONENT(BoundTrg, Component)
COMPONENT(BackAttackTrg, Component)
COMPONENT(SetStopAnimator, Component)
COMPONENT(SetEnemysVisible, Component)

static Ref<Player> heroIn(const Contact& contact) {
    return contact.object().tag() == "Player" ? contact.object().get<Player>() : nullptr;
}

static Ref<Enemy> enemyIn(const Contact& contact) {
    return contact.object().tag() == "Enemy" ? contact.object().get<Enemy>() : nullptr;
}

void RoadEndGoal::contactEnter(const Contact& contact) {
    if (heroIn(contact)) LevelManger::Instance->IsRechiveGoal = true;
}

void ChangeGameMode::contactEnter(const Contact& contact) {
    if (!heroIn(contact)) return;
    GameMode& mode = LevelManger::Instance->curGameMode;
    // Attack becomes FlyShoot, and whatever else is set becomes Attack. Switching the object off
    // below keeps a second contact from turning it back.
    mode = mode == GameMode::Attack ? GameMode::FlyShoot : GameMode::Attack;
    object().setActive(false);
}

void MoveModeChange::contactEnter(const Contact& contact) {
    Ref<Player> hero = heroIn(contact);
    // The order counts: exchange() gives the old value and sets isOn, so it must not run for other
    // contacts, or an enemy passing first would use the trigger up.
    if (!hero || std::exchange(isOn, true)) return;
    hero->moveMode = moveMode;
}

void PlotMove::contactEnter(const Contact& contact) {
    Ref<Player> hero = heroIn(contact);
    if (!hero || std::exchange(isOn, true)) return;
    hero->plotMoveType = moveType;
    hero->plotGoal = goalTF->position();
    hero->SetAnimation(PlayerStateType::Plot);
    hero->SpecialTypeOriPos = hero->object().position();
}

void BoundTrg::contactEnter(const Contact& contact) {
    Ref<Enemy> enemy = enemyIn(contact);
    // Enemies who walk into it by themselves aren't thrown back; the Hurt state marks those under
    // a blow.
    if (enemy && enemy->curStateType == EnemyStateType::Hurt) enemy->BoundRebound();
}

void BackAttackTrg::contactEnter(const Contact& contact) {
    if (Ref<Enemy> enemy = enemyIn(contact))
        enemy->ReceiveAttack(Strike::plain(damage, HurtType::NormalHurt, vec));
}

void SetStopAnimator::enable() {
    if (LevelManger::Instance) LevelManger::Instance->SetStopAnimator(isStop);
}

void SetEnemysVisible::enable() {
    LevelManger::Instance->SetEnemysVisible(false);
    // On the hero: this object may be gone by then.
    Tool::SetCoroutine(
        *Player::Instance, [] { LevelManger::Instance->SetEnemysVisible(true); }, delay);
}
