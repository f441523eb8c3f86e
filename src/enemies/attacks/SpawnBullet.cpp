#include "combat/RoleSpawn.h"
#include "engine/content/Template.h"
#include "framework/ResourcePool.h"

// Sends out shots in a pattern, one burst after another.
class SpawnBullet : public RoleSpawn {
public:
    struct Spawn {
        int WaveNum = 1;         // bursts,
        float WaveInterval = 0;  // with so many seconds after each,
        int SpawnNum = 1;        // and so many shots in each
        vec3 AddRotateV3{0};     // how they are turned from its facing, in degrees
        float AddPointForward = 0;
        vec3 addPositionV3{0};  // in the world
        vec3 LocalScaleV3{0};   // 0: as the template is
        FIELDS(WaveNum, WaveInterval, SpawnNum, AddRotateV3, AddPointForward, addPositionV3, LocalScaleV3)
    };
    Template SpawnObjs;
    std::vector<Spawn> _Spawns;
    float SpawnRadiusX = 0, SpawnRadiusY = 0, SpawnRadiusZ = 0;  // shots begin up to so far around it
    float IntervalTm = 0;                                        // seconds that it lasts at least
    FIELDS(SpawnObjs, _Spawns, SpawnRadiusX, SpawnRadiusY, SpawnRadiusZ, IntervalTm)

    void frame() override {
        if (Time::gameStep() == 0) return;  // a pause: bursts without an interval would go on
        curIntervalTm = std::max(curIntervalTm - Time::gameStep(), 0.f);
        CurWaveInterval -= Time::gameStep();
        if (CurWaveInterval > 0) return;
        if (CurSpawnI < _Spawns.size()) {
            const Spawn& entry = _Spawns[CurSpawnI];
            for (int i = 0; i < entry.SpawnNum; ++i)
                shoot(entry);
            CurWaveInterval = entry.WaveInterval;
            if (++CurSpawnWaveI < entry.WaveNum) return;
            CurSpawnWaveI = 0;
            ++CurSpawnI;
        } else if (curIntervalTm <= 0) {
            object().setActive(false);
        }
    }
    void disable() override { curIntervalTm = 0; }  // switched off early, it begins anew next time

protected:
    // Started again before its time is over, it goes on with its pattern.
    void SubInit() override {
        if (curIntervalTm > 0) return;
        CurWaveInterval = 0;
        CurSpawnI = 0;
        CurSpawnWaveI = 0;
        curIntervalTm = IntervalTm;
    }

private:
    void shoot(const Spawn& entry) const {
        auto around = [](float radius) { return radius > 0 ? Random::range(-radius, radius) : 0; };
        const vec3 place = object().position() + entry.addPositionV3 +
                           object().forward() * entry.AddPointForward +
                           vec3(around(SpawnRadiusX), around(SpawnRadiusY), around(SpawnRadiusZ));
        Ref<Object> shot = ResourcePool::Instance().Spawn(
            SpawnObjs, place, object().rotation() * fromAngles(entry.AddRotateV3));
        if (!shot) return;
        if (entry.LocalScaleV3 != vec3(0)) shot->setLocalScale(entry.LocalScaleV3);
        if (Ref<RoleSpawn> strike = shot->get<RoleSpawn>())
            strike->SetInit(spawnParent, target, damagePoint, specialAttack);
    }

    float CurWaveInterval = 0;  // seconds until the next burst
    size_t CurSpawnI = 0;       // the entry,
    int CurSpawnWaveI = 0;      // and its bursts so far
    float curIntervalTm = 0;    // seconds that it must still last
};
COMPONENT(SpawnBullet, RoleSpawn)
