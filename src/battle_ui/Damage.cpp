#include "battle_ui/Damage.h"

#include "enemies/Enemy.h"
#include "framework/Pool.h"

COMPONENT(Damage, CombatWidget)

void Damage::SetEnemyNum(const Enemy& enemy, int num) {
    if (!showNumber(num)) return;
    float height = std::clamp(heightOf(enemy), 1.2f, 2.f);
    if (!placeOver(enemy.object().position() + vec3(0, 2 * height, 0))) return object().setActive(false);
    makeRoom();
    hideLater(true);
}

// Numbers of neighbours that one blow strikes would read as one: the later one stands above the other.
void Damage::makeRoom() {
    constexpr float wide = 2.3f, high = 0.9f;  // of a number, in the interface's world
    Ref<Pool> pool = object().getUpward<Pool>();
    if (!pool) return;
    std::vector<float> heights;
    for (const Ref<Damage>& other : pool->object().allBelow<Damage>()) {
        vec3 apart = other->label->object().position() - object().position();
        if (other != this && std::abs(apart.x) < wide) heights.push_back(apart.y);
    }
    std::sort(heights.begin(), heights.end());
    float up = 0;
    for (float height : heights)
        if (std::abs(height - up) < high) up = height + high;
    object().setPosition(object().position() + vec3(0, up, 0));
}

void Damage::SetNum(int num) {
    if (!showNumber(num)) return;
    stopRoutines();
    object().setActive(true);
    hideLater(true);
}
