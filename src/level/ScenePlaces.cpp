// Scripts that place things by the hero, or change how he shows.
#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/draw/Scenery.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/CameraManager.h"
#include "level/PathBase.h"

// Looks at the hero.
class Probe : public Component {
public:
    void frame() override {
        if (!Player::Instance) return;
        vec3 way = Player::Instance->object().position() - object().position();
        way.y = 0;
        if (glm::length(way) > 0) object().setRotation(lookRotation(way));
    }
};
COMPONENT(Probe, Component)

// Goes along with the hero: flakes, embers, rain.
class SetListenerMoveWithPlayer : public Component {
public:
    void frame() override {
        if (Player::Instance) object().setPosition(Player::Instance->object().position());
    }
};
COMPONENT(SetListenerMoveWithPlayer, Component)

// Appears beside the hero, or on the ground there and stays above it.
class WorldPosition : public Component {
public:
    vec3 disPosition{0};  // z counts ahead of him
    bool beGround = false;
    FIELDS(disPosition, beGround)

    void enable() override {
        const Ref<Player> hero = Player::Instance;
        if (!hero) return;
        const vec3 away = disPosition * vec3(1, 1, hero->isLookRight ? 1 : -1),
                   from = hero->object().position();
        place = beGround ? vec3(from.x + away.x, away.y, from.z + away.z) : from + away;
        object().setPosition(place);
        if (beGround) stayOnGround();
    }
    void frame() override {
        if (beGround) stayOnGround();
    }

private:
    // That below the hero.
    void stayOnGround() {
        if (!Player::Instance) return;
        constexpr float reach = 10;
        const vec3 soles = Player::Instance->groundPoint->position();
        vec3 now = place;
        if (RayHit ground = Physics::ray(soles, {0, -1, 0}, reach, RoleBase::walkableLayers()))
            now.y += ground.point.y;
        object().setPosition(now);
    }

    vec3 place{0};
};
COMPONENT(WorldPosition, Component)

class SetRotation : public Component {
public:
    enum class LookDir { Right = 0, Left = 1, Forward = 2, Backward = 3 };
    LookDir lookDir = LookDir::Forward;
    Ref<Object> parentTF;
    FIELDS(lookDir, parentTF)

    void enable() override {
        constexpr vec3 ways[] = {{1, 0, 0}, {-1, 0, 0}, {0, 0, 1}, {0, 0, -1}};
        parentTF->setRotation(lookRotation(ways[int(lookDir)]));
    }
};
COMPONENT(SetRotation, Component)

// Leads something along a way, and is gone at its end.
class GuidingLine : public PathBase {};
COMPONENT(GuidingLine, PathBase)

class SetGuide : public Component {
public:
    Ref<GuidingLine> guidingLine;
    Ref<Object> target;
    bool isLookat = false;
    Ref<Object> lookatTarget;  // this turns to it meanwhile
    FIELDS(guidingLine, target, isLookat)
    OPTIONAL_FIELDS(lookatTarget)

    void enable() override {
        guidingLine->SetPathMove(*target, {this, [this] { object().setActive(false); }});
    }
    void frame() override {
        if (isLookat && lookatTarget)
            object().setRotation(lookRotation(lookatTarget->position() - object().position()));
    }
};
COMPONENT(SetGuide, Component)

// ---------------------------------------------------------------- how the hero shows

class SetPlayerAnim : public Component {
public:
    PlayerStateType stateType = PlayerStateType::Move;
    FIELDS(stateType)

    void enable() override {
        if (Player::Instance) Player::Instance->SetAnimation(stateType);
    }
};
COMPONENT(SetPlayerAnim, Component)

class SetPlayerVisible : public Component {
public:
    bool isShow = true;
    float delay = -1;  // seconds
    FIELDS(isShow, delay)

    void enable() override {
        const Ref<Player> hero = Player::Instance;
        if (!hero) return;
        const bool isShown = isShow;
        if (delay > 0)
            Tool::SetCoroutine(*hero, {&*hero, [hero, isShown] { hero->SetBody(isShown); }}, delay);
        else
            hero->SetBody(isShown);
    }
};
COMPONENT(SetPlayerVisible, Component)

// Lightning between the hero and the enemy that he holds, one for each point at which it is held.
class SetCatchLight : public Component {
public:
    bool isShow = true;
    FIELDS(isShow)

    void enable() override {
        if (Player::Instance) show(*Player::Instance, isShow && holdsOne());
    }
    // An enemy may die in his grip.
    void frame() override {
        if (isShow && Player::Instance && !holdsOne()) show(*Player::Instance, false);
    }

private:
    static bool holdsOne() {
        const Ref<Enemy>& held = Player::Instance->catchEnemy;
        return held && held->curHp > 0;
    }
    static void show(const Player& hero, bool isOn) {
        const auto& lights = hero.catchLightingTfs;
        const size_t points = isOn ? hero.catchEnemy->catchPoints.size() : lights.size();
        for (size_t i = 0; i < std::min(points, lights.size()); ++i)
            lights[i]->setActive(isOn);
    }
};
COMPONENT(SetCatchLight, Component)

class SetSkillHide : public Component {
public:
    float FireTime = 0;  // seconds until it hides itself
    bool isHideWithTime = true;
    FIELDS(FireTime, isHideWithTime)

    void enable() override { left = FireTime; }
    void frame() override {
        if (isHideWithTime && (left -= Time::gameStep()) <= 0) object().setActive(false);
    }

private:
    float left = 0;
};
COMPONENT(SetSkillHide, Component)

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
