/*
 * Swells the pad to 1.2 times the scale it had at wake, then returns it, so repeated bounces don't
 * add up.
 */
#include "level/road/SpringPad.h"

#include "engine/animation/Tween.h"
#include "framework/ResourcePool.h"

COMPONENT(SpringPad, Component)

void SpringPad::bounce() {
    if (colliderEffectObj) ResourcePool::Instance().Spawn(colliderEffectObj, object().position());
    Tweens::scale(object(), initScale * 1.2f, 0.1f).onDone(Action<>(this, [this] {
        Tweens::scale(object(), initScale, 0.5f);
    }));
}
