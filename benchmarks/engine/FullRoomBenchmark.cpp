/*
 * Measures a whole logic frame of a crowded room and the heap allocations made in it. build()
 * fills the world with a floor, 60 animated walkers, 200 trigger volumes, 500 turning objects and
 * a canvas of pictures and texts. After a long warm-up the timed loop only steps frames, while the
 * replaced operator new counts. The difference in that count, divided by the iterations, becomes
 * the "allocations" counter.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

#include "engine/animation/Animator.h"
#include "engine/content/Template.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/Frame.h"
#include "engine/physics/CharacterController.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

// Counts what the program takes from the heap, to show that a warm frame takes nothing.
static long allocations = 0;
#pragma GCC diagnostic ignored "-Wmismatched-new-delete"
// Replaces the global operator for the whole program. The library's default new[] and nothrow
// forms end up here and are counted too, but a direct call of malloc isn't.
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// The memory comes from malloc, so both forms of delete have to give it back with free.
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}

using namespace engine;

namespace {

// Walks to and fro on the floor.
class Walker : public Component {
public:
    float direction = 1;
    void frame() override {
        auto body = object().get<CharacterController>();
        // The small step down in each move keeps the walker pressed against the floor.
        body->move({0, -0.1f, 0.05f * direction});
        // The floor reaches 50 units to either side, so walkers turn well before its edge.
        if (std::abs(body->object().position().z) > 30) direction = -direction;
        struck = 0;
    }
    // Adds up contacts until the next frame() sets the count back to 0.
    void contactStay(const Contact&) override { ++struck; }
    int struck = 0;
};

// Any small component with a frame of its own.
class Turner : public Component {
public:
    void frame() override { object().setLocalRotation(fromAngles({0, float(Time::frame() % 360), 0})); }
};

// Keeps each fighter changing states without any input. Once state.time reaches 1, Move sets
// StateI to 1, which selects Attack, and Attack sets it back to 0.
class Decision : public StateBehaviour {
public:
    void frame(Animator& animator, const AnimatorState& state) override {
        if (state.time >= 1) animator.set("StateI", state.is("Move") ? 1 : 0);
    }
};
STATE_BEHAVIOUR(Decision, StateBehaviour)

constexpr const char* fighter = R"(<controller int="StateI">
    <state name="Move" clip="Run" when="StateI=0"><Decision/></state>
    <state name="Attack" clip="Strike" when="StateI=1"><Decision/></state>
    <clip name="Run" length="0.5" loop="true">
        <pose P0="-30" P1="30" P2="-10" P3="10" P4="5" P5="5" P6="0 10 0" P7="-30" P8="30" P9="8" P10="8" P11="1"/>
        <pose P0="30" P1="-30" P2="10" P3="-10" P4="-5" P5="5" P6="0 -10 0" P7="30" P8="-30" P9="-8" P10="8" P11="1"/>
    </clip>
    <clip name="Strike" length="0.4">
        <pose P0="-160" P1="30" P2="-10" P3="10" P4="5" P5="5" P6="0 10 0" P7="-30" P8="30" P9="8" P10="8" P11="1"/>
        <pose P0="30" P1="-30" P2="10" P3="-10" P4="-5" P5="5" P6="0 -10 0" P7="30" P8="-30" P9="-8" P10="8" P11="1"/>
    </clip>
</controller>)";

void build(const AnimatorController& controller) {
    // Here and below, objects with colliders are made inactive and switched on last, so that they
    // become active with their place, size and components already set.
    Object& floor = World::createInactive("floor");
    floor.setPosition({0, -0.5f, 0});
    // One unit high around y = -0.5, so the top lies at y = 0, where the fighters start.
    floor.add<BoxCollider>().size = {10, 1, 100};
    floor.setActive(true);

    for (int i = 0; i < 60; ++i) {
        Object& root = World::createInactive("fighter");
        root.setPosition({0, 0, float(i) - 30});
        root.setLayer(Layers::number("Enemy"));
        root.add<CharacterController>();
        // Neighbours start one unit apart and walk in opposite directions, so they keep running
        // into each other.
        root.add<Walker>().direction = i % 2 ? 1 : -1;
        Object& body = World::create("body", root);
        for (int part = 0; part < 12; ++part)
            World::create("P" + std::to_string(part), part % 3 ? body.children().back() : &body);
        body.add<Animator>().setController(&controller);
        root.setActive(true);
    }
    for (int i = 0; i < 200; ++i) {
        Object& volume = World::createInactive("volume");
        // The volumes are 0.5 deep but only 0.3 apart, so neighbours overlap by 0.2. They run from
        // z = -30 to 29.7 and cover the walkers' whole way.
        volume.setPosition({0, 1, float(i) * 0.3f - 30});
        auto& box = volume.add<BoxCollider>();
        box.isTrigger = true;
        box.size = {1, 1, 0.5f};
        volume.setActive(true);
    }
    for (int i = 0; i < 500; ++i)
        World::create("turner").add<Turner>();

    Ref<Object> canvas = Template::define("benchmark/room interface", R"xml(
        <object name="canvas"><Canvas/>
            <object name="picture{0..99}" at="{-400..400} 0" size="40 40"><Image/></object>
            <object name="text{0..99}" at="{-400..400} 50" size="80 20"><Label text="{} HP"/></object>
        </object>)xml")
                             .create();
}

// A room as full as the game ever has one, without drawing: one logic frame takes at most 1 ms, and nothing
// from the heap.
void full_room(benchmark::State& state) {
    Log::setLowest(Log::Level::Error);
    World::reset();
    auto controller = AnimatorController::read("Fighter", fighter);
    build(*controller);
    constexpr int warmUp = 3000;
    for (int i = 0; i < warmUp; ++i)
        Frame::step();
    // Taken after the warm-up, so that storage which grows once and is then reused doesn't count.
    long before = allocations;
    for (auto _ : state)
        Frame::step();
    state.counters["allocations"] =
        benchmark::Counter(double(allocations - before), benchmark::Counter::kAvgIterations);
    // The animators were given the address of the controller, which is freed when this function
    // returns.
    World::reset();
}
BENCHMARK(full_room)->Unit(benchmark::kMicrosecond);

}  // namespace
