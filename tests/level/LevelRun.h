#pragma once
#include "../GameRun.h"
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "level/LevelManger.h"

// A game in which heroes run and fight.
class RoadRun : public GameRun {
protected:
    RoadRun() { followed.clear(); }

    // Onto a road to practise on, of content/Scenes. There are no menus.
    static void practise(std::string_view scene) {
        startWith(scene);
        playUntil("the hero", 5,
                  [] { return Player::Instance && Player::Instance->stateType == PlayerStateType::Move; });
    }
    // The same with a road of these parts.
    static void practiseOn(const std::string& parts) {
        static int number = 0;
        const std::string name = fmt::format("TestRoad{}", ++number);
        Template::define("Level/Roads/" + name, "<object base=\"Level/Road\">" + parts + "</object>");
        Template::define(
            "Scenes/" + name,
            fmt::format(R"(<scene><object name="practice" use="Level/PracticeRoad" road="{}"/></scene>)",
                        name));
        practise(name);
    }

    // Whoever can be hit falls.
    static void strikeAll() {
        constexpr float deadly = 1e7;
        auto enemies = LevelManger::Instance->LevelEnemys;  // a hit may remove some
        for (auto& enemy : enemies)
            if (enemy) enemy->ReceiveAttack(Strike::plain(deadly, HurtType::RotHurt));
    }
    static void leaveBox() {
        run(0.3f);
        pressBack();
        click("btnSure");
    }
    // Goes through an opening, a dialog, a lesson or a gift, if one lies over the level, by touching what it
    // asks for.
    static bool followStory() {
        auto answer = [](const char* name, float seconds, const char* button) {
            followed.push_back(name);
            if (Pictures::wanted()) {
                run(seconds);
                picture(fmt::format("story{}_{}", followed.size(), name));
            }
            if (*button)
                click(button);
            else
                pressBack();
            return true;
        };
        if (isOpen(EnumUIType::PanelPassCG) && LevelManger::Instance->cinemaMgrPlaying)
            return answer("opening", 2, "btnPassCG");
        if (isOpen(EnumUIType::PanelJuqing)) return answer("dialog", 2.5f, "btnSkip");
        if (isOpen(EnumUIType::PanelGift)) return answer("gift", 0.5f, "");
        if (World::find("OrganRect")) return answer("switch", 0.4f, "OrganRect");
        if (Ref<Object> lesson = UIManager::GetUIObject(EnumUIType::PanelTutorial))
            for (const char* control : {"controlPad0", "btnAttack", "skillButtons0"})
                if (lesson->child(control)) return answer(control, 0.4f, control);
        return false;
    }

    static inline std::vector<std::string> followed;  // what followStory went through

    // Jumps at who flies out of reach, and doesn't leave the fight to his partner, whom nobody catches.
    static void useKeys(const Enemy& enemy) {
        constexpr int interval = 50;  // frames
        float above = enemy.object().position().y - Player::Instance->object().position().y;
        const char* key = LevelManger::Instance->CurIsUsePet ? "Q" : above > 1.5f ? "W" : nullptr;
        if (key && Time::frame() % interval == 0) Keys::press(key);
        for (const char* pressed : {"Q", "W"})
            if (Time::frame() % interval == 2) Keys::release(pressed);
    }

    // Plays with two fingers: goes on to the right, and strikes whoever is near.
    class Fighter {
    public:
        void play() {
            if (isOpen(EnumUIType::GameBoxPanel)) {  // a super elite has left one
                rest();
                return leaveBox();
            }
            if (isInQte()) {
                hold("");
                if (Ref<Object> target = qteTarget()) tap(Hand::placeOf(*target));
                return;
            }
            if (isLessonOrStory()) {
                rest();
                followStory();
                return;
            }
            if (!World::find("controlPad0")) return rest();  // a boss comes: the controls are hidden
            const Object& hero = Player::Instance->object();
            Ref<Enemy> enemy = nearest();
            float way = enemy ? enemy->object().position().z - hero.position().z : 100;
            constexpr float reach = 1.5f;
            if (std::abs(way) > reach) {
                Fingers::release(striking, strikes);  // held, it would go on striking
                hold(way > 0 ? "right" : "left");
            } else {
                bool isFacing = (way > 0) == Player::Instance->isLookRight;
                hold(isFacing ? "" : way > 0 ? "right" : "left");
                if (isFacing) strike();
            }
        }

        EnemyType prey = EnemyType::LandCloseEnemy;  // he goes for this kind first

        // Stands and only watches.
        void rest() {
            hold("");
            Fingers::release(striking, strikes);
        }

        void strike() { tap(placeOf("btnAttack")); }
        void tap(vec2 place) {
            constexpr int interval = 8;  // frames
            strikes = place;
            if (Time::frame() % interval == 0) Fingers::press(striking, strikes);
            if (Time::frame() % interval == interval / 2) Fingers::release(striking, strikes);
        }

    private:
        static constexpr int walking = 2, striking = 3;  // fingers

        // A boss's QTE, its lessons included.
        static bool isInQte() {
            Ref<GamePanel> panel = UIManager::panelGame;
            return panel && (panel->btnQte->active() || panel->beQTE);
        }
        static Ref<Object> qteTarget() {
            GamePanel& panel = *UIManager::panelGame;
            Ref<Object> button = panel.openQteButton();
            return button || !panel.rtSky->active() ? button : panel.rtSky;
        }
        static bool isLessonOrStory() {
            return isOpen(EnumUIType::PanelJuqing) || isOpen(EnumUIType::PanelTutorial) ||
                   World::find("OrganRect");
        }
        Ref<Enemy> nearest() const {
            Ref<Enemy> found;
            float least = std::numeric_limits<float>::max();
            for (auto& enemy : LevelManger::Instance->LevelEnemys) {
                float away = std::abs(enemy->object().position().z - Player::Instance->object().position().z);
                if (enemy->enemyType != prey) away += 1000;
                if (away < least) found = enemy, least = away;
            }
            return found;
        }
        static vec2 placeOf(std::string_view control) {
            Ref<Object> found = World::find(control);
            return found ? Hand::placeOf(*found) : vec2(0);
        }
        // A half of the pad.
        void hold(std::string_view half) {
            if (half == held) return;
            if (!held.empty()) Fingers::release(walking, holds);
            held = half;
            if (half.empty()) return;
            Ref<Object> pad = World::find("controlPad0");
            holds = pad ? Hand::placeOf(*pad->child(half)) : vec2(0);
            Fingers::press(walking, holds);
        }
        std::string held;
        vec2 holds{0}, strikes{0};
    };
};

// A game in which levels are played, from the menus on.
class LevelRun : public RoadRun {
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
        startLevel(level);
        waitForHero();
    }
    static void startLevel(int level) {
        UIManager::CloseUIAll();
        if (!LevelManger::Instance) Scenes::load("Data");
        run(0.1f);
        DataManager::Instance->selectChapterMode = NormalMode;
        DataManager::Instance->selectChapterI = level;
        ASSERT_TRUE(LevelManger::Instance->loadGameLevel(level));
    }
    // Until he may act.
    static void waitForHero() {
        playUntil("the hero's entrance", 30, [] {
            return !followStory() && isOpen(EnumUIType::GamePanel) && Player::Instance &&
                   Player::Instance->stateType == PlayerStateType::Move && Player::Instance->beMove;
        });
        do
            run(0.1f);
        while (followStory());  // beginners hear a story first, and learn to run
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
