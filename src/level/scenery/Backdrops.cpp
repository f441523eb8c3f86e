// How what lies far behind the road moves.
#include "combat/Player.h"
#include "engine/draw/Scenery.h"
#include "level/camera/CameraManager.h"

// Keeps its place in the picture when the camera goes up and down.
class BgMoveWithCamera : public Component {
public:
    float bgMoveY = 1;  // the share of the way that it goes along
    FIELDS(bgMoveY)

    void frame() override {
        if (!CameraManager::Instance || !CameraManager::Instance->running()) return;
        vec3 place = object().localPosition();
        place.y += CameraManager::Instance->curMoveV3.y * bgMoveY;
        object().setLocalPosition(place);
    }
};
COMPONENT(BgMoveWithCamera, Component)

// Lets silhouettes drift over the picture. Speeds are shares of their repeat a second.
class ChangeMaterialOffest : public Component {
public:
    float x = 0, y = 0;
    bool isIgnoreTimeScale = false;  // it goes on in a pause
    FIELDS(x, y, isIgnoreTimeScale)

    void setMove(float moveX, float moveY) { move = {moveX, moveY}; }
    CALLABLE(setMove)

    void wake() override {
        silhouettes = object().get<Silhouettes>();
        rest = object().localPosition();
    }
    void enable() override { move = {x, y}; }
    void frame() override {
        if (!silhouettes || silhouettes->factor <= 0) return;
        V2 += move * (isIgnoreTimeScale ? Time::realStep() : Time::gameStep());
        V2 -= glm::trunc(V2);  // a whole repeat looks the same
        const vec2 way = V2 * silhouettes->repeat / silhouettes->factor;
        object().setLocalPosition(rest + vec3(0, way.y, way.x));
    }

private:
    Ref<Silhouettes> silhouettes;
    vec2 move{0};
    vec2 V2{0};  // how far they have drifted, in repeats
    vec3 rest{0};
};
COMPONENT(ChangeMaterialOffest, Component)

// Has the silhouettes on its object drift while the hero runs, or the camera moves.
class BgMoveWithPlayer : public Component {
public:
    enum class moveWithType { withPlayer = 0, withCamera = 1 };

    moveWithType moveType = moveWithType::withPlayer;
    float BgMoveZ = 0, BgMoveY = 0;  // speeds, as ChangeMaterialOffest has them
    FIELDS(moveType, BgMoveZ, BgMoveY)

    void wake() override { changeMaterialOffest = object().get<ChangeMaterialOffest>(); }
    void enable() override { last = vec2(0); }  // the drift begins anew, too
    void frame() override {
        const Ref<Player> hero = Player::Instance;
        if (!hero || !CameraManager::Instance || !changeMaterialOffest) return;
        const vec3 camera = CameraManager::Instance->curMoveV3, own = hero->curMoveV3;
        const vec3 led = moveType == moveWithType::withCamera ? camera : own;
        auto sign = [](float way) { return float((way > 0) - (way < 0)); };
        // The camera may still glide to a hero who stands.
        const vec2 now(own.z == 0 ? 0 : BgMoveZ * sign(led.z), BgMoveY * sign(led.y));
        if (now == last) return;
        last = now;
        changeMaterialOffest->setMove(now.x, now.y);
    }

private:
    Ref<ChangeMaterialOffest> changeMaterialOffest;
    vec2 last{0};
};
COMPONENT(BgMoveWithPlayer, Component)
