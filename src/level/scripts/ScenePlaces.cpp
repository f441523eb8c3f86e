// Scripts that place and turn things, by the hero or along a way.
#include "combat/Player.h"
#include "engine/physics/Physics.h"
#include "level/road/PathBase.h"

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
        if (RayHit ground = RoleBase::solidFrom(soles, {0, -1, 0}, reach)) now.y += ground.point.y;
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
        flight = guidingLine->SetPathMove(*target, {this, [this] { object().setActive(false); }});
    }
    void disable() override { flight.stop(); }
    void frame() override {
        if (isLookat && lookatTarget)
            object().setRotation(lookRotation(lookatTarget->position() - object().position()));
    }

private:
    Tween flight;
};
COMPONENT(SetGuide, Component)
