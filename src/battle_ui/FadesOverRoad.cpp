#include "battle_ui/GamePanel.h"
#include "config/ConstData.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Area.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "framework/Game.h"
#include "level/LevelManger.h"

// On a group of controls. They lie on the earth below the road. When the camera rises, or the ground sinks,
// they would cover where one can stand and what lies in wait there: then each fades that does.
class FadesOverRoad : public Component {
public:
    float faded = 0.3f;  // opacity over the road
    FIELDS(faded)

    void wake() override {
        for (Object* child : object().children())
            controls.push_back({child->add<Group>()});
    }

    // A different one is looked at in each frame.
    void frame() override {
        constexpr float fadeTm = 0.15f;  // seconds
        if (controls.empty()) return;
        next = (next + 1) % controls.size();
        controls[next].isOnEarth = isOnEarth(controls[next].look->object());
        const float way = Time::realStep() / fadeTm;
        for (Control& control : controls) {
            float& alpha = control.look->alpha;
            alpha = std::clamp(control.isOnEarth ? 1 : faded, alpha - way, alpha + way);
        }
    }

private:
    struct Control {
        Ref<Group> look;
        bool isOnEarth = true;
    };

    // Behind its upper edge one sees the front of the ground, not its top, nor what stands there.
    bool isOnEarth(Object& control) {
        constexpr float front = 1.15f;  // of the ground, from the middle of the road
        constexpr float margin = 12;    // panel units: the road moves a little with each jump
        const Ref<Camera> camera = Camera::main();
        if (!camera || control.parent() != &object()) return true;  // a lesson has borrowed it
        const Ref<GamePanel> panel = UIManager::panelGame;
        if (panel && panel->objStruggleTip->active()) return true;  // he must press one to get free
        const bool isRide = LevelManger::Instance && LevelManger::Instance->curGameMode == GameMode::FlyShoot;
        const Rect area = Area::of(control).rect();
        return std::ranges::all_of(std::array{0.2f, 0.5f, 0.8f}, [&](float along) {
            const vec2 point{glm::mix(area.min.x, area.max.x, along), area.max.y - margin};
            const Camera::Ray ray = camera->ray(Canvas::toScreen(control.toWorld(vec3(point, 0)), control));
            const vec3 behind = ray.from + ray.direction * ((front - ray.from.x) / ray.direction.x);
            constexpr float tiny = 0.01f;
            Physics::inBall(behind, tiny, ConstData::GroundLayerMask | ConstData::BridgeLayerMask, ground);
            if (!ground.empty()) return true;
            // Nobody gets into the chasms of a ride, nor below its hills.
            constexpr float deep = 20;
            return isRide && !Physics::ray(behind, {0, -1, 0}, deep, ConstData::GroundLayerMask);
        });
    }

    std::vector<Control> controls;
    size_t next = 0;
    std::vector<Ref<Collider>> ground;  // behind the point that is looked at
};
COMPONENT(FadesOverRoad, Component)
