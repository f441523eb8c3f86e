#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "enemies/EnemyCreat.h"

// A straight shot. It hits once.
class EnemyBullet : public RoleSpawn {
public:
    float speed = 0;            // units a second
    bool isHorizontal = false;  // flies as it was placed; else at its target
    bool isStay = false;        // flies on after its hit
    float life = 4;             // seconds until it vanishes
    FIELDS(speed, isHorizontal, isStay, life)

    void frame() override {
        object().setPosition(object().position() + object().forward() * speed * Time::gameStep());
        if (Time::game() >= endTime) object().setActive(false);
    }

    void contactEnter(const Contact& contact) override {
        Ref<RoleBase> victim = contact.object().get<RoleBase>();
        if (isColliderOnce || !victim || !spawnParent || !EnemyCreat::isHero(contact.object())) return;
        isColliderOnce = true;
        victim->ReceiveAttack(Strike::of(*spawnParent, *damagePoint), specialAttack);
        if (!isStay) object().setActive(false);
    }

protected:
    void SubInit() override {
        isColliderOnce = false;
        endTime = Time::game() + life;
        if (isHorizontal || !target) return;
        vec3 aim = target->object().position() + target->characterControllerCenter;
        object().setRotation(lookRotation(aim - object().position(), object().rotation()));
    }

private:
    bool isColliderOnce = false;  // it has hit
    double endTime = 0;           // game time
};
COMPONENT(EnemyBullet, RoleSpawn)
