/*
 * Times logic frames of a boss fight, once for each boss captured at the end. The fight takes
 * place in a level entered through enterLevel(), and a warm-up of 1200 frames precedes the timed
 * ones. Health is refilled before every frame, so the number of fighters doesn't fall as the run
 * goes on.
 */
#include <benchmark/benchmark.h>

#include "enemies/Enemy.h"
#include "engine/input/Keys.h"
#include "EnterLevel.h"
#include "framework/ResourcePool.h"

namespace {

// A boss and four helpers who can't die fight a hero who can't either. A logic frame takes at most half a
// millisecond.
void boss_room(benchmark::State& state, const char* boss) {
    constexpr float endless = 1e9f;
    constexpr int helpers = 4, blow = 12;  // frames from press to press
    Log::setLowest(Log::Level::Error);
    enterLevel();
    // enterLevel() stops waiting after a limited number of frames, so the hero may be missing.
    if (!Player::Instance) return state.SkipWithError("no hero came");
    vec3 place{0, 0, 25};  // in the first room, which locks
    Player::Instance->object().setPosition(place);
    frames(2);
    for (int i = 0; i <= helpers; ++i) {
        EnemyClass entry;
        // Number 0 is the boss, 1 and 3 are melee helpers, 2 and 4 shooters.
        entry.Obj = i == 0 ? boss : i % 2 ? "Prefab/Enemies/EnemyMelee" : "Prefab/Enemies/EnemyShooter";
        entry.parttenCount = 2;
        vec3 beside = place + vec3(0, 0, float(i) + 2);
        ResourcePool::Instance().Spawn(entry.Obj, beside)->get<Enemy>()->SpawnInit(entry);
    }
    auto fight = [&, frame = 0]() mutable {
        // J goes down in frames 12, 24, 36 and up halfway between, in 18, 30, 42, so each press is
        // a new one.
        if (++frame % blow == 0) Keys::press("J");
        if (frame % blow == blow / 2) Keys::release("J");
        Player::Instance->curHp = Player::Instance->HP = endless;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            enemy->curHp = enemy->HP = endless;
        Frame::step();
    };
    constexpr int warmUp = 1200;
    for (int i = 0; i < warmUp; ++i)
        fight();
    for (auto _ : state)
        fight();
    state.counters["enemies"] = double(LevelManger::Instance->LevelEnemys.size());
    state.counters["combo"] = LevelManger::Instance->curPlayerMaxComboNum;
    endGame();
}
BENCHMARK_CAPTURE(boss_room, HolvarenBoss, "Prefab/Bosses/HolvarenBoss")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(boss_room, Durmoth, "Prefab/Bosses/Durmoth")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(boss_room, Nethrax, "Prefab/Bosses/Nethrax")->Unit(benchmark::kMicrosecond);

}  // namespace
