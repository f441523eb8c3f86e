/*
 * Leads a drop through burst, hang and flight by two flags. enable() clears them for the next use,
 * Explode() starts the tween and the wait, and frame() then flies it, has it taken or lets it
 * expire. Without a burst it can be taken at once.
 */
#include "level/drops/Drop.h"

#include "combat/Player.h"
#include "engine/animation/Tween.h"

COMPONENT(Drop, Component)

// The last flight of a pooled one must not go on.
void Drop::enable() {
    Tweens::stop(object());
    stayForMove = IsCanCoinMove = false;
    creatTm = Time::game();
    if (trail) trail->setActive(false);
}

void Drop::Explode() {
    constexpr float seconds = 0.5f;
    if (trail) trail->setActive(true);
    vec3 place = object().position();
    float side = Random::range(0, 100) < 50 ? -1.f : 1.f;
    place.z += side * Random::range(ExplodeRadiusMin, ExplodeRadiusMax);
    place.y += Random::range(ExplodeHighMin, ExplodeHighMax);
    Tweens::move(object(), place, seconds, Axes::Y | Axes::Z).ease(Ease::OutQuad);
    tempWaitTm = 0;
    stayForMove = true;
}

void Drop::frame() {
    Ref<Player> hero = Player::Instance;
    if (!hero) return;
    float away = std::abs(hero->object().position().z - object().position().z);

    if (stayForMove) {
        if (tempWaitTm >= WaitForMoveTm) {
            stayForMove = false;
            IsCanCoinMove = true;
        }
        tempWaitTm += Time::gameStep();
        // Renewed while it hangs, so that its lifetime counts from the end of the wait.
        creatTm = Time::game();
        return;
    }
    if (IsCanCoinMove && (away <= AttractRadius || comesFromAfar())) {
        vec3 way = hero->object().position() + hero->characterControllerCenter - object().position();
        float length = glm::length(way), step = flySpeed * Time::gameStep();
        // The last step is cut to the way left: at speed 40 and 0.02 seconds a step is 0.8, so
        // from 0.5 away it lands on him instead of passing him.
        object().setPosition(object().position() + (length > step ? way * (step / length) : way));
    }
    if (away <= takeDistance) take();
    if (isExpired()) object().setActive(false);
}

void Drop::take() {
    // A refused one stays active, and frame() tries again while the hero is near.
    if (object().active() && collect()) object().setActive(false);
}

bool Drop::isExpired() const {
    constexpr float lifetime = 5, farthest = 20;  // seconds, units from the hero
    if (isLasting || comesFromAfar()) return false;
    return Time::game() - creatTm >= lifetime ||
           glm::distance(Player::Instance->object().position(), object().position()) >= farthest;
}
