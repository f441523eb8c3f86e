/*
 * Loads the practice scene from a clean state and drives it a frame at a time, with key presses as
 * the input. All waiting goes through frames(), which also writes the diary, so the diary covers
 * the loading as well as what a test does later. The engine's state is global, hence the resets at
 * both ends and the need to have one of these at a time.
 */
#pragma once
#include <gmock/gmock.h>

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/content/Scenes.h"
#include "engine/core/Random.h"
#include "engine/Frame.h"
#include "engine/input/Keys.h"
#include "engine/services/Preferences.h"
#include "level/LevelManger.h"

// One who tries the practice scene with the keyboard, and everything that happened to his hero.
class Practising {
public:
    explicit Practising(unsigned seed) {
        Preferences::deleteAll();  // what an earlier one has learnt
        Scenes::reset();
        World::reset();
        Time::reset();
        // Seeded before the scene loads, so that chance during loading also follows the seed.
        Random::seed(seed);
        Scenes::load("Practice");
        comesTo([] { return bool(Player::Instance); });
    }
    ~Practising() {
        Keys::reset();
        Scenes::reset();
        World::reset();
    }

    std::vector<std::string> diary;  // a line a frame

    Player& hero() const { return *Player::Instance; }
    float z() const { return hero().object().position().z; }
    float y() const { return hero().object().position().y; }
    static float enemiesHp() {
        float sum = 0;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            sum += enemy->curHp;
        return sum;
    }

    void frames(int count) {
        for (int i = 0; i < count; ++i) {
            Frame::step();
            // A frame without a hero leaves no line, so line numbers equal frame numbers only
            // while he exists.
            if (!Player::Instance) continue;
            diary.push_back(fmt::format("{} {} {} {} {}", hero().animator->state().name, z(), y(),
                                        hero().curHp, enemiesHp()));
        }
    }
    void press(const char* key) {
        // The key is down for exactly one frame and is let go before the next one runs.
        Keys::press(key);
        frames(1);
        Keys::release(key);
    }
    // False when it doesn't come to that in time.
    template <class Test>
    bool comesTo(Test test, int mostSeconds = 5) {
        // Counts 60 frames to a second: the usual 5 seconds allow 300 frames. A test that holds at
        // once runs none.
        for (int i = 0; i < mostSeconds * 60 && !test(); ++i)
            frames(1);
        return test();
    }
    bool comesTo(PlayerStateType state, int mostSeconds = 5) {
        return comesTo([&] { return hero().stateType == state; }, mostSeconds);
    }
};
