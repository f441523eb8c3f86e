#include "combat/TeamRole.h"
#include "enemies/Enemy.h"

// In a step of an air attack: its fighter dives to the ground. Heroes and pets land in a clip of their own
// and go on; with enemies the clip of their skill goes on.
class JumpDownSkill : public Component {
public:
    float downSpeed = 20, frontSpeed = 0;  // units a second
    FIELDS(downSpeed, frontSpeed)

    void wake() override { role = object().getUpward<RoleBase>(); }
    void enable() override {
        if (!role) return;
        role->AddForce(role->object().forward() * frontSpeed - vec3(0, downSpeed, 0));
        role->isGravity = true;
    }
    void frame() override {
        if (!role) return;
        const Enemy* enemy = castTo<Enemy>(*role);
        TeamRole* fighter = castTo<TeamRole>(*role);
        if (enemy ? !enemy->isGround : fighter && !fighter->isGround)
            role->DoForceMove();
        else if (!fighter || hasLanded(*fighter))
            object().setActive(false);
    }

private:
    static bool hasLanded(TeamRole& fighter) {
        constexpr const char* landing = "JumpDownGround";
        AnimatorState playing = fighter.animator->state();
        if (!playing.is(landing)) fighter.PlayAnimation(landing);
        if (!playing.is(landing) || playing.time <= 1) return false;
        fighter.curSpeedZ = 0;
        fighter.AddForce(vec3(0));
        fighter.SetAnimation(PlayerStateType::Move);
        return true;
    }

    Ref<RoleBase> role;
};
COMPONENT(JumpDownSkill, Component)
