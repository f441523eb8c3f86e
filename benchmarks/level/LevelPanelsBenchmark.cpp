#include <benchmark/benchmark.h>

#include <chrono>

#include "battle_ui/GamePanel.h"
#include "engine/draw/Render.h"
#include "engine/draw/Screen.h"
#include "EnterLevel.h"

namespace {

double milliseconds(auto work) {
    auto before = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - before).count();
}
void frame() {
    Frame::step();
    Render::picture();
}

// How long a frame takes in which a panel opens over a fight for the first time, and the slowest of the next
// ones. No frame may take more than 50 ms above a usual one. Each panel opens once a run of the program.
void opening(benchmark::State& state, void (*open)()) {
    Log::setLowest(Log::Level::Error);
    Screen::open({.title = "", .size = {1280, 720}, .offscreen = true});
    World::reset();
    enterLevel();
    if (!UIManager::panelGame) return state.SkipWithError("no level began");
    constexpr int usualFrames = 30, openingFrames = 120;
    double usual = 0, slowest = 0;
    for (int i = 0; i < usualFrames; ++i)
        usual += milliseconds(frame) / usualFrames;
    for (auto _ : state) {
        slowest = milliseconds([&] {
            open();
            frame();
        });
        for (int i = 0; i < openingFrames; ++i)
            slowest = std::max(slowest, milliseconds(frame));
    }
    state.counters["usual"] = usual;
    state.counters["slowest"] = slowest;
    Scenes::reset();
    World::reset();
}
BENCHMARK_CAPTURE(opening, pause, [] { UIManager::panelGame->PauseGame(); })->Iterations(1);
BENCHMARK_CAPTURE(opening, death, [] { UIManager::panelGame->ChargingBeforeDead(); })->Iterations(1);
BENCHMARK_CAPTURE(opening, defeat, [] { UIManager::OpenUI(EnumUIType::PanelFailure_New); })->Iterations(1);
BENCHMARK_CAPTURE(opening, victory, [] { LevelManger::Instance->OpenResult(); })->Iterations(1);

}  // namespace
