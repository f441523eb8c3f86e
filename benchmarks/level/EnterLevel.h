#pragma once
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/content/Scenes.h"
#include "engine/Frame.h"
#include "level/LevelManger.h"

inline void frames(int count) {
    for (int i = 0; i < count; ++i)
        Frame::step();
}
template <class T>
void waitFor(const Ref<T>& one) {
    constexpr int patience = 2000;  // frames
    for (int i = 0; i < patience && !one; ++i)
        Frame::step();
}

// The game starts, and its hero enters the fifth level.
inline void enterLevel() {
    constexpr int level = 4;
    Scenes::load("Launch");
    waitFor(DataManager::Instance);
    frames(60);
    Scenes::load("Data");
    waitFor(LevelManger::Instance);
    DataManager::Instance->selectChapterI = level;
    LevelManger::Instance->loadGameLevel(level);
    waitFor(Player::Instance);
    frames(120);
}
