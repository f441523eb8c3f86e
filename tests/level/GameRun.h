/*
 * A fixture that starts the game from its first scene and steps it frame by frame until an awaited
 * state is reached. Boot comes first and leads to the main menu, from which enterLevel goes on
 * until the hero can move. Much of what it touches is global, so the destructor resets the world,
 * keys, preferences and clock for the next test.
 */
#pragma once
#include <gmock/gmock.h>

#include "../Hand.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/content/Scenes.h"
#include "engine/core/Random.h"
#include "engine/input/Keys.h"
#include "engine/services/Preferences.h"
#include "framework/Clock.h"
#include "framework/GameManager.h"
#include "framework/UIManager.h"
#include "framework/Version.h"
#include "level/LevelManger.h"

// The whole game from its start, on a day whose login reward is taken.
class GameRun : public testing::Test {
protected:
    ~GameRun() override {
        endGame();
        Clock::set({});
    }
    static void endGame() {
        Scenes::reset();
        World::reset();
        Keys::reset();
        Preferences::deleteAll();
        GameManager::gamestate = GameState::Logic;
        Version::hadPassMain = false;
    }

    // Plays on until it happens. The test fails when it takes too long.
    template <class Test>
    static void playUntil(const char* what, float seconds, Test test) {
        // The condition is tested before each step, so one that already holds costs no frame. At
        // 60 frames a second, a limit of 10 s allows 600 steps.
        for (int left = int(seconds / Time::frameLength); !test(); --left) {
            // This returns from playUntil alone; the caller goes on unless it checks for failures.
            if (left == 0) GTEST_FAIL() << what << " didn't happen within " << seconds << " s";
            Frame::step();
        }
    }
    static bool isOpen(EnumUIType panel) { return bool(UIManager::GetUIObject(panel)); }

    static void boot() {
        // The clock comes first, as the reward's day below is taken from it, and both must be set
        // before the scene loads.
        Clock::set(DateTime{2026, 5, 10, 12});
        Preferences::setInt("testA", 1);
        Preferences::setInt("saveGetLoginRewardDay", Clock::now().dayOfYear());
        Scenes::load("Launch");
        playUntil("the main menu with today's diamonds", 10, [] { return bool(World::find("getRewards")); });
        playOn(0.5f);
        Hand::click("getRewards");
    }
    static void playOn(float seconds) {
        for (int left = int(seconds / Time::frameLength); left > 0; --left)
            Frame::step();
    }
    // From the main menu into the next level, until its hero may act.
    static void enterLevel() {
        playOn(0.5f);
        Hand::click("btnStart");
        playUntil("the hero's entrance", 20, [] {
            // Instance is tested before its members are read, since the panel may open before
            // there is a hero.
            return isOpen(EnumUIType::GamePanel) && Player::Instance &&
                   Player::Instance->stateType == PlayerStateType::Move && Player::Instance->beMove;
        });
    }
};
