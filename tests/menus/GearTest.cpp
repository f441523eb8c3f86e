/*
 * Takes weapons, stones, relics and skins through their panels, starting in the hero hub, and
 * compares each step with the saved hero. Prices and merge counts are mostly read from the config
 * tables, and the purse is filled with the exact price, so an amount of 0 afterwards proves both
 * the purchase and its cost. Steps within a test build on each other: the star opens the slot that
 * a stone is later dragged to. Some tests restart the program at the end to see what was really
 * stored.
 */
#include "../GameRun.h"
#include "config/ConfigData.h"
#include "framework/SetParentForDragItem.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/gear/PanelWeapon.h"
#include "menus/gear/StoneBonus.h"
#include "menus/gear/StoneItem.h"
#include "menus/gear/WeaponSlot.h"
#include "menus/heroes/SelectManager.h"

using Id = ItemIdEnum;

// Weapons, stones, relics and skins, each from the hero hub.
class Gear : public GameRun {
protected:
    Gear() {
        startInMainMenu();
        data = DataManager::Instance;
        data->isStoreFree = true;
        enterHub();
    }
    // Drags a stone's cell onto another object.
    static void dragTo(Object& cell, Object& goal) {
        // The pause lets the cells settle after the last change, and the drag goes in 8 steps so
        // that it is seen as movement.
        run(0.15f);
        Hand::drag(Hand::placeOf(cell), Hand::placeOf(goal), 8);
        run(0.4f);
    }
    // Looked up on each call, because the cells follow the stones that are free at the moment. An
    // index without a cell throws.
    Object& freeCell(size_t i) { return *World::find("free")->child("content")->children().at(i); }
    // The stones in the first hero's first weapon, keyed by slot number: slot1 is key 1.
    std::map<int, EnergyStone> inWeapon() { return data->GetWeaponStone(data->GetWeaponItemId(0, 0)); }

    Ref<DataManager> data;
};

TEST_F(Gear, gear_grows) {
    const Equip_Data& first = ConfigData::Instance().equipConfigData[0][1][1];
    click("btnWeapon");
    waitFor(EnumUIType::PanelWeapon);
    run(0.3f);
    picture("weapon");
    have(Id::JinBi, first.costCoin);
    click("btnLevelUp");
    EXPECT_EQ(data->_savePlayers[0].saveWeapons[0].weaponLevel, 2);
    EXPECT_EQ(count(Id::JinBi), 0);
    data->isStoreFree = false;
    World::find<PanelWeapon>()->UpdateDisplay();
    EXPECT_FALSE(World::find("obj_video")) << "free levels are for bought weapons";
    data->isStoreFree = true;
    run(2.5f);

    // Stars open slots
    click("tab1");
    run(0.2f);
    picture("stones_none");
    // A slot without its star leads to the view where stars are raised. One star opens slot3,
    // while slot5 stays locked and refuses a stone further down.
    click("slot3");
    have(Id::Kejishi, 10);
    click("btnUpStar");
    EXPECT_EQ(data->_savePlayers[0].saveWeapons[0].weaponStars, 1);
    run(1.3f);
    picture("weapon_star");
    closeNews();
    run(2.5f);

    // Three equal stones and one better: two cells
    Payment::AddItem(Id::AttackStone01, 6);
    Payment::AddItem(Id::LifeStone01, 1);
    click("tab1");
    run(0.2f);
    // Equal stones share one cell, so the six attack stones are the second cell and the life
    // stone, which sorts before them, is the first.
    Object &life = freeCell(0), &attack = freeCell(1);
    dragTo(attack, *World::find("slot1"));
    ASSERT_EQ(inWeapon().size(), 1u);
    EXPECT_EQ(inWeapon().begin()->first, 1);
    dragTo(life, *World::find("slot1"));  // the old one goes back
    ASSERT_EQ(inWeapon().size(), 1u);
    EXPECT_EQ(inWeapon()[1].stoneId, Id::LifeStone01);
    // A stone can also move within the weapon, from one slot to another.
    dragTo(*World::find("slot1"), *World::find("slot3"));
    EXPECT_EQ(inWeapon().count(3), 1u);
    dragTo(*World::find("slot3"), *World::find("slot5"));  // locked
    EXPECT_EQ(inWeapon().count(3), 1u);
    picture("stones");

    // Merged: each takes as many equal ones as the table says
    const int needed = EnergyStone{Id::AttackStone01, 1}.row().costCrystal;
    // The life stone sits in the weapon now, so the first free cell holds the six attack stones.
    Hand::click(freeCell(0));
    run(0.3f);
    picture("stone");
    click("btnMerge");
    run(0.3f);
    picture("merge");
    click("btnAll");
    run(0.2f);
    // Whole groups become level 2 and the rest stays at level 1. If a merge took 4, six stones
    // would give one of level 2 and leave two, three in all.
    EXPECT_EQ(int(data->GetNeedStone(Id::AttackStone01, 2, true).size()), 6 / needed);
    EXPECT_EQ(int(data->GetNeedStone(Id::AttackStone01, 1, true).size()), 6 % needed);
    EXPECT_EQ(count(Id::AttackStone01), 6 / needed + 6 % needed);

    // Taken out, and broken up
    dragTo(*World::find("slot3"), *World::find("drop"));
    EXPECT_TRUE(inWeapon().empty());
    const EnergyStone broken = data->GetNeedStone(Id::LifeStone01, 1, true).at(0);
    // The stone is broken up while it hangs on the finger. The drag has to end with it, or letting
    // go over the slot would put a stone into the weapon that no longer exists.
    Hand::press(Hand::placeOf(freeCell(0)));
    Hand::move(Hand::placeOf(*World::find("slot1")));
    ASSERT_TRUE(PanelEnergyStone::instance->dragHost->isDraging);
    PanelEnergyStone::instance->Decompose(broken);  // by another finger
    Hand::release();
    EXPECT_TRUE(inWeapon().empty());
    EXPECT_FALSE(PanelEnergyStone::instance->dragHost->isDraging);

    // The second weapon is bought, with the missing gold from the pop-up
    click("tab0");
    click("weapon1");
    run(0.2f);
    picture("weapon_to_buy");
    // Not enough for the weapon, so btnBuy leaves it unowned. The pop-up's button then grants the
    // gold and completes the purchase, and the hero takes the new weapon in hand.
    have(Id::JinBi, 11999);
    click("btnBuy");
    EXPECT_FALSE(data->_savePlayers[0].saveWeapons[1].isHave);
    click("btnBuyCoin");
    run(0.2f);
    EXPECT_TRUE(data->_savePlayers[0].saveWeapons[1].isHave);
    EXPECT_EQ(data->_savePlayers[0].weaponI, 1);
    picture("weapon_bought");
    closeNews();
    click("obj_video");
    EXPECT_EQ(data->_savePlayers[0].saveWeapons[1].weaponLevel, 2);
    picture("weapon_raised");
    pressBack();
    waitFor(EnumUIType::PanelSelectZandor);
    run(0.6f);
    click("btnWeapon");
    waitFor(EnumUIType::PanelWeapon);
    run(0.2f);
    EXPECT_EQ(data->_savePlayers[0].weaponI, 1) << "the panel opens on the weapon in his hand";
    pressBack();
    waitFor(EnumUIType::PanelSelectZandor);

    startProgram();
    waitFor(EnumUIType::PanelMain);
    // Read through the new instance, since the fixture's data was fetched before the restart.
    const SavePlayer& hero = DataManager::Instance->_savePlayers[0];
    EXPECT_EQ(hero.weaponI, 1);
    EXPECT_EQ(hero.saveWeapons[0].weaponLevel, 2);
    EXPECT_EQ(hero.saveWeapons[0].weaponStars, 1);
}

TEST(StoneBonus, next_level_promises_no_more_than_it_gives) {
    // A gain of 1.99% is cut to 1.9 and not rounded up to 2.0. The second is a difference of
    // floats that isn't exactly 0.002, and must still show 0.2.
    const StoneBonus& rate = StoneBonus::all.back();
    EXPECT_EQ(rate.shownGain(0.0199f), " +1.9%");
    EXPECT_EQ(rate.shownGain(0.042f - 0.04f), " +0.2%");
}

TEST_F(Gear, relics_are_bought_and_raised) {
    run(0.3f);
    click("btnHoly");
    waitFor(EnumUIType::PanelHoly);
    run(0.3f);
    picture("relic");
    have(Id::JinBi, 80000);
    click("btnBuy");
    EXPECT_TRUE(data->_saveHallows[2].isHave);
    run(0.5f);
    picture("relic_new");
    closeNews();
    // The level is set behind the panel's back, so another relic is picked and then this one again
    // to show it. The next step costs diamonds, and with no gold left only they can have paid.
    data->_saveHallows[2].hallowLevel = 6;
    click("item3");
    click("item2");
    const int price = ConfigData::Instance().hallowConfigData[2][6].costDiamond;
    have(Id::JinBi, 0);
    have(Id::ZuanShi, price);
    click("btnLevelUp");
    EXPECT_EQ(data->_saveHallows[2].hallowLevel, 7);
    EXPECT_EQ(count(Id::ZuanShi), 0);
    for (const char* item : {"item0", "item1", "item3", "item4"}) {
        click(item);
        run(0.1f);
        picture(fmt::format("relic_{}", item));
    }
    pressBack();
    waitFor(EnumUIType::PanelSelectZandor);
}

TEST_F(Gear, every_hero_shows_his_skins_on_the_stage) {
    for (int who : {1, 4}) {  // one enters before a camera of his own, one flies in
        run(0.6f);
        click(fmt::format("hero{}", who));
        run(4);
        click("btnSkin");
        waitFor(EnumUIType::PanelSkin);
        run(1);
        EXPECT_TRUE(SelectManager::self->cameraTf->active()) << who;
        picture(fmt::format("skins{}", who));

        // Cards go with the finger, and the arrow and a swipe go the same way.
        const glm::vec2 card = Hand::placeOf(*World::find("ring"));
        // Five moves of 20 to the left without letting go, so the picture shows the cards halfway.
        // The release settles on the next skin, from 0 to 1.
        Hand::press(card);
        for (int i = 1; i <= 5; ++i)
            Hand::move(card + glm::vec2(-20.f * float(i), 0));
        picture(fmt::format("skins{}_dragged", who));
        Hand::release();
        run(0.3f);
        EXPECT_EQ(SelectManager::self->triedSkin, 1) << who;
        run(2);
        picture(fmt::format("skins{}_tried", who));
        click("btnRight");
        run(0.3f);
        EXPECT_EQ(SelectManager::self->triedSkin, 2) << who;
        const glm::vec2 stage = Hand::placeOf(*World::find("stage"));
        // A swipe to the right goes back one, from 2 to 1, as dragging to the left went forward.
        Hand::drag(stage, stage + glm::vec2(120, 0));
        run(0.3f);
        EXPECT_EQ(SelectManager::self->triedSkin, 1) << who;
        click("stage");
        run(1.5f);
        picture(fmt::format("skins{}_show", who));
        pressBack();
        waitFor(EnumUIType::PanelSelectZandor);
    }
}

TEST_F(Gear, a_picked_skin_is_kept_once_it_is_owned) {
    click("btnSkin");
    waitFor(EnumUIType::PanelSkin);
    run(1.2f);
    picture("skins");
    for (auto [way, panel] : {std::pair("btnVip", EnumUIType::PanelGift),
                              std::pair("btnVideoGift", EnumUIType::PanelGift_Video)}) {
        click(way);  // the stage ends below them
        EXPECT_TRUE(isOpen(panel)) << way;
        pressBack();
    }
    // The second press may fall into the movement of the first, so the test only asks that some
    // other skin is shown.
    click("btnRight");
    click("btnRight");  // they move still
    run(0.3f);
    EXPECT_NE(SelectManager::self->triedSkin, 0);
    run(1);
    picture("skin_tried");
    pressBack();
    // He doesn't own the skin he tried, so leaving the panel puts him back in his old one.
    EXPECT_EQ(data->_savePlayers[0].curSkinI, 0);

    // Steps to the right until the wanted skin is shown. It would never end for a skin the ring
    // doesn't have.
    auto lookAt = [](int skin) {
        while (SelectManager::self->triedSkin != skin)
            click("btnRight"), run(0.3f);
    };
    auto openAtSkin = [&](int skin) {
        waitFor(EnumUIType::PanelSelectZandor);
        run(0.6f);
        click("btnSkin");
        run(1);
        lookAt(skin);
    };
    openAtSkin(1);
    have(Id::ZuanShi, 880);
    click("obj_buy");
    EXPECT_TRUE(data->_savePlayers[0].saveSkins[1].isHave);
    EXPECT_EQ(count(Id::ZuanShi), 0);
    closeNews();

    // He goes on wearing it while he looks at others, whatever is saved meanwhile.
    lookAt(2);
    // The second skin is only looked at, so the saved one stays the skin he bought.
    EXPECT_EQ(data->_savePlayers[0].curSkinI, 1);

    // One that he wins is his when the lottery closes.
    click("obj_buy");
    ASSERT_TRUE(isOpen(EnumUIType::PanelLotty));
    // Adding the item stands for the win. The skin panel has to notice it when the lottery closes,
    // which it shows by no longer offering the skin for sale.
    data->AddGameItem(Id::Role01_0 + 2, 1);
    run(0.15f);
    // Taken from the lottery's own panel, so that no button of the same name on the panel below is
    // pressed.
    Hand::click(*UIManager::GetUIObject(EnumUIType::PanelLotty)->child("btnBack"));
    EXPECT_FALSE(isOpen(EnumUIType::PanelLotty));
    EXPECT_FALSE(World::find("obj_buy"));
    pressBack();
    EXPECT_EQ(data->_savePlayers[0].curSkinI, 2);

    // One that he owns and picks is kept, wherever the program ends.
    openAtSkin(1);
    // The program restarts while the panel is still open, so the choice must have been stored when
    // the skin came to the front, not when the panel closed.
    startProgram();
    waitFor(EnumUIType::PanelMain);
    EXPECT_EQ(DataManager::Instance->_savePlayers[0].curSkinI, 1);
}
