/*
 * Plays the skill preview that opens from the hub, for heroes 0 to 4, and buys a hero from inside
 * it. The fixture enters the hub while a listener gathers the error lines of the log, and open()
 * clicks through to the preview. There watchShow() turns the hero's animator states into a list of
 * names that a test can compare. Both tests end by expecting that no error was gathered.
 */
#include "../GameRun.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/SkillStage.h"
#include "menus/heroes/UIRoleSkill.h"

class TrialPreview : public GameRun {
protected:
    TrialPreview() {
        startInMainMenu();
        // Added before the hub is entered, so that errors from its opening are gathered too.
        Log::written().add(listener);
        enterHub();
    }
    // The log outlives the fixture, and the listener writes into a member, so it has to go first.
    ~TrialPreview() override { Log::written().remove(listener); }

    static void open() {
        run(0.3f);
        click("btnTry");
        waitFor(EnumUIType::Panelrole_shiyong);
        run(0.3f);
    }
    // The states that he plays until he stands again, from now on.
    static std::vector<std::string> watchShow(const std::string& name) {
        const Animator& hero = *World::find("skillRole")->getBelow<UIRoleSkill>()->animator;
        std::vector<std::string> seen;
        // Waits until he leaves his stance. Without this the loop below could end at once with an
        // empty list.
        playUntil("a show", 6, [&] { return !hero.state().is("Move"); });
        // The limit of 300 frames ends a show that never returns to Move, instead of hanging the
        // test.
        for (int frame = 0; !hero.state().is("Move") && frame < 300; ++frame) {
            std::string state(hero.state().name);
            // Only a change is noted: frames in Skill1Pre, Skill1Pre, Skill1Middle give two names.
            if (seen.empty() || seen.back() != state) seen.push_back(state);
            if (frame % 20 == 10) picture(fmt::format("{}_{}", name, frame));
            Frame::step();
        }
        return seen;
    }

    std::string errors;
    Action<Log::Level, const std::string&> listener{[this](Log::Level level, const std::string& line) {
        if (level == Log::Level::Error) errors += line + "\n";
    }};
};

TEST_F(TrialPreview, shows_every_skill_of_every_hero) {
    using testing::ElementsAre;
    for (int hero = 0; hero < 5; ++hero) {
        click(fmt::format("hero{}", hero));
        run(2.5f);
        open();
        if (hero == 0) picture("trial");
        EXPECT_THAT(watchShow(fmt::format("trial{}_0", hero)), ElementsAre("Skill0"));
        click("skill1");
        EXPECT_THAT(watchShow(fmt::format("trial{}_1", hero)),
                    ElementsAre("Skill1Pre", "Skill1Middle", "Skill1End"));
        click("skill2");
        const std::vector<std::string> third = hero == 0
                                                   ? std::vector<std::string>{"Skill2Pre", "Skill2Middle"}
                                                   : std::vector<std::string>{"Skill2"};
        EXPECT_EQ(watchShow(fmt::format("trial{}_2", hero)), third);
        // Nothing is clicked before this one, so the same show has to start again by itself.
        EXPECT_EQ(watchShow(fmt::format("trial{}_3", hero)), third) << "he goes on with it";
        pressBack();
        waitFor(EnumUIType::PanelSelectZandor);
        run(0.6f);
        EXPECT_EQ(DataManager::Instance->curPlayerI, hero);
        EXPECT_TRUE(SelectManager::self->current());
        EXPECT_FALSE(World::find("skillStage"));
    }
    picture("hub_again");
    EXPECT_EQ(errors, "");
}

TEST_F(TrialPreview, sells_the_hero) {
    const SavePlayer& hero = DataManager::Instance->_savePlayers[2];
    click("hero2");
    run(2.5f);
    open();
    run(1.5f);
    picture("trial_locked");
    // Spends the whole stock, so that the purchase must fall short.
    Payment::UseItem(ItemIdEnum::ZuanShi, count(ItemIdEnum::ZuanShi), ItemIdEnum::ZuanShi);
    click("showCost_buy");
    ASSERT_TRUE(isOpen(EnumUIType::PanelTanChu));
    run(0.2f);
    picture("trial_shortage");
    // The stage's camera is gone while the shortage window lies above the preview, and comes back
    // once that is closed.
    EXPECT_FALSE(World::find("cameraSkill"));
    pressBack();
    run(0.1f);
    EXPECT_TRUE(World::find("cameraSkill"));
    EXPECT_FALSE(hero.isHave);

    Payment::AddItem(ItemIdEnum::ZuanShi, 100000);
    click("showCost_buy");
    EXPECT_TRUE(hero.isHave);
    waitFor(EnumUIType::PanelSelectZandor);
    EXPECT_FALSE(isOpen(EnumUIType::Panelrole_shiyong));
    EXPECT_EQ(errors, "");
}
