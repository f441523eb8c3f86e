/*
 * Flies a bullet forward and looks ahead with a ray for someone to strike. enable starts its speed
 * and lifetime afresh and loads a pet's stats; frame then casts the ray, strikes, and either gives
 * the bullet back or moves it on. An enemy's hit is built from spawnParent, while one from a hero
 * or pet is worked out here.
 */
#include "combat/PetType.h"
#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "engine/physics/Physics.h"
#include "engine/services/Sound.h"
#include "framework/Pool.h"
#include "level/camera/CameraManager.h"
#include "pets/PetRow.h"

// A bullet that flies straight and strikes the first one of the other side in its way.
class FlyBullet0 : public RoleSpawn {
public:
    SelfType selfType = SelfType::Player;
    PetType petType = PetType::Brukka;  // on the pets' side, whose stats it has. A hero's bullet has none
    float moveSpeed = 10;               // units a second
    float acceleration = 0;             // what it gains a second
    float autoDestroyDelayTime = 3;     // seconds
    FIELDS(selfType, petType, moveSpeed, acceleration, autoDestroyDelayTime)

    void enable() override {
        // Acceleration changes the working speed in flight, so each use starts again from
        // moveSpeed.
        curMoveSpeed = moveSpeed;
        destroyTime = Time::game() + autoDestroyDelayTime;
        if (selfType != SelfType::Pet) return;
        const Pet_Data& stats = petRow(int(petType));
        attack = float(stats.atk);
        critRate = stats.critRate;
        critDamage = stats.critDamage;
    }

    void frame() override {
        vec3 forward = object().forward();
        float way = curMoveSpeed * Time::gameStep();
        int victims = selfType == SelfType::Enemy ? ConstData::PlayerLayer : ConstData::EnemyLayer;
        // The ray is as long as this frame's move, so a fast bullet can't jump over a victim: at
        // speed 10 and a step of 0.02 it reaches 0.2 units. It sees the victims' layer alone.
        RayHit hit = Physics::ray(object().position(), forward, way, 1u << victims);
        if (Ref<RoleBase> victim = hit ? hit.object().get<RoleBase>() : Ref<RoleBase>()) strike(*victim);
        // Anything hit ends the flight, even an object without a RoleBase, which takes no damage.
        if (hit || Time::game() >= destroyTime || !onScreen()) {
            Pool::SetRecycleOrDestroy(object());
            return;
        }
        object().setPosition(object().position() + forward * way);
        curMoveSpeed += acceleration * Time::gameStep();
    }

private:
    bool onScreen() const {
        return !CameraManager::Instance || CameraManager::Instance->CheckIsOutOfCamera(object());
    }

    void strike(RoleBase& victim) {
        if (!damagePoint) return;
        if (selfType == SelfType::Enemy) {
            if (spawnParent)
                victim.ReceiveAttack(Strike::of(*spawnParent, *damagePoint),
                                     Strike::drawSpecialAttack(specialAttack));
            Sound::effects().playBeside(damagePoint->hitAC);
            return;
        }
        const Object& facing = Player::Instance ? Player::Instance->object() : object();
        // With attack 100, AttackArgument 1.5 and Value 20 the damage is 170. A hero's bullet has
        // attack 0, which leaves Value alone. The push follows the hero's facing, not the
        // bullet's, if there is a hero.
        AttackParam hit =
            Strike::plain(attack * damagePoint->AttackArgument + damagePoint->Value, damagePoint->hurtType,
                          facing.forward() * damagePoint->force.z + vec3(0, damagePoint->force.y, 0));
        hit.isbounded = damagePoint->isBound;
        hit.attackbuff = Strike::drawDebuff(*damagePoint);
        // With critRate 0.25 a draw below 25 is critical, and critDamage 0.5 then turns 170 into
        // 255.
        if (critRate > 0 && critRate * 100 > float(Random::range(1, 100)))
            hit.damage += hit.damage * critDamage;
        victim.ReceiveAttack(std::move(hit));
    }

    float curMoveSpeed = 0;
    double destroyTime = 0;  // game time
    float attack = 0, critRate = 0, critDamage = 0;
};
COMPONENT(FlyBullet0, RoleSpawn)
