#include "../GameRun.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/UIRole.h"

class HeroHub : public GameRun {
protected:
    HeroHub() {
        startInMainMenu();
        click("btnStart");
        waitFor(EnumUIType::PanelSelectZandor);
        run(0.6f);
    }
    static int hero() { return DataManager::Instance->curPlayerI; }
    static std::string_view played() { return SelectManager::self->current()->myAnimator->state().name; }
    static bool isShown(std::string_view name) { return bool(World::find(name)); }
    static void swipe(float way) {
        run(0.15f);
        glm::vec2 from = Hand::placeOf(*World::find("stage"));
        Hand::drag(from, from + glm::vec2(way, 0), 1);
    }
};

TEST_F(HeroHub, shows_any_hero_and_begins_with_owned_ones_only) {
    picture("hub");
    EXPECT_EQ(textOf("name"), "Ruskel");
    EXPECT_FALSE(isShown("selectGround"));
    for (const char* way : {"btnLevelUp", "btnPet", "btnBag", "giftStrip"})
        EXPECT_EQ(isShown(way), false) << way << " leads nowhere yet";

    click("btnBefore");
    EXPECT_EQ(hero(), 4);
    EXPECT_EQ(played(), "ComeIn");
    picture("hub_entrance");
    swipe(-120);
    EXPECT_EQ(hero(), 0);
    swipe(120);
    EXPECT_EQ(hero(), 4);
    click("hero3");
    EXPECT_EQ(textOf("name"), "Tolvane");
    run(2);
    picture("hub_locked");

    // A tap, and later he does it by himself.
    EXPECT_EQ(played(), "Idle");
    click("stage");
    EXPECT_NE(played(), "Idle");
    playUntil("rest", 5, [] { return played() == "Idle"; });
    playUntil("another show", 11, [] { return played() != "Idle"; });

    click("btnPlay");
    EXPECT_TRUE(isShown("wordTip"));
    EXPECT_EQ(hero(), 0);
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));

    Keys::press("Escape");
    Frame::step();
    EXPECT_TRUE(isOpen(EnumUIType::PanelMain));
    EXPECT_FALSE(isShown("SelectManager"));
}

TEST_F(HeroHub, waits_for_an_entrance_before_its_own_camera) {
    click("hero1");
    EXPECT_FALSE(isShown("btnPlay"));
    EXPECT_FALSE(SelectManager::self->cameraTf->active());
    run(2.5f);
    EXPECT_TRUE(isShown("btnPlay"));
    EXPECT_TRUE(SelectManager::self->cameraTf->active());

    // Cut short by another hero, or by leaving.
    click("hero0");
    click("hero1");
    swipe(120);
    EXPECT_TRUE(isShown("btnPlay"));
    EXPECT_TRUE(SelectManager::self->cameraTf->active());
    click("hero1");
    Keys::press("Escape");
    run(0.1f);
    EXPECT_FALSE(GameManager::Instance->AnimaPlayStopBtn);
    click("btnStart");
    run(0.6f);
    EXPECT_TRUE(isShown("btnPlay"));
}
