#include "combat/Player.h"

// In a step of a skill: the hero dives to the ground, lands, and goes on.
class JumpDownSkill : public Component {
public:
    float downSpeed = 20, frontSpeed = 0;  // units a second
    FIELDS(downSpeed, frontSpeed)

    void enable() override {
        Player& hero = *Player::Instance;
        hero.AddForce(hero.object().forward() * frontSpeed - vec3(0, downSpeed, 0));
        hero.isGravity = true;
    }
    void frame() override {
        static constexpr const char* landing = "JumpDownGround";
        Player& hero = *Player::Instance;
        AnimatorState playing = hero.animator->state();
        if (hero.isGround) {
            hero.isGravity = true;
            if (!playing.is(landing)) hero.animator->play(landing);
        } else {
            hero.DoForceMove();
        }
        if (playing.is(landing) && playing.time > 1) {
            hero.SetAnimation(PlayerStateType::Move);
            hero.jumpCount = 0;
            hero.curSpeedZ = 0;
            hero.AddForce(vec3(0));
            object().setActive(false);
        }
    }
};
COMPONENT(JumpDownSkill, Component)
