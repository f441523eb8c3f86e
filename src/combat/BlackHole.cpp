#include "combat/BlackHole.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "engine/services/Sound.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(BlackHole, Component)

void BlackHole::enable() {
    attractEnemies.clear();
    attackTm = 0;
    Tool::SetCoroutine(*this, Action<>(this, [this] { object().setActive(false); }),
                       specialAttack->continueTm);
}

void BlackHole::frame() {
    if (!Player::Instance) return;
    if (selfType == SelfType::Enemy) return drawHero();
    hold();
    if (isStrikeDue()) strikeHeld();
}

void BlackHole::disable() {
    if (std::exchange(isDrawing, false) && Player::Instance) Player::Instance->attractSpeedRate = 0;
    for (auto& enemy : std::exchange(attractEnemies, {}))
        if (enemy) enemy->SetAttract(object(), false, 0, 0);
}

bool BlackHole::isStrikeDue() {
    constexpr float shortest = 0.1f;  // seconds
    if (Time::game() < attackTm) return false;
    attackTm = Time::game() + std::max(specialAttack->damageIntervalTm, shortest);
    return true;
}

// ---------------------------------------------------------------- a hero's or pet's

// One that it holds already ends the search: who comes later and stands behind that one stays free.
void BlackHole::hold() {
    const Player& hero = *Player::Instance;
    for (auto& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy || !hero.BeAttackEnemy(*enemy, attractRadius, true)) continue;
        enemy->SetAttract(object(), true, holeRadius, attractRadius);
        if (std::ranges::find(attractEnemies, enemy) != attractEnemies.end()) return;
        attractEnemies.push_back(enemy);
    }
}

void BlackHole::strikeHeld() {
    AttackParam hit = Strike::of(*Player::Instance, *damagePoint);
    for (auto& enemy : std::vector(attractEnemies)) {  // it may die of it, and take others along
        if (!enemy || !enemy->running()) continue;
        float apart = std::abs(enemy->object().position().z - object().position().z);
        if (apart > damagePoint->damageR) continue;
        Sound::effects().playBeside(damagePoint->hitAC);
        enemy->ReceiveAttack(hit);
    }
}

// ---------------------------------------------------------------- an enemy's

// The nearer he is, the stronger it draws. One whom it can't seize is struck again after a while.
void BlackHole::drawHero() {
    constexpr float nearest = 0.1f;  // nobody is drawn infinitely fast
    Player& hero = *Player::Instance;
    vec3 way = object().position() - hero.object().position();
    float apart = std::abs(way.z);
    if (apart >= attractRadius) {
        if (std::exchange(isDrawing, false)) hero.attractSpeedRate = 0;  // another one may draw him
        return;
    }
    isDrawing = true;
    if (hero.curSpecialType != SpecialType::Attract && isStrikeDue())
        hero.ReceiveAttack(Strike::of(hero, *damagePoint), specialAttack);
    if (glm::length(way) <= holeRadius) {
        vec3 middle = MiddleCenterTF->position();
        if (hero.curSpecialType != SpecialType::Attract) middle.x = hero.object().position().x;
        hero.object().setPosition(middle);
        hero.attractSpeedRate = 0;
    } else {
        float pull = attractRadius / (2 * std::max(apart, nearest));
        hero.attractSpeedRate = way.z >= 0 ? pull : -pull;
    }
}
