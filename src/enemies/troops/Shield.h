#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

// The wall that a shield bearer plants. It looks along +z or −z. A hero who stands in its place is pushed
// out.
class Shield : public Component {
public:
    vec3 lookRRotation{0}, lookLRotation{0};  // angles of its body when it looks along +z, and along −z
    Template destoryEffect;                   // what is left of a broken one
    FIELDS(lookRRotation, lookLRotation, destoryEffect)

    Ref<Object> dun;                      // its body
    Ref<Object> hurtEffect;               // sparks of a hit,
    std::vector<Ref<Object>> hurtPoints;  // at these two places in turn
    OPTIONAL_FIELDS(dun, hurtEffect, hurtPoints)

    void SetHurtEffect();
    void ShowDestory();

    void enable() override;
    void frame() override;

private:
    size_t hurtI = 0;                 // hits
    bool isSetForceToPlayer = false;  // it has pushed him
};
