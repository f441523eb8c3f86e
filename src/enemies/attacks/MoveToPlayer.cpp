#include "enemies/Enemy.h"

// In a step of an attack: a lunge to where the target stood when the attack began.
class MoveToPlayer : public Component {
public:
    float moveTm = 0;  // seconds that it takes; 0: no lunge
    vec3 addPos{0};    // it ends so high above that place, and so far before it
    FIELDS(moveTm, addPos)

    void enable() override {
        enemy = object().getUpward<Enemy>();
        if (!enemy || moveTm <= 0) return;
        vec3 way = enemy->attackPoint - enemy->object().position();
        float down = std::max(-way.y - addPos.y, 0.f), ahead = std::max(std::abs(way.z) - addPos.z, 0.f);
        enemy->AddForce((enemy->object().forward() * ahead - vec3(0, down, 0)) / moveTm);
    }
    void frame() override {
        if (enemy) enemy->ConstSpeedMove();
    }
    void disable() override {
        if (enemy) enemy->AddForce(vec3(0));
    }

private:
    Ref<Enemy> enemy;
};
COMPONENT(MoveToPlayer, Component)
