#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "config/ConstData.h"
#include "enemies/bosses/Ombrekk.h"
#include "enemies/bosses/Tentacle.h"
#include "enemies/EnemyClass.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/ResourcePool.h"
#include "level/LevelManger.h"
#include "level/road/TentacleSpawnPos.h"

// How the swallowing boss calls its tentacles.

static Ref<Tentacle> riseAt(const Template& tentacle, const vec3& place) {
    constexpr float above = 2, deep = 10;
    vec3 from = place + vec3(0, above, 0);
    RayHit ground = Physics::ray(from, {0, -1, 0}, deep, ConstData::GroundLayerMask);
    Ref<Object> risen = ResourcePool::Instance().Spawn(tentacle, ground ? ground.point : from);
    return risen ? risen->get<Tentacle>() : Ref<Tentacle>();
}

// In a step of its attack: lets one rise at a place of the level, for a blow.
class CallTentacle : public Component {
public:
    Template tentacleObj;
    int spawnPosIndex = 0;  // of a TentacleSpawnPos
    FIELDS(tentacleObj, spawnPosIndex)

    void enable() override {
        Ref<TentacleSpawnPos> place = LevelManger::Instance->tentacleSpawnPos.at(size_t(spawnPosIndex));
        if (!place) {
            Log::error("{}: the level has no TentacleSpawnPos {}", object().path(), spawnPosIndex);
        } else if (Ref<Tentacle> tentacle = riseAt(tentacleObj, place->object().position())) {
            tentacle->AttackCall();
            tentacle->SpawnInit({});
        }
        object().setActive(false);  // the next call switches it on again
    }
};
COMPONENT(CallTentacle, Component)

// The volume of its catch. A hero who touches it is seized by a tentacle that rises below him; a pet takes
// his place, and nobody is.
class TentacleCatch : public RoleSpawn {
public:
    Template tentacleObj;
    vec3 spawnPos{0};  // from the hero's middle
    FIELDS(tentacleObj, spawnPos)

    void contactEnter(const Contact& contact) override {
        int layer = contact.object().layer();
        if (isColliderOnce || (layer != ConstData::PlayerLayer && layer != ConstData::PetLayer)) return;
        isColliderOnce = true;
        if (layer != ConstData::PlayerLayer || !playerTem || !playerTem->OmbrekkSetPlayerStopMoving()) return;
        isDodgeSuccess = false;
        const Player& hero = *Player::Instance;
        vec3 place = hero.object().position() + hero.characterControllerCenter + spawnPos;
        if (Ref<Tentacle> tentacle = riseAt(tentacleObj, place)) {
            tentacle->CatchCall(spawnParent->object().get<Ombrekk>());
            tentacle->SpawnInit({});
        }
    }

    void disable() override {
        if (isDodgeSuccess && !isColliderOnce && playerTem && spawnParent)
            playerTem->SetDodgeSuccess(true, dynamic_cast<Enemy&>(*spawnParent));
        isDodgeSuccess = false;
    }

protected:
    void SubInit() override {
        isDodgeSuccess = true;
        isColliderOnce = false;
        playerTem = target ? target->object().get<Player>() : Ref<Player>();
        if (playerTem) playerTem->SetDodge(false, dynamic_cast<Enemy&>(*spawnParent), 0);
    }

private:
    Ref<Player> playerTem;        // whom it is for, or none
    bool isColliderOnce = false;  // it was touched
    bool isDodgeSuccess = false;  // and nobody was caught
};
COMPONENT(TentacleCatch, RoleSpawn)
