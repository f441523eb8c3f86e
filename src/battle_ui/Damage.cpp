#include "battle_ui/Damage.h"

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "framework/Pool.h"

COMPONENT(Damage, CombatWidget)

// Above it lie bars and combo, which no number covers; those of the pets, on the left, reach further down. In
// the interface's world.
static float ceiling(float x) {
    constexpr float topBar = 126, petBars = 166, petBarsEnd = 250;  // panel units, from the top and the left
    vec2 half = Screen::panelSize() / 2.f;
    bool isBelowPets = (x - Canvas::centre.x) * Canvas::panelUnitsPerWorldUnit < petBarsEnd - half.x;
    return Canvas::centre.y + (half.y - (isBelowPets ? petBars : topBar)) / Canvas::panelUnitsPerWorldUnit;
}

// Half the way between its sides that numbers keep to, in the interface's world.
static float reach() {
    constexpr float margin = 48;  // panel units
    return (Screen::panelSize().x / 2 - margin) / Canvas::panelUnitsPerWorldUnit;
}

// How long it has shown, as a share of its clip.
static float ageOf(const Ref<Damage>& number) {
    Ref<Animator> animator = number->object().get<Animator>();
    return animator ? animator->state().time : 0;
}

void Damage::SetEnemyNum(const Enemy& enemy, int num) {
    if (!showNumber(num)) return;
    float height = std::clamp(heightOf(enemy), 1.6f, 2.f);
    vec3 place = enemy.object().position() + vec3(0, 2 * height, 0);
    // A boss raises his weapon over his head and toward the hero: both stay in view.
    constexpr float behindBoss = 2.1f;
    if (enemy.roleBaseType == RoleBaseType::Boss && Player::Instance)
        place.z += Player::Instance->object().position().z < place.z ? behindBoss : -behindBoss;
    if (!placeOver(place)) return object().setActive(false);
    rise.stop();
    goal = object().position();
    goal.x = std::clamp(goal.x, Canvas::centre.x - reach(), Canvas::centre.x + reach());
    goal.y = std::min(goal.y, ceiling(goal.x));
    object().setPosition(goal);
    makeRoom();
    hideLater(true);
}

// Quick blows and neighbours would write their numbers over each other: the newest stands at its enemy, and
// those in its way move up, each above the one below it. Only the latest few stay.
void Damage::makeRoom() {
    Ref<Pool> pool = object().getUpward<Pool>();
    if (!pool) return;
    std::vector<Ref<Damage>> others;
    for (const Ref<Damage>& other : pool->object().allBelow<Damage>())
        if (other != this) others.push_back(other);
    constexpr size_t most = 4;
    std::ranges::stable_sort(others, {}, ageOf);
    for (; others.size() >= most; others.pop_back())
        others.back()->object().setActive(false);
    std::stable_sort(others.begin(), others.end(),
                     [](const auto& a, const auto& b) { return a->goal.y < b->goal.y; });

    std::vector<Ref<Damage>> placed{this};
    for (const Ref<Damage>& other : others) {
        float height = other->goal.y;
        for (bool isFree = false; !isFree;) {
            isFree = true;
            for (const Ref<Damage>& below : placed) {
                if (!other->isBeside(*below, height)) continue;
                height = below->goal.y + other->apart(*below).y;
                isFree = false;
            }
        }
        if (height > ceiling(other->goal.x)) {
            other->object().setActive(false);
            continue;
        }
        if (height > other->goal.y) other->moveUp(height);
        placed.push_back(other);
    }
}

// The least distance between the middles of two numbers, in the interface's world.
vec2 Damage::apart(const Damage& other) const {
    constexpr float gap = 4, letterHeight = 0.85f;  // panel units; share of the size of the letters
    float wide = (label->textSize().x + other.label->textSize().x) / 2 + gap;
    float high = (label->fontSize + other.label->fontSize) / 2 * letterHeight + gap;
    return vec2(wide, high) / Canvas::panelUnitsPerWorldUnit;
}

// Whether it would touch the other one at that height.
bool Damage::isBeside(const Damage& other, float height) const {
    vec2 least = apart(other);
    constexpr float rounding = 0.001f;
    return std::abs(goal.x - other.goal.x) < least.x && std::abs(height - other.goal.y) < least.y - rounding;
}

void Damage::moveUp(float height) {
    constexpr float seconds = 0.06f;
    goal.y = height;
    rise.stop();
    rise = Tweens::move(object(), goal, seconds).realTime();
}

void Damage::SetNum(int num) {
    if (!showNumber(num)) return;
    stopRoutines();
    object().setActive(true);
    hideLater(true);
}
