/*
 * Plays a new player's first session with keys, from the start through the first level, its
 * rewards and an upgrade to the second level. Return alone carries it from screen to screen, while
 * a simulated player wins the fight. In between, it checks the order in which panels appear, and
 * that Return spends no gold.
 */
#include "../GameRun.h"
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "framework/start/GameManager.h"
#include "level/LevelManger.h"
#include "playtest/Playtester.h"

// A newcomer who knows the keys alone.
class FirstHour : public GameRun {
protected:
    // The key is down for exactly one frame, then half a second passes for panels to react.
    static void press(std::string_view key) {
        Keys::press(key);
        Frame::step();
        Keys::release(key);
        run(0.5f);
    }
    // Return leads there, pressed twice a second.
    template <class Test>
    static void goOn(std::string_view what, Test isThere) {
        constexpr int pause = 30;  // frames
        playUntil(what, 60, [&] {
            // Pressed on frames 0, 30, 60 and released on 1, 31, 61, so that each is a new press
            // and not one long hold.
            if (Time::frame() % pause == 0) Keys::press("Return");
            if (Time::frame() % pause == 1) Keys::release("Return");
            return isThere();
        });
        // The wait may end on the very frame of a press, which would leave the key down.
        Keys::release("Return");
        run(0.5f);
    }
    static void win() {
        Playtester player(Playtester::Kind::Skilled, 3);
        playUntil("victory", 600, [&] {
            player.play();
            // Filled up in each frame, so the fight runs on to a victory. There may be no hero
            // yet, hence the check.
            if (Ref<Player> hero = Player::Instance) hero->curHp = hero->HP;
            return GameManager::gamestate == GameState::Win;
        });
        Keys::releaseAll();
    }
};

TEST_F(FirstHour, first_hour) {
    startProgram();
    goOn("the hub", [] { return isOpen(EnumUIType::PanelSelectZandor); });
    picture("first_hub");
    goOn("1-1", [] { return isOpen(EnumUIType::GamePanel); });
    // A failure within a helper only leaves that helper, so the test has to stop itself.
    ASSERT_FALSE(HasFailure());
    win();

    // The pet, then the question, then the result alone
    const DataManager& data = *DataManager::Instance;
    waitFor(EnumUIType::PanelGetNew);
    run(1.5f);
    press("Return");
    ASSERT_TRUE(isOpen(EnumUIType::PanelHaoPing));
    EXPECT_FALSE(World::find("target0"));
    press("Return");
    EXPECT_FALSE(isOpen(EnumUIType::PanelHaoPing));
    EXPECT_EQ(data.HaoPingTime, 0);
    EXPECT_TRUE(World::find("wordTip"));
    playUntil("the way on", 10, [] { return World::find("btnContinue"); });
    run(1);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
    picture("first_victory");
    goOn("the hub", [] { return isOpen(EnumUIType::PanelSelectZandor); });

    // Return never spends; what he wants to pay for he presses himself
    while (isOpen(EnumUIType::PanelGift_Video) || isOpen(EnumUIType::PanelGift))
        press("Escape");
    click("btnLevelUp");
    run(0.6f);
    // Taken before Return is pressed: the gold must stay the same, and the level rises by one only
    // after the click on the button.
    const int gold = count(ItemIdEnum::JinBi), level = data._savePlayers[0].lifeLevel;
    press("Return");
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold);
    picture("first_upgrade");
    Hand::click(*World::find("life")->descendant("obj_proptyBtn"));
    EXPECT_EQ(data._savePlayers[0].lifeLevel, level + 1);
    run(2);
    press("Escape");

    goOn("1-2", [] { return isOpen(EnumUIType::PanelTutorial) || isOpen(EnumUIType::GamePanel); });
    // Levels count from 0, so 1 stands for 1-2.
    EXPECT_EQ(data.selectChapterI, 1);
}
