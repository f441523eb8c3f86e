/*
 * Walks from the level picker into levels, to the reasons why one is locked, and through its pages
 * by button, drag and wheel. A test writes its progress into DataManager and then calls open,
 * which builds the picker anew from it. Levels are numbered through all chapters, five to each,
 * with -1 for none passed; clickLevel takes chapter and level apart.
 */
#include "../GameRun.h"
#include "framework/EnargyManager.h"
#include "framework/PanelShowTips.h"
#include "level/LevelManger.h"

// The second road into the levels, from the picker on.
class LevelPicker : public GameRun {
protected:
    LevelPicker() {
        startInMainMenu();
        data = DataManager::Instance;
        Scenes::load("Data");
        run(0.1f);
        UIManager::CloseUI(EnumUIType::PanelMain);
    }
    // Everything is closed first, so that no picker with older progress stays open.
    static void open() {
        UIManager::CloseUIAll();
        UIManager::OpenUI(EnumUIType::PanelSelectChapter_New);
        run(0.4f);
    }
    // A part of a level on the page of a chapter; both count from 0.
    static void clickLevel(int chapter, int level, const char* part = "img_bg") {
        // A page may still be turning, so it gets time to settle. Chapter 1 and level 2 then mean
        // listChapter2 below ListPages1; the page comes first because the names of the levels
        // repeat.
        run(0.6f);
        Ref<Object> page = World::find(fmt::format("ListPages{}", chapter));
        Hand::click(*page->child(fmt::format("listChapter{}", level))->descendant(part));
    }
    static int stamina() { return EnargyManager::self->CurEnargy(); }

    Ref<DataManager> data;
};

TEST_F(LevelPicker, leads_into_a_level_and_back_to_the_hub) {
    open();
    picture("picker_new");
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));

    open();
    clickLevel(0, 0);
    run(0.3f);
    ASSERT_TRUE(isOpen(EnumUIType::PanelChapterGoal_New));
    picture("picker_goals");
    pressBack();
    EXPECT_FALSE(isOpen(EnumUIType::PanelChapterGoal_New));
    ASSERT_TRUE(isOpen(EnumUIType::PanelSelectChapter_New));

    clickLevel(0, 0);
    int before = stamina();
    click("btnFight");
    EXPECT_EQ(stamina(), before - 1);
    EXPECT_FALSE(isOpen(EnumUIType::PanelSelectChapter_New));
    playUntil("the hero's entrance", 20, [] { return isOpen(EnumUIType::GamePanel); });
    EXPECT_EQ(data->selectChapterI, 0);
}

TEST_F(LevelPicker, says_what_a_locked_level_waits_for) {
    struct Case {
        int mode, passed, passedHard, chapter, level;
        const char* why;
    };
    // The numbers count from 0 and the messages from 1. Passed 3 means 1-1 to 1-4 are done, so the
    // first level of chapter 1 still waits for 1-5. Passed 9 completes two normal chapters, and
    // then only the hard road itself can hold a level back.
    for (auto [mode, passed, passedHard, chapter, level, why] :
         {Case{NormalMode, -1, -1, 0, 1, "Clear level 1-1 first"},
          Case{NormalMode, 3, -1, 1, 0, "Clear level 1-5 first"},
          Case{HardMode, 3, -1, 0, 0, "Clear normal chapter 1 first"},
          Case{HardMode, 3, -1, 0, 2, "Clear normal chapter 1 first"},
          Case{HardMode, 9, -1, 1, 0, "Clear hard chapter 1 first"},
          Case{HardMode, 9, -1, 0, 2, "Clear hard level 1-2 first"}}) {
        data->savePassChapterI = passed;
        data->savePassHardChapterI = passedHard;
        open();
        if (mode == HardMode) click("btnDiff");
        // The picker opens at a page of its own choice, so it is turned one page at a time until
        // the wanted chapter is there.
        while (data->selectPlanetI != chapter) {
            run(0.6f);
            click(data->selectPlanetI < chapter ? "btn_right" : "btn_Left");
        }
        clickLevel(chapter, level);
        run(0.1f);
        EXPECT_EQ(textOf("wordTip"), why);
        EXPECT_FALSE(isOpen(EnumUIType::PanelChapterGoal_New));
        // A tip that is still up would be read as the answer to the next case.
        data->panelShowTips->HideAll();
    }
    picture("picker_hard");
}

TEST_F(LevelPicker, nothing_covers_the_button_that_begins_the_next_level) {
    for (int next = 0; next < 5; ++next) {
        data->savePassChapterI = next - 1;
        open();
        picture(fmt::format("picker_next{}", next));
        Object& button = *World::find("btnGo");
        const Rect area = Area::of(button).rect();
        for (vec2 corner : {area.min, area.max}) {
            // Two opposite corners are tried, each moved a tenth of the way to the centre to stay
            // off the very edge: a side from 0 to 100 is touched at 5 and 95.
            const vec2 inside = mix(corner, area.centre(), 0.1f);
            std::vector<Ref<Object>> hits;
            Canvas::findHits(Canvas::toScreen(button.toWorld(vec3(inside, 0)), button), hits);
            // The first hit is the one that would get the click, so it must be the button or
            // something inside it.
            EXPECT_TRUE(!hits.empty() && hits.front()->isUnder(button)) << next;
        }
    }
}

TEST_F(LevelPicker, begins_the_marked_level_at_once_unless_the_hero_is_too_weak) {
    data->savePassChapterI = 3;
    std::fill_n(data->chapterStars.begin(), 4, 2);
    // Level 4 is next after 0 to 3 were passed, and now it asks for more power than the new hero
    // has. The first click must not start loading.
    LevelManger::Instance->levelInfors.at(4).RecommendPower = 2000;
    open();
    picture("picker_next");
    clickLevel(0, 4, "btnGo");
    EXPECT_FALSE(isOpen(EnumUIType::PanelLoading));
    data->saveRoleLevel = 25;  // as far as he can get
    data->SetSaveData();
    data->curPlayerArray = {0, 2};
    // The level has to be begun by the first of the team, hero 0, and not by the one last looked
    // at.
    data->curPlayerI = 2;  // was looked at in a menu
    clickLevel(0, 4, "btnGo");
    EXPECT_EQ(data->curPlayerI, 0);
    EXPECT_TRUE(isOpen(EnumUIType::PanelLoading));
    EXPECT_FALSE(isOpen(EnumUIType::PanelSelectChapter_New));
    EXPECT_EQ(data->selectChapterI, 4);
}

TEST_F(LevelPicker, pages_follow_the_names_below) {
    // Level 39 is the last of eight chapters of five, so the picker opens at page 7, with nothing
    // to its right.
    data->savePassChapterI = 39;
    open();
    EXPECT_EQ(data->selectPlanetI, 7);
    EXPECT_FALSE(World::find("btn_right"));
    glm::vec2 middle = Hand::placeOf(*World::find("strip"));
    Hand::drag(middle, middle + glm::vec2(90, 0));
    run(1);
    EXPECT_EQ(data->selectPlanetI, 6);
    picture("picker_forge");
    click("btn_Left");
    run(1);
    EXPECT_EQ(data->selectPlanetI, 5);
    for (int notch : {1, -1}) {
        // The pointer is put over the strip before the wheel turns. A notch up goes from page 5 to
        // 4, a notch down returns to 5.
        Fingers::move(Fingers::mouse, middle);
        Fingers::turnWheel({0, notch});
        run(1);
        EXPECT_EQ(data->selectPlanetI, notch > 0 ? 4 : 5);
    }

    // The dungeons lie beside it, and lead to the hub.
    click("btnGold");
    EXPECT_TRUE(isOpen(EnumUIType::PanelGold_new));
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));
    EXPECT_FALSE(isOpen(EnumUIType::PanelSelectChapter_New));
}
