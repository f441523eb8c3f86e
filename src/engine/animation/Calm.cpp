/*
 * Doubles the speed on even frames and stops on odd ones, so over two frames the animator covers
 * its normal time.
 */
#include "engine/animation/Calm.h"

#include "engine/animation/Animator.h"
#include "engine/core/Object.h"
#include "engine/core/Time.h"

namespace engine {

COMPONENT(Calm, Component)

float Calm::share() {
    return Time::frame() % 2 == 0 ? 2 : 0;
}

void Calm::frame() {
    if (Ref<Animator> animator = object().get<Animator>()) animator->setSpeed(share());
}

}  // namespace engine
