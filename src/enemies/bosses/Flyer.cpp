/*
 * Measures height with a ray straight down and moves a flyer back under its ceiling, unless
 * gravity or a QTE has hold of it.
 */
#include "enemies/bosses/Flyer.h"

#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"

float Flyer::height(const RoleBase& role) {
    constexpr float farthest = 40;
    const vec3 place = role.object().position();
    RayHit ground = Physics::ray(place, {0, -1, 0}, farthest, ConstData::GroundLayerMask);
    return ground ? place.y - ground.point.y : 0;
}

void Flyer::keepBelowCeiling(Enemy& self) const {
    constexpr float fastest = 16;  // units a second
    if (self.isGravity || self.isQteRun || self.isBeAttakInQte || self.isInQteA) return;
    const float above = height(self) - ceiling;
    // At height 3 and ceiling 2.5 it sinks by 0.5 at most, and never faster than the limit.
    if (above > 0) self.moveControl->move({0, -std::min(above, fastest * Time::gameStep()), 0});
}
