#include <benchmark/benchmark.h>

#include <ctime>

#include "battle_ui/GamePanel.h"
#include "engine/draw/Render.h"
#include "engine/draw/Screen.h"
#include "EnterLevel.h"

namespace {

// Of the program's own work: what else the machine does doesn't count.
double now() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}
double milliseconds(auto work) {
    double before = now();
    work();
    return now() - before;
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
    endGame();
}
BENCHMARK_CAPTURE(opening, pause, [] { UIManager::panelGame->PauseGame(); })->Iterations(1);
BENCHMARK_CAPTURE(opening, death, [] { UIManager::panelGame->ChargingBeforeDead(); })->Iterations(1);
BENCHMARK_CAPTURE(opening, defeat, [] { UIManager::OpenUI(EnumUIType::PanelFailure_New); })->Iterations(1);
BENCHMARK_CAPTURE(opening, victory, [] { LevelManger::Instance->OpenResult(); })->Iterations(1);

}  // namespace
