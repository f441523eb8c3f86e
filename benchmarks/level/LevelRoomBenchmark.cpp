#include <benchmark/benchmark.h>

#include "enemies/Enemy.h"
#include "engine/input/Keys.h"
#include "EnterLevel.h"
#include "framework/ResourcePool.h"
#include "level/GameSceneManager.h"
#include "pets/Pet.h"

namespace {

constexpr float endless = 1e9f;

// Twelve enemies who can't die fight a hero and three pets who can't either: blows, shots, numbers, effects
// and the panel. A logic frame takes at most half a millisecond.
void level_room(benchmark::State& state) {
    constexpr int enemies = 12;
    constexpr int blow = 12;  // frames from press to press
    Log::setLowest(Log::Level::Error);
    enterLevel();
    if (!Player::Instance) return state.SkipWithError("no hero came");
    vec3 place{0, 0, 25};  // in the first room, which locks
    Player::Instance->object().setPosition(place);
    frames(2);
    for (int i = 0; i < enemies; ++i) {
        EnemyClass entry;
        entry.Obj = i % 2 ? "Prefab/Enemies/EnemyMelee" : "Prefab/Enemies/EnemyShooter";
        vec3 beside = place + vec3(0, 0, float(i) - enemies / 2.f);
        ResourcePool::Instance().Spawn(entry.Obj, beside)->get<Enemy>()->SpawnInit(entry);
    }
    DataManager::Instance->curPetArray = {0, 4, 6};
    auto fight = [&, frame = 0]() mutable {
        if (++frame % blow == 0) Keys::press("J");
        if (frame % blow == blow / 2) Keys::release("J");
        Player::Instance->curHp = Player::Instance->HP = endless;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            enemy->curHp = enemy->HP = endless;
        for (int place = 0; place < 3; ++place) {
            Ref<Pet> pet =
                GameSceneManager::Instance->getFollowPet(DataManager::Instance->curPetArray[size_t(place)]);
            if (!pet || !pet->object().active()) GameSceneManager::Instance->InstatiatePet(place);
            if (pet) pet->curHp = pet->HP = endless;
        }
        Frame::step();
    };
    constexpr int warmUp = 1200;
    for (int i = 0; i < warmUp; ++i)
        fight();
    for (auto _ : state)
        fight();
    state.counters["enemies"] = double(LevelManger::Instance->LevelEnemys.size());
    state.counters["pets"] = double(GameSceneManager::Instance->listGamePet.size());
    state.counters["combo"] = LevelManger::Instance->curPlayerMaxComboNum;
    endGame();
}
BENCHMARK(level_room)->Unit(benchmark::kMicrosecond);

}  // namespace
