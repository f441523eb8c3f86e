/*
 * Builds the interface and the sounds that panel tests need, and gives them helpers to let time
 * pass and to press the back key. Nothing moves between the calls: a test sees a change only after
 * stepping the frames that bring it about.
 */
#pragma once
#include "../data/PlayerFixture.h"
#include "../Hand.h"
#include "engine/input/Keys.h"
#include "framework/PanelShowTips.h"
#include "framework/SoundManager.h"
#include "framework/UIManager.h"
#include "framework/UIStart.h"

// A player in the menus: the interface stands, and no panel is open.
class PanelFixture : public PlayerFixture {
protected:
    PanelFixture() {
        Template("UI/Root").create();
        Template("Managers/SoundManager").create();
        // UIStart::instance is there only once the root has been created, so these lines must
        // follow it.
        data->panelShowTips = UIStart::instance->panelShowTips;
        data->circlePanel = UIStart::instance->circlePanel;
        data->UIPool = UIStart::instance->UIPool;
        step();
    }

    static void step(int frames = 1) {
        while (frames-- > 0)
            Frame::step();
    }
    static void stepSeconds(float seconds) { step(int(std::lround(seconds / Time::frameLength))); }
    static void pressBack() {
        // The key is down for one frame and up for the next, so that two calls in a row count as
        // two presses.
        Keys::press("Escape");
        step();
        Keys::release("Escape");
        step();
    }
    static bool isOpen(EnumUIType uiType) { return bool(UIManager::GetUIObject(uiType)); }
};
