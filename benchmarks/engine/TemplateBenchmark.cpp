/*
 * Times how long a Template takes to create its objects. Both benchmarks define a template and
 * hand it to create(), which prepares it before the loop, so that this one-time work stays out of
 * the result.
 */
#include "engine/content/Template.h"

#include <benchmark/benchmark.h>

#include "engine/core/World.h"

namespace {

using namespace engine;

void create(benchmark::State& state, const Template& which) {
    which.prepare();
    for (auto _ : state) {
        Ref<Object> made = which.create();
        // Each copy is destroyed and buried off the clock, so that copies don't pile up from one
        // pass to the next.
        state.PauseTiming();
        made->destroy();
        World::bury();
        state.ResumeTiming();
    }
    World::reset();
}

// A window with a list: about a hundred objects.
void create_panel(benchmark::State& state) {
    create(state, Template::define("benchmark/panel", R"xml(
        <object base="UI/Parts/Window" title="SHOP">
            <object name="cell{0..18}" use="UI/Parts/Cell" text="{}" icon="Parts/tick" at="{-300..300} 0"/>
        </object>)xml"));
}
BENCHMARK(create_panel)->Unit(benchmark::kMicrosecond);

void create_fighter(benchmark::State& state) {
    create(state, Template::define("benchmark/fighter", R"xml(
        <object base="Figures/Hero"><Animator controller="Figure"/></object>)xml"));
}
BENCHMARK(create_fighter)->Unit(benchmark::kMicrosecond);

}  // namespace
