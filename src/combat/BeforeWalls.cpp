#include "combat/RoleBase.h"
#include "config/ConstData.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Nearer.h"
#include "engine/physics/Physics.h"
#include "level/LevelManger.h"

using namespace engine;

// The front of the ground lies nearer to the eye than the heroes' lane: a wall beside one hides half of him,
// and a platform over him the blade that he lifts. As long as any of him is behind it, he is drawn before it.
class BeforeWalls : public Nearer {
public:
    void lateFrame() override {
        constexpr float groundDepth = 1.6f;  // from behind the fighters to its front
        // He stays there between blows and breaths: else he would change places with whoever stands beside
        // him at each.
        constexpr double rest = 2;  // seconds of game time
        // On the ride his legs are in the sled.
        const bool isOnFoot = LevelManger::Instance->curGameMode != GameMode::FlyShoot;
        if (isOnFoot && isBehindGround()) restsUntil = Time::game() + rest;
        by = isOnFoot && Time::game() < restsUntil ? groundDepth : 0;
    }

private:
    // A piece of his lane, as seen from the side.
    struct Covered {
        vec3 low, high;
    };

    bool isBehindGround() const {
        const Ref<RoleBase> hero = object().get<RoleBase>();
        static std::vector<Covered> walls;
        findWalls(walls);
        if (walls.empty()) return false;
        for (const Ref<Mesh>& part : hero->animator->object().allBelow<Mesh>())
            for (const vec3& corner : part->solid().points) {
                const vec3 at = part->object().toWorld(part->offset + corner * part->size);
                for (const Covered& wall : walls)
                    if (wall.low.y < at.y && at.y < wall.high.y && wall.low.z < at.z && at.z < wall.high.z)
                        return true;
            }
        return false;
    }

    // What ground around him covers, but for the floor.
    void findWalls(std::vector<Covered>& walls) const {
        walls.clear();
        const Ref<Camera> camera = Camera::main();
        if (!camera) return;
        constexpr float reach = 4;     // of his blade, and of what follows
        constexpr float step = 0.3f;   // lower ground hides nothing
        constexpr float front = 1.1f;  // of the ground, before the lane
        const vec3 soles = object().position(), eye = camera->object().position();
        // Seen from the eye, the front covers more of the lane than lies behind it.
        const float spread = front / std::max(eye.x - soles.x - front, front);
        static std::vector<Collider*> around;
        Physics::near(soles - reach, soles + reach, around);
        for (const Collider* one : around) {
            const vec3 low = one->shape().lowest(), high = one->shape().highest();
            if (one->object().layer() == ConstData::GroundLayer && high.y > soles.y + step)
                walls.push_back(
                    {low + glm::min((low - eye) * spread, 0.f), high + glm::max((high - eye) * spread, 0.f)});
        }
    }

    double restsUntil = -1;  // game time
};
COMPONENT(BeforeWalls, Nearer)
