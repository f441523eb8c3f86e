/*
 * Spawns one shot, passes its own attack data on to it and switches itself off, all within
 * SubInit.
 */
#include "combat/RoleSpawn.h"
#include "engine/content/Template.h"
#include "framework/ResourcePool.h"

// Sends a shot from its place toward its target, and is gone.
class TrackBullet : public RoleSpawn {
public:
    Template spawnObj;
    FIELDS(spawnObj)

protected:
    void SubInit() override {
        vec3 from = object().position(), way = target ? target->object().position() - from : vec3(0);
        // Height is left out, so the shot is aimed level. Without a target the way is zero,
        // leaving only its own rotation.
        quat aim = lookRotation({way.x, 0, way.z}, object().rotation());
        Ref<Object> shot = ResourcePool::Instance().Spawn(spawnObj, from, aim);
        if (Ref<RoleSpawn> strike = shot ? shot->get<RoleSpawn>() : nullptr)
            strike->SetInit(spawnParent, target, damagePoint, specialAttack);
        object().setActive(false);
    }
};
COMPONENT(TrackBullet, RoleSpawn)
