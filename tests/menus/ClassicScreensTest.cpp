/*
 * Plays through the screens listed in the "Classic" scene by pressing named controls and then
 * reading the open panels and the saved data. The fixture loads the scene once per test and waits
 * for the list, whose entries carry the names of the screens they open. Error lines from the log
 * are gathered in one string, which the test that presses everything compares with "" after each
 * screen. Purchases run against the live DataManager, so a test first sets the levels, items or
 * passed chapters it depends on, and opens the panel afterwards.
 */
#include "../GameRun.h"
#include "config/ConfigData.h"
#include "data/HeroLimit.h"
#include "engine/ui/Button.h"
#include "framework/EventTriggerListener.h"
#include "level/LevelManger.h"
#include "menus/classic/Carousel.h"

// The older screens, from the list of their scene.
class ClassicScreensTest : public GameRun {
protected:
    // The preferences are written before the scene loads, and DataManager::Instance is read only
    // when the list is there. The listener joins last, so errors logged during loading are not
    // collected.
    ClassicScreensTest() {
        Preferences::setInt("testA", 1);
        Preferences::setInt("saveGetLoginRewardDay", Clock::now().dayOfYear());
        endProgram();
        Scenes::load("Classic");
        playUntil("the list", 15, [] { return bool(buttons()); });
        run(0.3f);
        data = DataManager::Instance;
        data->isStoreFree = true;
        Log::written().add(listener);
    }
    // The listener captures this, so it must leave the log before the fixture is destroyed, or the
    // next logged line would call into a dead object.
    ~ClassicScreensTest() override { Log::written().remove(listener); }

    // Empty while there is no list, which lets the constructor poll it and lets a test ask whether
    // the list has come back.
    static Ref<Object> buttons() {
        Ref<Object> list = World::find("list");
        return list ? list->child("window/buttons/content") : Ref<Object>();
    }
    // An earlier press may still be loading something, so that is waited for before everything is
    // closed. Only then can the list's entry be reached.
    static void open(const std::string& screen) {
        playUntil("the menus", 15, [] { return !isOpen(EnumUIType::PanelLoading); });
        UIManager::CloseUIAll();
        run(0.2f);
        click(screen);
        run(0.3f);
    }
    // What a finger can press now.
    static std::vector<Ref<Object>> controls() {
        // A control counts if the first hit at its own place lies under its object. One covered by
        // a pop-up, or standing where nothing is hit, is left out.
        std::vector<Ref<Object>> found;
        for (auto& control : World::all<EventTriggerListener>()) {
            std::vector<Ref<Object>> hits;
            Canvas::findHits(Hand::placeOf(control->object()), hits);
            if (!hits.empty() && hits[0]->isUnder(control->object())) found.push_back(control->object());
        }
        return found;
    }

    Ref<DataManager> data;
    std::string errors;
    // Requests for a missing level are let through, because one test renames all levels to "none"
    // on purpose and then presses the buttons that start them.
    Action<Log::Level, const std::string&> listener{[this](Log::Level level, const std::string& line) {
        if (level == Log::Level::Error && !line.starts_with("There is no level")) errors += line + "\n";
    }};
};

TEST_F(ClassicScreensTest, everything_in_them_can_be_pressed) {
    picture("classic");
    // Levels are refused, or this would play dozens of them.
    for (LevelInfor& level : LevelManger::Instance->levelInfors)
        level.chapterName = "none";
    // The names are copied before any screen opens, since the list can't be found while one is up.
    std::vector<std::string> screens;
    for (Object* button : buttons()->children())
        screens.push_back(button->name());
    ASSERT_GE(screens.size(), 7u);
    for (const std::string& screen : screens) {
        open(screen);
        EXPECT_FALSE(World::find("list")) << screen << " doesn't open";
        picture(screen);
        // Every control gets a freshly opened screen, because the press before it may have closed
        // the screen or led elsewhere. Only the index is carried over, and the objects are looked
        // up again after each opening.
        for (size_t i = 0, count = controls().size(); i < count; ++i) {
            open(screen);
            auto before = controls();
            // An earlier press may have changed what the screen offers, so it can hold fewer
            // controls than were counted at first.
            if (i >= before.size()) break;
            Hand::click(*before[i]);
            run(0.5f);
            // And what came up with it.
            for (auto& control : controls())
                if (control && std::ranges::find(before, control) == before.end()) {
                    Hand::press(Hand::placeOf(*control));
                    Hand::release();
                    run(0.2f);
                }
        }
        EXPECT_EQ(errors, "") << screen;
        // Emptied so that the next screen answers for its own errors only.
        errors.clear();
    }
    UIManager::CloseUIAll();
    run(0.2f);
    EXPECT_TRUE(buttons());
}

TEST_F(ClassicScreensTest, planets_turn_to_the_front_the_shorter_way) {
    data->savePassChapterI = 4;
    open("PanelSelectChapter");
    Ref<Carousel> ring = World::find<Carousel>();
    struct Case {
        int planet;
        float seconds;
    };
    // Each case starts where the last one ended, at half a second per step: from 0 to 3 is three
    // steps, 1.5 s, and from 3 to 1 is two, 1 s. The name has to be missing 0.1 s before that time
    // and present 0.1 s after it, so a turn of 0.5 s is looked at after 0.4 s and 0.6 s.
    for (auto [planet, seconds] : {Case{1, 0.5f}, Case{0, 0.5f}, Case{3, 1.5f}, Case{1, 1}}) {
        ring->TurnTo(planet);
        run(seconds - 0.1f);
        EXPECT_FALSE(World::find("goChapterName")) << planet;
        run(0.2f);
        EXPECT_TRUE(World::find("goChapterName")) << planet;
        EXPECT_EQ(ring->front, planet);
    }
    click("btnStart");
    run(0.3f);
    EXPECT_TRUE(isOpen(EnumUIType::PanelChapterGoal_New));
    EXPECT_EQ(data->selectChapterI, 5);

    data->curSelectPlane = 7;  // has no planet
    open("PanelSelectChapter");
    click("btnStart");
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectChapter_New)) << "a locked chapter opened";
}

TEST_F(ClassicScreensTest, offers_full_levels_and_then_somebody_new) {
    data->savePassChapterI = 1;
    // The recommended power is put out of the hero's reach, so that pressing start brings the
    // offer of a full level.
    LevelManger::Instance->levelInfors.at(2).RecommendPower = 2000;
    open("PanelChapterGoal");
    click("btnStart");  // too weak
    picture("classic_too_weak");
    click("btnlevelMax");
    EXPECT_FALSE(isHeroBelowLimit(0));
    // Compares the stored preference with the value in memory, so a level that was raised but not
    // saved fails here.
    EXPECT_EQ(Preferences::getInt("saveRoleLevel"), data->saveRoleLevel);
    EXPECT_EQ(data->_savePlayers[0].stageI, SavePlayer::maxStars);
    run(0.3f);
    picture("classic_full_level");
    UIManager::CloseUI(EnumUIType::PanelGetNew);

    // A pet for diamonds. What the shortage pop-up grants pays for it.
    open("PanelChapterGoal");
    picture("classic_pet");
    // Spends all diamonds there are, so the pet can't be paid for and the pop-up has to come. Its
    // button then grants diamonds and also completes the purchase, without a second press on
    // btnLevelUp.
    Payment::UseItem(ItemIdEnum::ZuanShi, count(ItemIdEnum::ZuanShi), ItemIdEnum::ZuanShi);
    click("btnLevelUp");
    ASSERT_TRUE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_FALSE(data->_savePets[1].isHave);
    click("btnBuyCoin");
    EXPECT_TRUE(data->_savePets[1].isHave);
    EXPECT_GT(count(ItemIdEnum::ZuanShi), 0);
    EXPECT_EQ(data->_savePets[1].petLevel, 1);
    run(1.5f);
    picture("classic_new_pet");
    UIManager::CloseUI(EnumUIType::PanelGetNew);
    // Now that the pet is owned, the same button raises it, from level 1 to 20 in one press.
    click("btnLevelUp");
    EXPECT_EQ(data->_savePets[1].petLevel, 20);
}

// The oldest one: gold is part of the price, and the hero's level opens the later skills.
TEST_F(ClassicScreensTest, raises_skills_for_star_dust_and_gold) {
    auto level = [&](int skill) { return data->_savePlayers[0].saveSkills[size_t(skill)].skillLevel; };
    auto raise = [](const char* skill) { Hand::click(*World::find(skill)->child("btnLevelUp")); };
    // The price of the step from level 1 to 2 of the first hero's first skill, which is the only
    // step whose cost is checked below.
    const SkillLevelUp_Data& cost = ConfigData::Instance().skillUpConfigData[0][1];
    // Level 2 is too low for skill1, so pressing its button opens another panel and raises
    // nothing. The second hero is made owned before btnRight moves on to him.
    data->saveRoleLevel = 2;
    data->_savePlayers[1].isHave = true;
    data->SetSaveData();
    Payment::AddItem(ItemIdEnum::XingZhiChen, 100);
    open("PanelSkill");
    click("btnRight");
    run(0.2f);
    raise("skill1");
    EXPECT_TRUE(isOpen(EnumUIType::PanelZandorUpdate2));
    EXPECT_EQ(level(1), 1);
    picture("classic_skill_locked");
    pressBack();
    EXPECT_EQ(data->curPlayerI, 1) << "the screen below goes on with its hero";

    data->saveRoleLevel = 9;
    data->SetSaveData();
    open("PanelSkill");
    // The gold goes after the panel has opened, while the star dust stays, so gold alone is short.
    Payment::UseItem(ItemIdEnum::JinBi, count(ItemIdEnum::JinBi), ItemIdEnum::JinBi);
    raise("skill0");
    ASSERT_TRUE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_EQ(level(0), 1);
    click("btnBuyCoin");
    EXPECT_EQ(level(0), 2);
    EXPECT_EQ(count(ItemIdEnum::XingZhiChen), 100 - cost.costStarDust);
    // The purse was empty, so the pop-up gave 150000 and the raise took its price out of that.
    EXPECT_EQ(count(ItemIdEnum::JinBi), 150000 - cost.costCoin);
    run(0.3f);
    picture("classic_skill_raised");
    run(0.5f);
    raise("skill0");
    run(0.2f);
    // Only 0.2 s after the last accepted press, so this one is ignored: the level goes from 2 to 3
    // and not to 4.
    raise("skill0");  // too quick
    EXPECT_EQ(level(0), 3);
}

TEST_F(ClassicScreensTest, a_free_stone_offers_a_small_menu) {
    Payment::AddItem(ItemIdEnum::AttackStone01, 3);
    open("PanelWeapon");
    click("tab1");
    // Presses the first free stone, then one button of the menu that comes up, and checks that the
    // menu is gone. The cell is looked up on each call, as the choice before may have changed the
    // list.
    auto choose = [](const char* button) {
        run(0.2f);
        Hand::click(*World::find("free")->child("content")->children().at(0));
        run(0.3f);
        if (button == std::string_view("btnUpGrade")) picture("classic_stone_menu");
        click(button);
        EXPECT_FALSE(World::find("options"));
    };
    choose("btnUpGrade");
    EXPECT_TRUE(World::find("stone"));
    click("btnClose");
    choose("btnFenjie");
    // Three stones less the one broken up. Opening the upgrade view and closing it again cost
    // nothing.
    EXPECT_EQ(count(ItemIdEnum::AttackStone01), 2);
    EXPECT_GT(count(ItemIdEnum::Jiejing), 0);
    choose("btnEquip");
    EXPECT_EQ(data->GetWeaponStone(data->GetWeaponItemId(0, 0)).size(), 1u);
}

TEST_F(ClassicScreensTest, the_rating_prompt_opens_three_times_at_most_and_never_after_an_answer) {
    UIManager::CloseUIAll();
    // The counter is set back to 3 in both rounds. Without an answer the prompt opens three times
    // and the fourth check shows nothing. With an answer it opens once, and the very next check
    // shows nothing, although two openings would have been left.
    for (bool isAnswered : {false, true}) {
        data->HaoPingTime = 3;
        for (int left = isAnswered ? 1 : 3; left > 0; --left) {
            data->CheckHaoPing();
            run(0.2f);
            // The back key must not close the prompt, so it is pressed before the panel is
            // expected to be open.
            pressBack();
            ASSERT_TRUE(isOpen(EnumUIType::PanelHaoPing)) << "only buttons close it";
            if (isAnswered) {
                click("btnUnLike");
                picture("rating_answer");
                click("btnSure");
                picture("rating_thanks");
            }
            click(isAnswered ? "btnDone" : "btnClose");
            EXPECT_FALSE(isOpen(EnumUIType::PanelHaoPing));
        }
        data->CheckHaoPing();
        EXPECT_FALSE(isOpen(EnumUIType::PanelHaoPing));
    }
}
