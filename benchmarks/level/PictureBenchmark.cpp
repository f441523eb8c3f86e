/*
 * Measures frames that are also drawn, into an offscreen screen: the main menu, the practice room
 * at rest and in motion, and a boss fight. Each benchmark opens the screen first, brings the game
 * to its scene and passes its own frame function to draw(). That one warms up, runs the timed loop
 * and ends the game, so nothing of the scene may be used after it.
 */
#include <benchmark/benchmark.h>

#include "enemies/Enemy.h"
#include "engine/draw/Screen.h"
#include "engine/input/Keys.h"
#include "EnterLevel.h"
#include "framework/ResourcePool.h"
#include "level/GameSceneManager.h"
#include "menus/front/PaneOnline.h"

namespace {

// A frame with its picture, drawn in software. The processor time of all threads counts: 16.7 ms are one
// whole core at 60 pictures a second.
void draw(benchmark::State& state, auto frame) {
    constexpr int warmUp = 60;
    for (int i = 0; i < warmUp; ++i)
        frame();
    for (auto _ : state)
        frame();
    endGame();
}
void openScreen(int width, int height) {
    Log::setLowest(Log::Level::Error);
    Screen::open({.title = "", .size = {width, height}, .offscreen = true});
}
void step() {
    Frame::step(Frame::Picture::Draw);
}

void main_menu(benchmark::State& state) {
    openScreen(1280, 720);
    endGame();
    Scenes::load("Launch");
    waitFor([] { return DataManager::Instance; });
    frames(60);
    UIManager::CloseUIAll();
    UIManager::OpenUI(EnumUIType::PanelMain);
    frames(300);
    // If this pane has come up over the menu by now, it is sent back, and the next 60 frames let
    // the menu settle before the measurement.
    if (Ref<PaneOnline> gift = World::find<PaneOnline>()) gift->Back();
    frames(60);
    draw(state, step);
}
BENCHMARK(main_menu)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(300);

void enterPracticeRoom() {
    openScreen(1920, 1080);
    endGame();
    Scenes::load("Practice");
    waitFor([] { return Player::Instance; });
    frames(120);
}
void practice_room(benchmark::State& state) {
    enterPracticeRoom();
    draw(state, step);
}
BENCHMARK(practice_room)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(300);

// The hero runs to and fro, and the whole picture moves with him.
void practice_room_running(benchmark::State& state) {
    constexpr int way = 60;  // frames to each side
    enterPracticeRoom();
    draw(state, [frame = 0]() mutable {
        // D is held in frames 0 to 59, A in 60 to 119, then D again. The old key is released
        // before the new one is pressed, so the two are never down together.
        if (frame % way == 0) {
            const bool forward = frame / way % 2 == 0;
            Keys::release(forward ? "A" : "D");
            Keys::press(forward ? "D" : "A");
        }
        ++frame;
        step();
    });
    // The last key is still down when draw() returns: 60 warm-up and 300 timed frames end in a
    // stretch with A held. Without this the next benchmark would start with it.
    Keys::releaseAll();
}
BENCHMARK(practice_room_running)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(300);

// A boss, four helpers and three pets around a hero who strikes.
void boss_fight(benchmark::State& state) {
    constexpr float endless = 1e9f;
    constexpr int helpers = 4, pets = 3, blow = 12;  // frames from press to press
    openScreen(1920, 1080);
    // Levels count from 0, so this is the twenty-eighth.
    enterLevel(27);
    if (!Player::Instance) return state.SkipWithError("no hero came");
    vec3 place{0, 0, 25};
    Player::Instance->object().setPosition(place);
    frames(2);
    for (int i = 0; i <= helpers; ++i) {
        EnemyClass entry;
        // The boss comes first, 2 units beyond the hero, and the four helpers follow at steps of
        // one unit.
        entry.Obj = i == 0 ? "Prefab/Bosses/HolvarenBoss" : "Prefab/Enemies/EnemyMelee";
        entry.parttenCount = 2;
        vec3 beside = place + vec3(0, 0, float(i) + 2);
        ResourcePool::Instance().Spawn(entry.Obj, beside)->get<Enemy>()->SpawnInit(entry);
    }
    for (int pet = 0; pet < pets; ++pet)
        GameSceneManager::Instance->InstatiatePet(pet);
    draw(state, [frame = 0]() mutable {
        if (++frame % blow == 0) Keys::press("J");
        if (frame % blow == blow / 2) Keys::release("J");
        // Refilled before every frame, so that nobody dies and each picture shows the full fight.
        Player::Instance->curHp = Player::Instance->HP = endless;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            enemy->curHp = enemy->HP = endless;
        step();
    });
}
BENCHMARK(boss_fight)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(300);

}  // namespace
