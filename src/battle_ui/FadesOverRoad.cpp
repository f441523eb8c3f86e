#include "battle_ui/GamePanel.h"
#include "config/ConstData.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Area.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "framework/Game.h"
#include "level/LevelManger.h"

// On the controls of one hand. They lie on the earth below the road. When the camera rises, or the ground
// sinks, one of them would cover where one can stand and what lies in wait there: then all fade together.
class FadesOverRoad : public Component {
public:
    float faded = 0.3f;  // opacity over the road
    FIELDS(faded)

    void wake() override { look = object().add<Group>(); }

    void frame() override {
        constexpr float fadeTm = 0.15f;   // seconds
        constexpr int framesBetween = 6;  // from one look at the ground to the next
        if (++frames % framesBetween == 0) {
            const bool wereOnEarth = std::exchange(areOnEarth, areAllOnEarth());
            // One look may fall into a shake of the picture.
            if (areOnEarth == wereOnEarth) isFading = !areOnEarth;
        }
        const float way = Time::realStep() / fadeTm;
        look->alpha = std::clamp(isFading ? faded : 1, look->alpha - way, look->alpha + way);
    }

private:
    bool areAllOnEarth() {
        return std::ranges::all_of(
            object().children(), [&](Object* control) { return !control->active() || isOnEarth(*control); });
    }

    // Behind its upper edge one sees the front of the ground, not its top, nor what stands there.
    bool isOnEarth(Object& control) {
        constexpr float front = 1.15f;  // of the ground, from the middle of the road
        constexpr float margin = 12;    // panel units: the road moves a little with each jump
        const Ref<Camera> camera = Camera::main();
        if (!camera) return true;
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

    Ref<Group> look;
    int frames = 0;
    bool areOnEarth = true;  // as seen last
    bool isFading = false;
    std::vector<Ref<Collider>> ground;  // behind the point that is looked at
};
COMPONENT(FadesOverRoad, Component)
