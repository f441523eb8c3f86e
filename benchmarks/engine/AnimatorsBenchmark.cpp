/*
 * Times the animation step alone, for 60 animators that share one controller. Each pass sets the
 * parameters that choose the states, moves the clock on and then runs all animators together.
 * Every state carries a Counter, so the cost of calling behaviours is part of the result.
 */
#include <benchmark/benchmark.h>

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

using namespace engine;

namespace {

class Counter : public StateBehaviour {
public:
    void frame(Animator&, const AnimatorState& state) override { length += state.length; }
    float length = 0;
};
STATE_BEHAVIOUR(Counter, StateBehaviour)

constexpr const char* fighter = R"(<controller int="StateI, AttackI" float="Forward">
    <state name="Move" mix="Forward" clips="Stand 0, Run 1" when="StateI=0"><Counter/></state>
    <state name="Attack{0..9}" clip="Strike" length="0.5" when="StateI=1, AttackI={}"><Counter/></state>
    <state name="Other{0..19}" when="StateI={2..21}"><Counter/></state>
    <clip name="Stand" loop="true"><pose P0="3" P1="3" P2="3" P3="3"/><pose P0="-3"/></clip>
    <clip name="Run" length="0.5" loop="true">
        <pose P0="-30" P1="30" P2="-10" P3="10" P4="5" P5="5" P6="0 10 0" P7="-30" P8="30" P9="8" P10="8" P11="1"/>
        <pose P0="30" P1="-30" P2="10" P3="-10" P4="-5" P5="5" P6="0 -10 0" P7="30" P8="-30" P9="-8" P10="8" P11="1"/>
    </clip>
    <clip name="Strike" length="0.4">
        <pose P0="-160" P1="30" P2="-10" P3="10" P4="5" P5="5" P6="0 10 0" P7="-30" P8="30" P9="8" P10="8" P11="1"/>
        <pose P0="30" P1="-30" P2="10" P3="-10" P4="-5" P5="5" P6="0 -10 0" P7="30" P8="-30" P9="-8" P10="8" P11="1"/>
        <pose P0="0" P1="0" P2="1" P3="-1" P4="-5" P5="5" P6="0 -10 0" P7="30" P8="-30" P9="-8" P10="8" P11="1"/>
    </clip>
</controller>)";

// 60 fighters of twelve parts each: a third of them stands or runs, the others strike again and again.
void animators_sixty_fighters(benchmark::State& state) {
    auto controller = AnimatorController::read("Fighter", fighter);
    std::vector<Animator*> animators;
    for (int i = 0; i < 60; ++i) {
        Object& body = World::create("fighter");
        // Parts 0, 3, 6 and 9 hang from the body, and the two after each hang from it: P1 and P2
        // belong to P0. That makes four small limbs.
        for (int part = 0; part < 12; ++part)
            World::create("P" + std::to_string(part), part % 3 ? body.children().back() : &body);
        animators.push_back(&body.add<Animator>());
        animators.back()->setController(controller.get());
    }
    long frame = 0;
    for (auto _ : state) {
        ++frame;
        for (size_t i = 0; i < animators.size(); ++i) {
            animators[i]->set("Forward", 0.7);
            animators[i]->set("StateI", i % 3 == 0 ? 0 : 1);
            // Two animators get a new blow in each frame, so the changes are spread out. In frame
            // 65 these are animators 5 and 35, and 65 / 30 % 10 sets AttackI to 2.
            if (frame % 30 == long(i % 30)) animators[i]->set("AttackI", double(frame / 30 % 10));
        }
        Time::advance();
        Animators::run();
    }
    // The animators hold a bare pointer to the controller, so they must go before it leaves scope.
    World::reset();
}
BENCHMARK(animators_sixty_fighters)->Unit(benchmark::kMicrosecond);

}  // namespace
