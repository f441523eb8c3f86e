#include "engine/animation/Animator.h"
#include "menus/heroes/SelectGroundCamera.h"

// Ends a flight: the showroom's camera rests again.
class UIPlayerFlying : public StateBehaviour {
public:
    void exit(Animator&, const AnimatorState&) override {
        if (SelectGroundCamera::Instance) SelectGroundCamera::Instance->myTF->setLocalPosition(vec3(0));
    }
};
STATE_BEHAVIOUR(UIPlayerFlying, StateBehaviour)
