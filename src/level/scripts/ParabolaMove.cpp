#include "combat/TeamRole.h"
#include "engine/animation/Tween.h"

// Below a fighter: carries it in an arc to the mouth of the monster that swallows it, while it is shown.
class ParabolaMove : public Component {
public:
    bool isUseReal = false;  // it flies along its own nose, else along a drawn arc
    float MoveTm = 0.6f;     // the arc's seconds, and how high it rises
    float MoveDistanceY = 3;
    float MoveSpeed = 12;  // of the flight, units a second
    FIELDS(isUseReal, MoveTm, MoveDistanceY, MoveSpeed)

    void wake() override { roleBase = object().getUpward<TeamRole>(); }
    void enable() override {
        constexpr vec3 beforeMouth(-1, 0, 0);
        if (!roleBase || !roleBase->ombrekk) return object().setActive(false);
        tarPos = roleBase->ombrekk->position() + beforeMouth;
        roleBase->isGravity = false;
        SetMove();
    }
    void frame() override {
        if (isUseReal) Shoot();
    }

private:
    void SetMove() {
        DistanceToTarget = glm::distance(roleBase->object().position(), tarPos);
        if (!isUseReal) PathMove();
    }

    void PathMove() {
        Object& role = roleBase->object();
        vec3 top = role.position() + vec3(0, MoveDistanceY, 0);
        Tweens::move(role, top, MoveTm / 2, Y).ease(Ease::OutQuad).onDone(Action<>(this, [this] {
            Tweens::move(roleBase->object(), tarPos, MoveTm / 2, Y).ease(Ease::InQuad);
        }));
        Tweens::move(role, tarPos, MoveTm, Z)
            .ease(Ease::Linear)
            .onDone(Action<>(this, &ParabolaMove::arrive));
    }

    // It climbs the more the farther it still has to go.
    void Shoot() {
        constexpr float steepest = 45, most = 42, near = 0.5f;  // degrees, units
        Object& role = roleBase->object();
        vec3 way = tarPos - role.position();
        float distance = glm::length(way);
        if (distance < near) return arrive();
        float climb = std::min(std::min(1.f, distance / DistanceToTarget) * steepest, most);
        role.setRotation(lookRotation(way) * fromAngles({-climb, 0, 0}));
        role.setPosition(role.position() + role.forward() * std::min(MoveSpeed * Time::gameStep(), distance));
    }

    void arrive() {
        roleBase->isGravity = true;
        object().setActive(false);
    }

    Ref<TeamRole> roleBase;  // whom it carries
    vec3 tarPos{0};
    float DistanceToTarget = 0;  // when it began
};
COMPONENT(ParabolaMove, Component)
