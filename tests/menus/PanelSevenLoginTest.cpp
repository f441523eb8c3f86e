/*
 * Starts the program on eight days of play and checks that each gives its reward exactly once and
 * then leads to the main menu.
 */
#include "menus/shop/PanelSevenLogin.h"

#include "../GameRun.h"

TEST_F(GameRun, each_day_of_play_gives_the_next_reward_and_after_seven_a_new_week_begins) {
    // The eighth pass has played 7, and 7 % 7 is 0, so it expects the first reward again. The
    // panel is fetched anew each time because the program was restarted.
    for (int played = 0; played <= 7; ++played) {
        startProgram();
        waitFor(EnumUIType::PanelSevenLogin);
        auto login = UIManager::GetUI<PanelSevenLogin>(EnumUIType::PanelSevenLogin);
        itemGet reward = login->rewardDatas[size_t(played % 7)];
        int before = count(reward.itemEnum);
        click("btnReceive");
        EXPECT_EQ(count(reward.itemEnum), before + reward.cnt) << "day of play " << played + 1;
        click(played == 0 ? "btnClose" : "btnReceived");  // nothing more today: it leads on at once
        EXPECT_EQ(count(reward.itemEnum), before + reward.cnt);
        EXPECT_TRUE(isOpen(EnumUIType::PanelMain));

        constexpr int twoDays = 2 * 24 * 3600;  // days without the game cost nothing
        Clock::set(Clock::now().plusSeconds(twoDays));
    }
}
