#pragma once
#include <gmock/gmock.h>
#include <SDL_mixer.h>

#include <set>

#include "data/DataManager.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "engine/content/Resources.h"
#include "engine/content/Scenes.h"
#include "engine/core/Layers.h"
#include "engine/input/Keys.h"
#include "engine/services/Preferences.h"
#include "engine/services/SoundDevice.h"
#include "engine/ui/Label.h"
#include "framework/Clock.h"
#include "framework/start/GameManager.h"
#include "framework/start/Version.h"
#include "framework/UIManager.h"
#include "Hand.h"
#include "Pictures.h"

// The whole game from its first scene, for a new player, at noon of May 10th. `./test --pictures` saves what
// the player sees wherever a run calls picture("name").
class GameRun : public testing::Test {
protected:
    GameRun() { Clock::set(DateTime{2026, 5, 10, 12}); }
    ~GameRun() override {
        endProgram();
        Clock::set({});
    }

    // The program begins with this scene, and with what is saved.
    static void startWith(std::string_view scene) {
        endProgram();
        Layers::load(Resources::text("Layers").value(),
                     "Layers.xml");  // other tests have layers of their own
        Scenes::load(scene);
    }
    static void startProgram() {
        startWith("Launch");
        waitFor(EnumUIType::PanelLoading);
    }
    // Straight to the main menu: today's login reward and notice are done with, and no gift is offered any
    // more.
    static void startInMainMenu() {
        Preferences::setInt("testA", 1);
        Preferences::setInt("saveGetLoginRewardDay", Clock::now().dayOfYear());
        Preferences::setInt("HaoPingTime", 0);  // nobody asks how the player likes the game
        startProgram();
        waitFor(EnumUIType::PanelMain);
        run(1);
        Hand::click("getRewards");
        DataManager::Instance->isHaveBuyFirstGift = true;
        run(0.2f);
    }
    // From the main menu to the hub of the heroes.
    static void enterHub() {
        click("btnStart");
        waitFor(EnumUIType::PanelSelectZandor);
        run(0.6f);
    }
    static void endProgram() {
        Scenes::reset();
        World::reset();
        Keys::reset();
        Fingers::reset();
        LGameEventDispatcher::clear();
        GameManager::gamestate = GameState::Logic;
        Version::hadPassMain = false;
    }

    static void run(float seconds) {
        for (int left = int(seconds / Time::frameLength); left > 0; --left)
            Frame::step();
    }
    // Plays on until it happens. The test fails when it takes too long.
    template <class Test>
    static void playUntil(std::string_view what, float seconds, Test test) {
        for (int left = int(seconds / Time::frameLength); !test(); --left) {
            if (left == 0) GTEST_FAIL() << what << " didn't happen within " << seconds << " s";
            Frame::step();
        }
    }
    static void waitFor(EnumUIType panel) {
        playUntil(enumName(panel), 10, [=] { return isOpen(panel); });
    }
    static bool isOpen(EnumUIType panel) { return UIManager::isOpen(panel); }
    // As a player presses: not two buttons at once.
    static void click(std::string_view button) {
        run(0.15f);
        Press heard(button);
        Hand::click(button);
    }

    static void pressKey(std::string_view key) {
        Keys::press(key);
        Frame::step();
        Keys::release(key);
        Frame::step();
    }
    static void pressBack() {
        Press heard("Escape");
        pressKey("Escape");
    }

    // Nothing sounds twice while a control of the menus is pressed.
    class Press {
    public:
        explicit Press(std::string_view control) : control(control) { Mix_HaltChannel(-1); }
        ~Press() {
            if (isOpen(EnumUIType::GamePanel)) return;
            std::set<Mix_Chunk*> sounds;
            for (int voice = 0; voice < SoundDevice::voices; ++voice)
                if (Mix_Playing(voice) && !sounds.insert(Mix_GetChunk(voice)).second)
                    ADD_FAILURE() << control << " sounds twice";
        }

    private:
        std::string control;
    };

    static int count(int itemId) { return Payment::GetItem(itemId).Count; }
    static void have(int itemId, int wanted) {
        Payment::UseItem(itemId, count(itemId), itemId);
        Payment::AddItem(itemId, wanted);
    }
    // What the player got is shown to him.
    static void closeNews() {
        run(0.15f);
        UIManager::CloseUI(EnumUIType::PanelGetNew);
        run(0.15f);
    }
    static std::string textOf(std::string_view object) {
        Ref<Object> found = World::find(object);
        return found ? found->getBelow<Label>()->text : "";
    }
};
