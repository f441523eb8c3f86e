/*
 * Times logic frames of a ride in which the hero shoots all the time and enemies keep arriving.
 * The fight step refills his health, but not theirs, so fallen enemies make room for new ones.
 * Because their number changes, the "enemies" counter is an average over the timed frames.
 */
#include <benchmark/benchmark.h>

#include "enemies/Enemy.h"
#include "engine/input/Keys.h"
#include "EnterLevel.h"
#include "framework/ResourcePool.h"
#include "level/camera/CameraManager.h"
#include "level/road/Vehicle.h"

namespace {

// A hero who can't die rides through the desert and shoots, and the next enemy comes as soon as fewer than
// twelve are around him. A logic frame takes at most half a millisecond.
void ride(benchmark::State& state) {
    constexpr int desert = 10, enemies = 12, interval = 10;  // frames from one enemy to the next
    constexpr float endless = 1e9f, onRoad = 100;
    // Both points are relative to the view. A height of onRoad in from is no real height but a
    // mark: such a rider starts on the ground.
    struct Rider {
        const char* name;
        vec3 from, to;  // in the view
    };
    constexpr Rider riders[] = {{"FlyShootEnemy", {0, 1.3f, 0.6f}, {0, 0, 0.6f}},
                                {"EyeEnemy", {0, 0.15f, 1.1f}, {0, 0, 0.6f}},
                                {"TuJiEnemy", {0, onRoad, -1.2f}, {0, 0, 0.85f}},
                                {"AfterShootEnemy", {0, onRoad, -1.2f}, {0, 0, 0.8f}},
                                {"PaoTai", {0, onRoad, 1.2f}, {}}};
    Log::setLowest(Log::Level::Error);
    enterLevel(desert);
    waitFor([] { return Vehicle::Instance && Vehicle::Instance->isCanMove; });
    if (!Player::Instance || !Vehicle::Instance->isCanMove) return state.SkipWithError("no ride began");

    Keys::press("J");
    auto fight = [&, frame = 0]() mutable {
        Player& hero = *Player::Instance;
        hero.curHp = hero.HP = endless;
        if (++frame % interval == 0 && LevelManger::Instance->LevelEnemys.size() < enemies) {
            // The kinds take turns: frame 10 gives index 1, frame 40 index 4, and frame 50 starts
            // again at 0. If twelve are present at that moment, the turn is skipped and the next
            // chance comes ten frames later.
            const Rider& rider = riders[size_t(frame / interval) % std::size(riders)];
            EnemyClass entry;
            entry.Obj = Template(std::string("Prefab/Enemies/Ride/") + rider.name);
            entry.targetPoint = rider.to;
            vec3 place = CameraManager::Instance->GetTargetPos(hero.object(), rider.from);
            if (rider.from.y >= onRoad) place.y = 0;
            ResourcePool::Instance().Spawn(entry.Obj, place)->get<Enemy>()->SpawnInit(entry);
        }
        Frame::step();
    };
    constexpr int warmUp = 300;
    for (int i = 0; i < warmUp; ++i)
        fight();
    double met = 0;
    for (auto _ : state) {
        fight();
        met += double(LevelManger::Instance->LevelEnemys.size());
    }
    Keys::release("J");
    state.counters["enemies"] = met / double(state.iterations());
    // Had the game left its running state, the times would no longer be those of a ride, so the
    // result is marked as an error.
    if (GameManager::gamestate != GameState::GameRun) state.SkipWithError("the ride ended");
    endGame();
}
constexpr int untilFirstChasm = 1800;  // frames
BENCHMARK(ride)->Unit(benchmark::kMicrosecond)->Iterations(untilFirstChasm);

}  // namespace
