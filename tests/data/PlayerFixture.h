#pragma once
#include <gmock/gmock.h>

#include "data/DataManager.h"
#include "data/DayMissionManager.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "framework/EnargyManager.h"
#include "framework/start/InitSet.h"
#include "sdk/LPomvara.h"

// A player who starts the game for the first time, at noon of May 10th, with the game's own content.
class PlayerFixture : public testing::Test {
protected:
    PlayerFixture() {
        Clock::set(DateTime{2026, 5, 10, 12});
        start();
    }
    ~PlayerFixture() override {
        LGameEventDispatcher::clear();
        Clock::set({});
    }

    // The game starts, and reads what is saved.
    void start() {
        World::reset();
        World::create("LPomvara").add<LPomvara>();
        World::create("InitSet").add<InitSet>();
        World::create("EnargyManager").add<EnargyManager>();
        PlayerScoreManager::instance = World::create("PlayerScoreManager").add<PlayerScoreManager>();
        Template("Managers/DayMissionManager").create();
        data = Template("Managers/DataManager").create<DataManager>();
        World::runFirstFrames();
    }

    static int count(int itemId) { return Payment::GetItem(itemId).Count; }
    SavePlayer& hero(int i) { return data->_savePlayers[i]; }
    PetProperty& pet(int i) { return data->_savePets[i]; }

    Ref<DataManager> data;
};
