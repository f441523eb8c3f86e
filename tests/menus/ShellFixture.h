#pragma once
#include <gmock/gmock.h>

#include "../Hand.h"
#include "data/DataManager.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "engine/content/Scenes.h"
#include "engine/services/Device.h"
#include "engine/ui/Label.h"
#include "framework/UIManager.h"
#include "framework/Version.h"

// The whole game from its first scene, for a new player who speaks English, at noon of May 10th.
class ShellFixture : public testing::Test {
protected:
    ShellFixture() {
        Clock::set(DateTime{2026, 5, 10, 12});
        Device::setLanguage(Device::Language::English);
    }
    ~ShellFixture() override {
        Scenes::reset();
        World::reset();
        LGameEventDispatcher::clear();
        Device::setLanguage({});
        Clock::set({});
    }

    // The program begins, with what is saved.
    static void startProgram() {
        Scenes::reset();
        World::reset();
        Version::hadPassMain = false;
        Scenes::load("Launch");
        waitFor(EnumUIType::PanelLoading);
    }
    // Straight to the main menu: today's login reward and notice are done with.
    static void startInMainMenu() {
        Preferences::setInt("testA", 1);
        Preferences::setInt("saveGetLoginRewardDay", Clock::now().dayOfYear());
        startProgram();
        waitFor(EnumUIType::PanelMain);
        run(1);
        Hand::click("getRewards");
        run(0.2f);
    }

    static void run(float seconds) {
        for (int frame = 0; frame < int(seconds / Time::frameLength); ++frame)
            Frame::step();
    }
    static void waitFor(EnumUIType panel) {
        constexpr int mostFrames = 600;
        for (int frame = 0; frame < mostFrames && !isOpen(panel); ++frame)
            Frame::step();
        ASSERT_TRUE(isOpen(panel)) << enumName(panel);
    }
    static bool isOpen(EnumUIType panel) { return bool(UIManager::GetUIObject(panel)); }
    // As a player presses: not two buttons at once.
    static void click(std::string_view button) {
        run(0.15f);
        Hand::click(button);
    }

    static int count(int itemId) { return Payment::GetItem(itemId).Count; }
    static std::string textOf(std::string_view object) {
        Ref<Object> found = World::find(object);
        return found ? found->getBelow<Label>()->text : "";
    }
};
