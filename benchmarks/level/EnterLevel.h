/*
 * Brings the game into a level and out of it again for the benchmarks, by stepping real frames
 * until the needed singletons exist. enterLevel() begins with endGame(), so a run doesn't depend
 * on what the one before left behind.
 */
#pragma once
#include "combat/Player.h"
#include "data/DataManager.h"
#include "data/LGameEventDispatcher.h"
#include "engine/content/Scenes.h"
#include "engine/Frame.h"
#include "framework/start/GameManager.h"
#include "framework/start/Version.h"
#include "framework/TimeScale.h"
#include "framework/UIManager.h"
#include "level/LevelManger.h"

inline void frames(int count) {
    for (int i = 0; i < count; ++i)
        Frame::step();
}
// Gives up silently after 2000 frames, so callers have to check for themselves that the thing
// came.
template <class Test>
void waitFor(Test happened) {
    constexpr int patience = 2000;  // frames
    for (int i = 0; i < patience && !happened(); ++i)
        Frame::step();
}

inline void endGame() {
    Scenes::reset();
    World::reset();
    LGameEventDispatcher::clear();
    // Pauses can be stacked, so one call may not be enough to lift them.
    while (TimeScale::GetCurIsPause())
        TimeScale::SetPause(false);
    GameManager::gamestate = GameState::Logic;
    Version::hadPassMain = false;
}
// The game starts, and its hero enters a level, the fifth one if none is named.
inline void enterLevel(int level = 4) {
    endGame();
    Scenes::load("Launch");
    waitFor([] { return DataManager::Instance; });
    frames(60);
    UIManager::CloseUIAll();
    Scenes::load("Data");
    waitFor([] { return LevelManger::Instance; });
    DataManager::Instance->selectChapterI = level;
    LevelManger::Instance->loadGameLevel(level);
    waitFor([] { return Player::Instance && UIManager::panelGame; });
    frames(120);
}
