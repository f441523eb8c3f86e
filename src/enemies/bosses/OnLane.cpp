#include "config/ConstData.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

// Keeps its object on the hero's lane. Large enemies, who would hide him, stand behind that.
class OnLane : public Component {
public:
    bool isOnGround = false;  // also on the ground, below one that flies
    FIELDS(isOnGround)

    void enable() override { place(); }
    void frame() override {
        if (isOnGround) place();
    }

private:
    void place() {
        vec3 place = object().position();
        if (LevelManger::Instance) place.x = LevelManger::Instance->layerXs[0];
        constexpr float above = 0.03f, search = 0.5f, deep = 20;
        vec3 from = object().parent()->position() + vec3(0, search, 0);
        RayHit ground;
        if (isOnGround) ground = Physics::ray(from, {0, -1, 0}, deep, ConstData::GroundLayerMask);
        if (ground) place.y = ground.point.y + above;
        object().setPosition(place);
    }
};
COMPONENT(OnLane, Component)
