#include "engine/services/Preferences.h"

#include <benchmark/benchmark.h>

namespace {

// What the game does after every change: it writes its whole save, of which one value is new.
void preferences_whole_save(benchmark::State& state) {
    auto file = std::filesystem::temp_directory_path() / "preferences-benchmark" / "save.db";
    engine::Preferences::open(file);
    std::vector<std::string> keys;
    for (int i = 0; i < 700; ++i)
        keys.push_back("Player" + std::to_string(i) + "weaponLevel");
    int change = 0;
    for (auto _ : state) {
        ++change;
        for (const std::string& key : keys)
            engine::Preferences::setInt(key, &key == &keys.back() ? change : 1);
        engine::Preferences::flush();
        engine::Preferences::endFrame();
    }
    engine::Preferences::open({});
    std::filesystem::remove_all(file.parent_path());
}
BENCHMARK(preferences_whole_save)->Unit(benchmark::kMicrosecond);

}  // namespace
