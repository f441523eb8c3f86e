#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "framework/ResourcePool.h"

// Strikes that mark a place first, and land there after a while.
class AnnouncedStrike : public RoleSpawn {
public:
    Template effectPrefab;  // the mark
    Template attackPrefab;  // what lands there
    float delay = 0;        // seconds until then
    FIELDS(effectPrefab, attackPrefab, delay)

    void frame() override {
        follow();
        curDelay -= Time::gameStep();
        if (curDelay > 0) return;
        land();
        object().setActive(false);
    }
    void disable() override {
        for (const Mark& mark : marks)
            if (mark.effect) mark.effect->setActive(false);
        marks.clear();
    }

protected:
    struct Mark {
        vec3 place;
        Ref<Object> effect;
    };
    std::vector<Mark> marks;

    void announce(const std::vector<vec3>& places) {
        disable();  // the pool uses it again
        curDelay = delay;
        for (const vec3& place : places)
            marks.push_back({place, ResourcePool::Instance().Spawn(effectPrefab, place)});
    }
    virtual void follow() {}
    virtual void land() {
        for (const Mark& mark : marks) {
            Ref<Object> strike = ResourcePool::Instance().Spawn(attackPrefab, mark.place);
            if (Ref<RoleSpawn> volume = strike ? strike->get<RoleSpawn>() : nullptr)
                volume->SetInit(spawnParent, target, damagePoint, specialAttack);
        }
    }
    static vec3 groundUnder(const RoleBase& role) {
        constexpr float deep = 100;
        const vec3 place = role.object().position();
        const RayHit ground = Physics::ray(place + role.characterControllerCenter, {0, -1, 0}, deep,
                                           ConstData::GroundLayerMask | ConstData::BoardLayerMask);
        return ground ? vec3(place.x, ground.point.y, place.z) : place;
    }

private:
    float curDelay = 0;
};
COMPONENT(AnnouncedStrike, RoleSpawn)

// Where its target stood.
class SpawnWithPlayer : public AnnouncedStrike {
protected:
    void SubInit() override { announce(target ? std::vector{groundUnder(*target)} : std::vector<vec3>()); }
};
COMPONENT(SpawnWithPlayer, AnnouncedStrike)

// On some of its places.
class SpawnRandom : public AnnouncedStrike {
public:
    std::vector<Ref<Object>> spawnPoints;
    int length = 1;  // on how many of them
    FIELDS(spawnPoints, length)

protected:
    void SubInit() override {
        std::vector<vec3> left, chosen;
        for (const Ref<Object>& point : spawnPoints)
            left.push_back(point->position());
        while (int(chosen.size()) < length && !left.empty()) {
            auto drawn = left.begin() + Random::range(0, int(left.size()));
            chosen.push_back(*drawn);
            left.erase(drawn);
        }
        announce(chosen);
    }
};
COMPONENT(SpawnRandom, AnnouncedStrike)

// Follows the hero along the ground. Who is in the air as it lands has dodged it.
class TrackPlayer : public AnnouncedStrike {
protected:
    void SubInit() override {
        announce(target ? std::vector{groundUnder(*target)} : std::vector<vec3>());
        if (spawnParent && damagePoint) hit = Strike::of(*spawnParent, *damagePoint);
    }
    void follow() override {
        if (!Player::Instance) return;
        for (Mark& mark : marks) {
            mark.place = groundUnder(*Player::Instance);
            if (mark.effect) mark.effect->setPosition(mark.place);
        }
    }
    void land() override {
        // The mark has followed whoever is in control: the one whom it was meant for may have left.
        if (!target || !target->running() || castTo<Player>(*target)) target = Player::Instance;
        const Ref<Player> hero = target ? castTo<Player>(*target) : nullptr;
        const Ref<Enemy> striker = spawnParent ? castTo<Enemy>(*spawnParent) : nullptr;
        if (hero && striker) hero->SetDodge(false, *striker, 0);
        const bool hasDodged = hero && !hero->isGround;
        if (target && !hasDodged) target->ReceiveAttack(hit, Strike::drawSpecialAttack(specialAttack));
        if (hero && striker) hero->SetDodgeSuccess(hasDodged, *striker);
        AnnouncedStrike::land();
    }

private:
    AttackParam hit;  // made at its start: it strikes also when its enemy has gone
};
COMPONENT(TrackPlayer, AnnouncedStrike)
