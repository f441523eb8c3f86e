#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "framework/Tool.h"

// The first step of the hero's chain of kicks: takes it to the enemy that it kicks.
class MoveToTarget : public Component {
public:
    void enable() override {
        Player& hero = *Player::Instance;
        hero.GetLeastHpEnemy();
        hero.curKickNum = 0;
        if (!hero.kickTarget) {
            hero.SetAnimation(PlayerStateType::SpecialSkill);
            return;
        }
        hero.SetBody(false);
        // The step may be over by then, the hero is not.
        Tool::SetCoroutine(hero, Action<>(&hero, [&hero] { arrive(hero); }), hiddenTime);
    }

private:
    static constexpr float hiddenTime = 0.1f;

    static void arrive(Player& hero) {
        hero.SetBody(true);
        if (hero.kickTarget) {
            vec3 place = hero.kickTarget->object().position();
            hero.object().setPosition({hero.object().position().x, place.y + 0.1f, place.z});
            ++hero.curKickNum;
        }
        hero.SetAnimation(PlayerStateType::SpecialSkill);
    }
};
COMPONENT(MoveToTarget, Component)
