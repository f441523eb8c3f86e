#include "combat/Strike.h"
#include "enemies/attacks/EnemyStrike.h"

// A straight shot. It strikes whomever it meets.
class EnemyBullet : public EnemyStrike {
public:
    float speed = 0;            // units a second
    bool isHorizontal = false;  // flies as it was placed; else at its target
    bool isStay = false;        // flies on after its hit
    float life = 4;             // seconds until it vanishes
    FIELDS(speed, isHorizontal, isStay, life)

    EnemyBullet() : EnemyStrike(false) {}

    void frame() override {
        object().setPosition(object().position() + object().forward() * speed * Time::gameStep());
        if (Time::game() >= endTime) object().setActive(false);
    }

protected:
    void SubInit() override {
        EnemyStrike::SubInit();
        endTime = Time::game() + life;
        if (isHorizontal || !target) return;
        vec3 aim = target->object().position() + target->characterControllerCenter;
        object().setRotation(lookRotation(aim - object().position(), object().rotation()));
    }
    void strike(RoleBase& touched) override {
        hit(touched, specialAttack);
        if (!isStay) object().setActive(false);
    }

private:
    double endTime = 0;  // game time
};
COMPONENT(EnemyBullet, EnemyStrike)
