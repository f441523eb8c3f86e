#include "combat/Player.h"

// Steps of a skill that turn the hero.

// To the side that the player asked for during the skill.
class SkillChangeRotate : public Component {
public:
    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        if (hero.isSkillEnter)
            hero.ChangeRotation(hero.BeChangeAttackDir ? hero.ChangeAttackRight : hero.isLookRight);
    }
    void disable() override {
        if (!Player::Instance) return;
        Player::Instance->isSkillEnter = false;
        Player::Instance->BeChangeAttackDir = false;
    }
};
COMPONENT(SkillChangeRotate, Component)

// Around, unless the player asked for a side.
class SetPlayerSkillAutoChangeRotate : public Component {
public:
    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        if (!hero.isSkillEnter) hero.ChangeRotation(!hero.isLookRight);
    }
    void disable() override {
        if (Player::Instance) Player::Instance->isSkillEnter = false;
    }
};
COMPONENT(SetPlayerSkillAutoChangeRotate, Component)
