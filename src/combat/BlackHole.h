#pragma once
#include "combat/AnimaPoint.h"
#include "combat/AttackParam.h"
#include "combat/SelfType.h"
#include "combat/SpecialAttack.h"
#include "framework/Game.h"

class Enemy;

// Holds enemies of its side in its pull and strikes them again and again, until its time is over.
class BlackHole : public Component {
public:
    SelfType selfType = SelfType::Player;  // whose it is
    float attractRadius = 5;               // how far it reaches: along the level for heroes
    float holeRadius = 1;                  // who is so near has fallen in,
    Ref<Object> MiddleCenterTF;            // and hangs here
    std::shared_ptr<SpecialAttack> specialAttack = std::make_shared<SpecialAttack>();  // lifetime; the grab
    AnimaPointPtr damagePoint = std::make_shared<AnimaPoint>();
    FIELDS(selfType, attractRadius, holeRadius, MiddleCenterTF, specialAttack, damagePoint)

    void enable() override;
    void frame() override;
    void disable() override;

private:
    void hold();
    void strikeHeld();
    void drawHero();
    bool isStrikeDue();

    std::vector<Ref<Enemy>> attractEnemies;  // those it holds
    double attackTm = 0;                     // game time of its next strike
    bool isDrawing = false;                  // the hero: he is in its reach
};
