/*
 * Drives the hero hub with clicks, drags and timed runs, then checks which hero is current, what
 * is shown and which panels are open. The fixture enters the hub before a test begins, and the
 * tests reach its state through singletons such as DataManager, SelectManager and UIManager. Steps
 * are separated by a run or by a wait for a condition, because entrances, page changes and loading
 * take game time. Several tests go on from the hub to pets, maps and dungeons and check the way
 * back as well.
 */
#include "../level/LevelRun.h"
#include "data/PlayerScoreManager.h"
#include "engine/draw/Mesh.h"
#include "framework/EnargyManager.h"
#include "framework/SoundManager.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/heroes/SelectGroundCamera.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/UIRole.h"
#include "menus/shop/PanelAchieve.h"

class HeroHub : public LevelRun {
protected:
    HeroHub() { enterHub(); }
    static int hero() { return DataManager::Instance->curPlayerI; }
    // The state the animator of the current model is in. It needs an open hub, since SelectManager
    // goes away with it.
    static std::string_view played() { return SelectManager::self->current()->myAnimator->state().name; }
    static bool isShown(std::string_view name) { return bool(World::find(name)); }
    // From the preparation of a level.
    static void closeMap() {
        // The pages are closed from the top one down, so all three must be open. The button is
        // looked up below its own page because each of them has one called btnBack.
        for (auto page :
             {EnumUIType::PanelLevelPrepare, EnumUIType::PanelSelectLevel, EnumUIType::PanelSelectMap}) {
            run(0.15f);
            Hand::click(*UIManager::GetUIObject(page)->descendant("btnBack"));
        }
    }
    // A negative way drags to the left and brings the next hero, a positive one the hero before.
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

    // Stepping back from hero 0 wraps round to hero 4. The swipes below cross the same seam: -120
    // leads from 4 to 0, and 120 from 0 back to 4.
    click("btnBefore");
    EXPECT_EQ(hero(), 4);
    EXPECT_EQ(played(), "ComeIn");
    run(0.6f);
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
    // The first wait sees the tapped animation end. The second gives no input, so leaving Idle
    // within its limit must come from the hero himself.
    playUntil("rest", 5, [] { return played() == "Idle"; });
    playUntil("another show", 11, [] { return played() != "Idle"; });

    // Hero 3 isn't owned, so the button only brings a tip, puts the choice back to hero 0 and
    // leaves the hub open.
    click("btnPlay");
    EXPECT_TRUE(isShown("wordTip"));
    EXPECT_EQ(hero(), 0);
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));

    // The general way back doesn't leave the hub, only its own button does, and then the stage
    // with the models must be gone too.
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));
    click("btnBack");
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
    // The swipe leads from hero 1 back to 0 in the middle of the entrance. Button and camera must
    // be there at once, not after the 2.5 that a whole entrance is given above.
    click("hero1");
    swipe(120);
    EXPECT_TRUE(isShown("btnPlay"));
    EXPECT_TRUE(SelectManager::self->cameraTf->active());
    // AnimaPlayStopBtn lies in GameManager, which outlives the hub. Left set by a broken entrance,
    // it would still hold in the panels that follow.
    click("hero1");
    UIManager::CloseUI(EnumUIType::PanelSelectZandor);
    run(0.1f);
    EXPECT_FALSE(GameManager::Instance->AnimaPlayStopBtn);
}

TEST_F(HeroHub, a_hero_cries_as_he_comes_in_and_is_silent_where_he_grows) {
    const SoundManager& sound = *SoundManager::self;
    // Hero 4 has two sounds: one for his entrance, with the sword already in his hand, and another
    // once he rests.
    click("hero4");
    run(0.1f);
    EXPECT_EQ(Sound::speech().clip(), sound.ef_Zandor[4]);
    EXPECT_TRUE(SelectManager::self->current()->HandSword->active());
    playUntil("rest", 5, [] { return played() == "Idle"; });
    run(0.1f);
    EXPECT_EQ(Sound::speech().clip(), sound.ef_ZorIdle[4]);

    click("btnLevelUp");
    run(1);
    // This button belongs to the view that btnLevelUp opened. The hero changes there as well, but
    // no speech may start.
    click("btnHeroNext");
    run(0.1f);
    EXPECT_FALSE(Sound::speech().playing());
}

TEST_F(HeroHub, a_landing_shakes_only_who_lands) {
    const SelectGroundCamera& view = *SelectGroundCamera::Instance;
    click("hero4");
    // The change is made at the first moment of the shake and straight through the panel, so it
    // falls into the shaking. The camera must then end exactly at zero, with no offset kept for
    // the next hero.
    playUntil("his landing", 3, [&] { return view.isShaking(); });
    UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)->OnClickNext();
    run(1.5f);
    picture("hub_after_landing");
    EXPECT_EQ(view.myTF->localPosition(), vec3(0));
}

// The way from the pets to the levels leads over it.
TEST_F(HeroHub, offers_gifts_to_who_stays) {
    PlayerScoreManager::instance->typeInfos = {{PlayerType::纯强弹用户, 1 << 30, -(1 << 30)}};  // always
    // The fixture opened the hub before the types were replaced, so it is opened once more to
    // choose its offer by the new ones.
    UIManager::CloseUI(EnumUIType::PanelSelectZandor);
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
    run(0.3f);
    EXPECT_TRUE(isOpen(EnumUIType::PanelGift_Video));
    UIManager::CloseUI(EnumUIType::PanelSelectZandor);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift_Video)) << "it belongs to the hub";

    UIManager::OpenUI(EnumUIType::PanelSelectPet);
    run(0.3f);
    UIManager::OpenUI(EnumUIType::PanelAchieve);
    run(0.3f);
    Hand::click(*World::all<AchievementCell>().at(0)->obj_Btn);
    waitFor(EnumUIType::PanelSelectMap);
    run(0.3f);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift_Video));
}

TEST_F(HeroHub, offers_no_experience_at_the_last_level) {
    DataManager& data = *DataManager::Instance;
    // Half of INT_MAX is far beyond what the levels ask for, yet leaves room to be added to the
    // experience he already has without overflow.
    data.AddCurPlayerExp(INT_MAX / 2);
    Ref<PanelSelectZandor> hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor);
    // The experience was added behind the panel's back, so the panel has to be told to show it.
    hub->UpdateDisplay();
    EXPECT_EQ(textOf("percent"), "EXP 100%");
    EXPECT_FALSE(isShown("obj_Video"));
    picture("hub_last_level");
}

TEST_F(HeroHub, reduced_builds_lack_some_ways_and_all_others_lead_back) {
    // The panel is opened anew after a flag has changed, so that it is laid out under that flag.
    auto openHub = [] {
        UIManager::CloseUI(EnumUIType::PanelSelectZandor);
        UIManager::OpenUI(EnumUIType::PanelSelectZandor);
        run(0.6f);
    };
    Version::IsApply = true;
    openHub();
    EXPECT_FALSE(isShown("btnLotty") || isShown("giftStrip") || isShown("dungeons"));
    picture("hub_reduced");
    click("btnPet");
    waitFor(EnumUIType::PanelChapterGoal_New);
    run(0.5f);
    picture("goals_reduced");
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));
    run(0.6f);
    walkFromHub();
    picture("prepare_reduced");
    EXPECT_FALSE(isShown("btnSweep") || isShown("btnBox"));
    closeMap();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));
    // The flags are static and would reach into later tests of the same process, so each is put
    // back before the next part.
    Version::IsApply = false;

    Version::IsApply2 = true;
    openHub();
    EXPECT_FALSE(isShown("dungeons"));
    picture("hub_reduced2");
    click("btnPet");
    waitFor(EnumUIType::PanelSelectPet);
    run(0.5f);
    UIManager::CloseUI(EnumUIType::PanelGift);  // a pack for newcomers
    EXPECT_FALSE(isShown("pet4") || isShown("gObjLeftDown"));
    picture("pets_reduced2");
    click("btnPlay");
    waitFor(EnumUIType::PanelSelectChapter_New);
    run(0.5f);
    picture("picker_reduced2");
    EXPECT_FALSE(isShown("btnGold") || isShown("btnRes"));
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));
    Version::IsApply2 = false;
}

// A star box, ten sweeps, another team, and the gold dungeon to its end.
TEST_F(HeroHub, leads_to_all_that_lies_beside_the_road) {
    DataManager& data = *DataManager::Instance;
    // Passed levels count from 0, so 4 means the five levels of the first chapter. With three
    // stars each, its star box can be opened and its levels can be swept.
    data.savePassChapterI = 4;
    std::fill_n(data.chapterStars.begin(), 5, 3);
    data._savePlayers[2].isHave = true;
    // Adds the difference, so that stamina is exactly 10 whatever it was: 30 would get -20. Ten
    // sweeps at one each then leave the 0 checked below.
    EnargyManager::self->updateEnargy(10 - EnargyManager::self->CurEnargy());

    // Waits until the button exists and neither the loading screen nor the panel of new items lies
    // over it, then gives the page a moment before and after the click.
    auto press = [](std::string_view button) {
        playUntil(button, 15, [=] {
            return World::find(button) && !isOpen(EnumUIType::PanelLoading) &&
                   !isOpen(EnumUIType::PanelGetNew);
        });
        run(0.3f);
        click(button);
        run(0.3f);
    };
    press("btnPlay");
    waitFor(EnumUIType::PanelSelectMap);
    run(0.5f);
    picture("map");
    press("chapterItems0");
    press("btnBox");
    picture("star_box");
    int diamonds = count(ItemIdEnum::ZuanShi);
    press("btnReceive");
    EXPECT_GT(count(ItemIdEnum::ZuanShi), diamonds);
    playUntil("all shown", 15, [] { return !isOpen(EnumUIType::PanelGetNew); });
    picture("levels");

    press("levelItems0");
    press("btnSweep");
    picture("sweep");
    int gold = count(ItemIdEnum::JinBi);
    press("btnSweepTen");
    run(2);
    picture("sweep_ten");
    EXPECT_GT(count(ItemIdEnum::JinBi), gold);
    EXPECT_EQ(EnargyManager::self->CurEnargy(), 0);
    press("btnClose");

    // In the preparation this is the second place of the team. The cell with index 2 is the hero
    // made owned above, which turns the team into 0 and 2.
    press("hero1");
    picture("choose_hero");
    Hand::click(*World::find("obj_SelectRole")->child("window/cells")->children().at(2));
    EXPECT_THAT(data.curPlayerArray, testing::ElementsAre(0, 2));
    picture("prepare");

    closeMap();
    // A leftover value shows that the run begins its own count: it must be 0 once the monsters are
    // there, and grow only by hits.
    data.damageCount = 5;
    press("btnGoldLevel");
    waitFor(EnumUIType::PanelGold_new);
    run(0.5f);
    picture("gold_dungeon");
    press("btnFight");
    playUntil("coin monsters", 30, [] {
        return Player::Instance && LevelManger::Instance && !LevelManger::Instance->LevelEnemys.empty();
    });
    EXPECT_EQ(data.damageCount, 0);
    // The key changes every four frames, down in frames 4 to 7 and up in 8 to 11, so that the hero
    // gets new presses and not one long one.
    playUntil("damage", 30, [&] {
        (Time::frame() / 4) % 2 ? Keys::press("J") : Keys::release("J");
        return data.damageCount > 0;
    });
    picture("gold_run");
    // The condition is asked again and again, so the check inside it also proves that monsters
    // never run out before the win. The limit lies a little above the 90 that the level must last.
    playUntil("its end", 95, [] {
        bool isOver = GameManager::gamestate == GameState::Win;
        EXPECT_TRUE(isOver || !LevelManger::Instance->LevelEnemys.empty());
        return isOver;
    });
    EXPECT_GE(LevelManger::Instance->curLevelUsedTm, 90);
    leaveResult();
    EXPECT_EQ(data.GoldChangeNum, 1);
}

TEST_F(HeroHub, heroes_hold_the_weapon_that_was_chosen) {
    for (int who : {1, 4, 0}) {  // one has light around it, and one carries it on his back
        // The weapon is written before the click, so the hero comes in with it.
        SavePlayer& saved = DataManager::Instance->_savePlayers[size_t(who)];
        saved.isHave = true;
        saved.weaponI = 1;
        click(fmt::format("hero{}", who));
        playUntil("rest", 10, [] { return played() == "Idle"; });
        run(0.3f);
        // Two running parts of the same name count once, while a second weapon left visible, such
        // as Sword0 beside Sword1, makes the comparison fail.
        std::set<std::string> held;
        for (auto& part : SelectManager::self->current()->object().allBelow<Mesh>())
            if (const std::string& name = part->object().name();
                part->running() && (name.starts_with("Sword") || name.starts_with("hammer")))
                held.insert(name);
        EXPECT_THAT(held, testing::ElementsAre(who == 4 ? "hammer1" : "Sword1"));
        picture(fmt::format("hub_weapon{}", who));
    }
}
