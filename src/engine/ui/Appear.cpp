/*
 * Derives a passing size from the real time since enabling.
 */
#include "engine/ui/Appear.h"

#include "engine/animation/Ease.h"
#include "engine/core/Time.h"

namespace engine {
COMPONENT(Appear, Component)

void Appear::enable() {
    startedAt_ = Time::real();
}

float Appear::size() const {
    float share = float(Time::real() - startedAt_) / seconds;
    // With seconds at 0 the share is infinite or NaN; the test fails and gives 1.
    return share < 1 ? glm::mix(from, 1.f, eased(Ease::OutBack, share)) : 1;
}

}  // namespace engine
