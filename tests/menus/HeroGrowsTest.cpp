/*
 * Raises a hero in the hub's upgrade view: level, trained stats, stars, and then the purchase of a
 * second hero. One long test presses the buttons with set amounts of gold, shards and diamonds,
 * and each part relies on the levels reached before it. A restart at the end shows that the
 * results were saved.
 */
#include "../level/LevelRun.h"
#include "config/ConfigData.h"

// In the hero hub's upgrade view.
class HeroGrows : public LevelRun {
protected:
    HeroGrows() {
        data = DataManager::Instance;
        data->isStoreFree = true;
        enterHub();
        click("btnLevelUp");
        run(1);
    }
    // Sets the amount exactly: all that is there is spent first, then the wanted number is added.
    static void setCount(int item, int wanted) {
        Payment::UseItem(item, count(item), item);
        Payment::AddItem(item, wanted);
    }
    static int gold() { return count(ItemIdEnum::JinBi); }
    // Follows the hero shown at the moment, so the same level can give another row after a switch.
    const Hero_Data& row(int level) { return ConfigData::Instance().roleConfigData[data->curPlayerI][level]; }

    Ref<DataManager> data;
};

TEST_F(HeroGrows, gains_levels_stats_and_stars) {
    picture("upgrade");
    // The row of level 1 holds the price of leaving it. With just that much gold, one press gives
    // level 2 and an empty purse.
    const int price = row(1).costCoin;
    setCount(ItemIdEnum::JinBi, price);
    click("btnLevelUp");
    EXPECT_EQ(data->saveRoleLevel, 2);
    EXPECT_EQ(gold(), 0);
    run(0.4f);
    picture("upgrade_level");
    // The purse is empty, yet no pop-up comes: a press this soon is ignored before the price is
    // looked at.
    click("btnLevelUp");  // too quick
    EXPECT_FALSE(isOpen(EnumUIType::PanelTanChu));
    run(1);

    // What is missing comes from the pop-up, and the level with it.
    click("btnLevelUp");
    ASSERT_TRUE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_EQ(data->saveRoleLevel, 2);
    click("btnBuyCoin");
    run(0.3f);
    EXPECT_EQ(data->saveRoleLevel, 3);

    // A stat never gets past its hero's level.
    setCount(ItemIdEnum::JinBi, 100000);
    // Four presses, but the hero is at level 3, so the stat stops at 3 and the others change
    // nothing.
    for (int i = 0; i < 4; ++i)
        Hand::click(*World::find("stats")->child("atk/obj_proptyBtn")), run(0.2f);
    EXPECT_EQ(data->_savePlayers[0].atkLevel, 3);
    run(1);
    picture("upgrade_trained");

    setCount(ItemIdEnum::Role_SuiPian, 100);
    click("tabStars");
    run(0.3f);
    click("btnUpStar");
    run(0.4f);
    EXPECT_EQ(data->_savePlayers[0].stageI, 2);
    run(1);
    picture("upgrade_star");
    click("btnSure");
    run(0.5f);

    // His stars raise what is trained, too, and the promise says so
    click("tabStats");
    Object& life = *World::find("stats")->child("life");
    auto number = [&](const char* label) { return std::stoi(life.child(label)->get<Label>()->text); };
    // Both numbers are read before the press, since it replaces them. The new value must be their
    // exact sum.
    const int before = number("textProsperity"), promised = number("textProsperityAfter");
    run(0.2f);
    Hand::click(*life.child("obj_proptyBtn"));
    EXPECT_EQ(number("textProsperity"), before + promised);
    click("skill1");
    run(0.3f);
    picture("upgrade_skill");
    click("btnClose");
    click("skill2");
    // The back key closes only the skill's panel, and the upgrade view below stays for the next
    // press.
    pressBack();
    EXPECT_FALSE(World::find("obj_SkillPanel"));
    run(1.5f);

    click("btnHeroNext");
    run(1);
    EXPECT_EQ(data->curPlayerI, 1);
    picture("upgrade_locked");
    setCount(ItemIdEnum::ZuanShi, 2000);
    click("btnBuy");
    EXPECT_TRUE(data->_savePlayers[1].isHave);
    playUntil("the new hero", 10, [] { return !isOpen(EnumUIType::PanelGetNew); });
    run(0.3f);
    picture("upgrade_bought");

    click("btnTen");
    // Ten levels on top of 3, pressed while the second hero is shown. The level is shared: after
    // the restart the first hero has 13 as well.
    EXPECT_EQ(data->saveRoleLevel, 13);
    pressBack();
    EXPECT_TRUE(World::find("btnPlay"));
    run(0.6f);
    picture("hub_grown");

    startProgram();
    waitFor(EnumUIType::PanelMain);
    const SavePlayer& hero = DataManager::Instance->_savePlayers[0];
    EXPECT_EQ(hero.level, 13);
    EXPECT_EQ(hero.atkLevel, 3);
    EXPECT_EQ(hero.stageI, 2);
    EXPECT_TRUE(DataManager::Instance->_savePlayers[1].isHave);
}
