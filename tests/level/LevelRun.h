#pragma once
#include "../GameRun.h"
#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "level/LevelManger.h"

// Goes on to the right, and strikes whoever is near.
class Fighter {
public:
    void play() {
        const Object& hero = Player::Instance->object();
        Ref<Enemy> enemy = nearest();
        float way = enemy ? enemy->object().position().z - hero.position().z : 100;
        constexpr float reach = 1.5f;
        if (std::abs(way) > reach) {
            hold(way > 0 ? "D" : "A");
        } else {
            bool isFacing = (way > 0) == Player::Instance->isLookRight;
            hold(isFacing ? "" : way > 0 ? "D" : "A");
            if (isFacing) tap("J");
        }
    }

private:
    static Ref<Enemy> nearest() {
        Ref<Enemy> found;
        float least = std::numeric_limits<float>::max();
        for (auto& enemy : LevelManger::Instance->LevelEnemys) {
            float away = std::abs(enemy->object().position().z - Player::Instance->object().position().z);
            if (away < least) found = enemy, least = away;
        }
        return found;
    }
    void hold(std::string_view key) {
        if (key == held) return;
        if (!held.empty()) Keys::release(held);
        if (!key.empty()) Keys::press(key);
        held = key;
    }
    void tap(std::string_view key) {
        constexpr int interval = 8;  // frames
        if (Time::frame() % interval == 0) Keys::press(key);
        if (Time::frame() % interval == interval / 2) Keys::release(key);
    }
    std::string held;
};

class LevelRun : public GameRun {
protected:
    LevelRun() { startInMainMenu(); }
    // As the player does: from the hero hub over map and list to the preparation of the next level.
    static void walkFromHub() {
        for (const char* button : {"btnPlay", "btnNext", "btnGo"}) {
            playUntil(button, 10, [=] { return World::find(button) && !isOpen(EnumUIType::PanelLoading); });
            run(0.3f);
            click(button);
        }
        waitFor(EnumUIType::PanelLevelPrepare);
        run(0.3f);
    }
    // Past the menus into a level, until its hero may act.
    static void enterLevel(int level = 0) {
        UIManager::CloseUIAll();
        if (!LevelManger::Instance) Scenes::load("Data");
        run(0.1f);
        DataManager::Instance->selectChapterMode = NormalMode;
        DataManager::Instance->selectChapterI = level;
        ASSERT_TRUE(LevelManger::Instance->loadGameLevel(level));
        waitForHero();
    }
    // Until he may act.
    static void waitForHero() {
        playUntil("the hero's entrance", 20, [] {
            return isOpen(EnumUIType::GamePanel) && Player::Instance &&
                   Player::Instance->stateType == PlayerStateType::Move && Player::Instance->beMove;
        });
    }
    static void leaveBox() {
        run(0.3f);
        pressBack();
        click("btnSure");
    }
    // Holds still until the screen after a level lets him go on, and leaves by it.
    static void leaveResult() {
        playUntil("the way on", 20, [] {
            Ref<Object> button = World::find("btnContinue");
            return (button || isOpen(EnumUIType::PanelFailure_New)) && !isOpen(EnumUIType::PanelGetNew);
        });
        run(1);
        click(isOpen(EnumUIType::PanelFailure_New) ? "btnRepeat" : "btnContinue");
        waitFor(EnumUIType::PanelSelectZandor);
    }
    static bool isInMenus() { return GameManager::gamestate == GameState::ChooseRole; }
};
