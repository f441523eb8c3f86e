#include "combat/RoleBase.h"

// In a step of a skill: pushes the fighter as long as the step is shown.
class SkillMove : public Component {
public:
    struct MovePoint {
        bool isConstSpeed = false;  // the push doesn't fade
        vec3 force{0};              // y: speed upward, z: along the fighter's facing
        FIELDS(isConstSpeed, force)
    };
    MovePoint movePoint;
    FIELDS(movePoint)

    void wake() override { roleBase = object().getUpward<RoleBase>(true); }
    void enable() override {
        vec3 forward = roleBase->object().forward();
        roleBase->AddForce(forward * movePoint.force.z + vec3(0, movePoint.force.y, 0));
    }
    void frame() override {
        if (movePoint.isConstSpeed)
            roleBase->ConstSpeedMove();
        else
            roleBase->DoForceMove();
    }
    void disable() override {
        if (roleBase) roleBase->AddForce(vec3(0));
    }

private:
    Ref<RoleBase> roleBase;
};
COMPONENT(SkillMove, Component)
