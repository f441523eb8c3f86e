#include <benchmark/benchmark.h>

#include "data/DataManager.h"
#include "engine/content/Template.h"
#include "framework/start/InitSet.h"
#include "sdk/LPomvara.h"

namespace {

// All tables and texts, the item catalogue and the save.
void start() {
    World::reset();
    World::create("LPomvara").add<LPomvara>();
    World::create("InitSet").add<InitSet>();
    Template("Managers/DayMissionManager").create();
    Template("Managers/DataManager").create();
}

// What the program reads before the first menu. The player waits for it: at most 50 ms.
void load_data(benchmark::State& state) {
    Log::setLowest(Log::Level::Error);
    for (auto _ : state)
        start();
}
BENCHMARK(load_data)->Unit(benchmark::kMillisecond);

// The whole save after one change, with what the frame's end then takes on the game's thread: at most 0.2 ms.
void write_save(benchmark::State& state) {
    Log::setLowest(Log::Level::Error);
    auto folder = std::filesystem::temp_directory_path() / "save-benchmark";
    Preferences::open(folder / "save.db");
    start();
    DataManager& data = *DataManager::Instance;
    for (auto _ : state) {
        ++data.saveRoleExp;
        data.SetSaveData();
        Preferences::endFrame();
    }
    Preferences::open({});
    std::filesystem::remove_all(folder);
}
BENCHMARK(write_save)->Unit(benchmark::kMicrosecond);

}  // namespace
