#include "config/ConstData.h"
#include "enemies/attacks/EnemyStrike.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Physics.h"
#include "framework/ResourcePool.h"

// A shot that is lobbed. Where it misses it leaves a puddle.
class ParabolaBullet : public EnemyStrike {
public:
    bool isTrack = false;   // comes down where its target stood; else in its direction, on its target's lane
    Template attackEffect;  // where it ends
    Template venom;         // the puddle,
    AnimaPointPtr damage = std::make_shared<AnimaPoint>();  // and what that does
    std::shared_ptr<SpecialAttack> attack;                  // or none
    FIELDS(isTrack, damage, attack)
    OPTIONAL_FIELDS(attackEffect, venom)

    void disable() override {
        bool hasMissed = !hasStruck && isFlying;
        isFlying = false;
        Tweens::stop(object());
        vec3 place = object().position();
        if (attackEffect) ResourcePool::Instance().Spawn(attackEffect, place);
        EnemyStrike::disable();
        if (!hasMissed || !venom) return;
        Ref<Object> puddle = ResourcePool::Instance().Spawn(venom, groundAt(place, 0, 10));
        if (Ref<RoleSpawn> strike = puddle ? puddle->get<RoleSpawn>() : nullptr)
            strike->SetInit(spawnParent, target, damage, attack);
    }

protected:
    // It holds nobody: a grab that its enemy's blow has stays with that.
    void strike(RoleBase& touched) override {
        hit(touched, nullptr);
        object().setActive(false);
    }
    void SubInit() override {
        constexpr float height = 4, rises = 0.5f, falls = 1;  // units and seconds
        EnemyStrike::SubInit();
        isFlying = true;
        Tweens::stop(object());
        vec3 from = object().position(), to = landing();
        Tweens::move(object(), to, rises + falls, X | Z);
        Tweens::move(object(), from + vec3(0, height, 0), rises, Y).onDone(Action<>(this, [this, to] {
            Tweens::move(object(), to, falls, Y).ease(Ease::InQuad).onDone(Action<>(this, [this] {
                object().setActive(false);
            }));
        }));
    }

private:
    static vec3 groundAt(const vec3& place, float above, float deep) {
        RayHit ground = Physics::ray(place + vec3(0, above, 0), {0, -1, 0}, deep, ConstData::GroundLayerMask);
        return ground ? ground.point : place;
    }

    vec3 landing() const {
        vec3 from = object().position(), aim = target ? target->object().position() : from;
        vec3 way = object().forward();
        constexpr float alongLevel = 0.01f;  // such a way never gets to another lane
        float z = isTrack || std::abs(way.x) < alongLevel ? aim.z : from.z + way.z * (aim.x - from.x) / way.x;
        return groundAt({aim.x, aim.y, z}, 8, 10);
    }

    bool isFlying = false;
};
COMPONENT(ParabolaBullet, EnemyStrike)
