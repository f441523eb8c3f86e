/*
 * Keeps the hit points, visible damage and departure of the object to guard. Enabling it sizes its
 * hit points by level and registers it with LevelManger, unless the level's first goal isn't
 * Guard. Hits then light the hurt effects step by step until it is dead and tinted; SetWin starts
 * the flight, whose end frame() watches for.
 */
#include "level/SpaceShip.h"

#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "engine/draw/Renderer.h"
#include "level/LevelManger.h"

COMPONENT(SpaceShip, RoleBase)

static Checker::AtLeast damages(3, &SpaceShip::hurtEffects, "hurtEffects");

void SpaceShip::enable() {
    const LevelInfor* level = LevelManger::Instance->playedLevel();
    if (!level || level->levelGoals.empty() || level->levelGoals[0].chapterGoalType != ChapterGoalType::Guard)
        return object().setActive(false);
    const bool isHard = DataManager::Instance->selectChapterMode == HardMode && shipHardLevel > 0;
    // With the default fields, level 2 gives 10000 + 5000 * 2 = 20000 points, so the first two
    // effects are due at 16000 and 10000.
    HP = curHp = baseHp + hpAddWithLv * float(isHard ? shipHardLevel : shipLevel);
    isDead = isLeaving = false;
    LevelManger::Instance->spaceShip = this;
    animator->play("Idle");
}

void SpaceShip::showDamage(size_t step) {
    hurtEffects.at(step)->setActive(true);
}

// One hit shows one more damage at most.
void SpaceShip::ReceiveAttack(AttackParam hit, SpecialAttackPtr) {
    if (isDead) return;
    curHp -= hit.isPercentDamage ? HP * hit.percentDamage / 100 : hit.damage;
    // A hit from full down to 40% lights only step 0: the else leaves step 1 to the next hit.
    if (curHp <= 0.8f * HP && !hurtEffects.at(0)->active())
        showDamage(0);
    else if (curHp <= 0.5f * HP && !hurtEffects.at(1)->active())
        showDamage(1);
    if (curHp > 0) return;
    isDead = true;
    showDamage(2);
    constexpr Color burnt{0.35f, 0.33f, 0.4f, 1};
    SetColor(burnt);
}

void SpaceShip::SetColor(const Color& color) {
    for (auto& part : bodyskinnes)
        for (auto& renderer : part->allBelow<Renderer>(true))
            renderer->material.set("_TintColor", color);
}

void SpaceShip::SetWin() {
    if (std::exchange(isLeaving, true)) return;
    animator->play("Fly");
    if (winCamera) winCamera->setActive(true);
}

void SpaceShip::frame() {
    animaInfo = animator->state();
    if (isLeaving && winCamera && animaInfo.is("Fly") && animaInfo.time >= 1) winCamera->setActive(false);
}

// Hides the effects too, since ReceiveAttack takes an active one for a step already shown.
void SpaceShip::disable() {
    SetColor(Color());
    for (auto& damage : hurtEffects)
        damage->setActive(false);
}
