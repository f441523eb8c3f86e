/*
 * Checks the energy stones, which are known by an item id and a number counted from 0 for each id.
 * Adding an item registers numbers, and a stone's level and rolled bonus are kept in the
 * preferences under id and number. A stone is either free or in a slot of a weapon, and the tests
 * also restart the game with damaged texts to see which stones are found again.
 */
#include "config/ConfigData.h"
#include "PlayerFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class EnergyStoneTest : public PlayerFixture {
protected:
    // In the saved texts below these are the ids 86 and 101, and the weapon is 16.
    static constexpr int attack = ItemIdEnum::AttackStone01, life = ItemIdEnum::LifeStone01;
    static constexpr int weapon = ItemIdEnum::HuoZhiHun0;

    // As the menus do it.
    void inlay(EnergyStone stone, int slot) {
        // The whole map is read, changed and written back, so the other slots keep their stones.
        std::map<int, EnergyStone> stones = data->GetWeaponStone(weapon);
        stone.setEquip(true);
        stones[slot] = stone;
        data->SetWeaponStone(weapon, stones);
    }
    std::vector<int> unusedNumbers(int id) {
        std::vector<int> numbers;
        // Asks for level 1 only, so a stone that was raised does not appear.
        for (const EnergyStone& stone : data->GetNeedStone(id, 1, true))
            numbers.push_back(stone.index);
        return numbers;
    }
};

TEST_F(EnergyStoneTest, StonesAreInAWeaponOrFree) {
    Payment::AddItem(attack, 3);
    Payment::AddItem(life, 1);
    inlay({attack, 2}, 0);
    inlay({life, 0}, 3);
    start();
    EXPECT_THAT(unusedNumbers(attack), ElementsAre(0, 1));
    EXPECT_EQ(data->GetAllStone(false, false).size(), 2u);
    EXPECT_EQ(data->GetAllStone(true, false).size(), 4u);
    EXPECT_EQ(data->GetWeaponStone(weapon)[3], (EnergyStone{life, 0}));
    // Slots 0 and 3 are taken, so 1 is the first empty one.
    EXPECT_EQ(data->GetSlotPos(weapon), 1);
    EXPECT_FALSE(data->UseStone(attack, 2));  // it would stay in the weapon
    // Each entry is slot, id and number: "3_101_0" is life stone 0 in slot 3.
    EXPECT_EQ(Preferences::getText("AllWeaponStone16"), "0_86_2,3_101_0,");
    EXPECT_EQ(Preferences::getText("StoneIndexDic"), "86:0,1,2,;101:0,;");
}

TEST_F(EnergyStoneTest, ANewStoneKnowsNothingOfTheOneWithItsNumber) {
    Payment::AddItem(attack, 1);
    EnergyStone stone{attack, 0};
    float bonus = stone.atkAdd();
    stone.setLevel(3);
    EXPECT_GT(stone.atkAdd(), bonus);
    EXPECT_TRUE(data->UseStone(attack, 0));
    EXPECT_FALSE(data->UseStone(attack, 0));
    EXPECT_THAT(data->GetAllStone(true, false), IsEmpty());
    Payment::AddItem(attack, 1);
    // The new stone got number 0 again, so this old object now speaks of it. Its level must be 1,
    // not the 3 of its forerunner.
    EXPECT_EQ(stone.level(), 1);
    EXPECT_FALSE(Preferences::has("Stone86_0_AtkAdd"));
}

TEST_F(EnergyStoneTest, AStoneRollsItsBonusOnce) {
    Payment::AddItem(attack, 1);
    EnergyStone stone{attack, 0};
    const EnergyStone_Data& row = ConfigData::Instance().stoneConfigData[1][1];
    float bonus = stone.atkAdd();
    EXPECT_GE(bonus, row.atkBase + row.atkAddMin);
    EXPECT_LE(bonus, row.atkBase + row.atkAddMax);
    // A second call must read the stored roll, not roll again.
    EXPECT_EQ(stone.atkAdd(), bonus);
    // An attack stone rolls no critical rate: it has the bare base value, and nothing is stored
    // for it.
    EXPECT_EQ(stone.critRateAdd(), row.critRateBase);
    EXPECT_FALSE(Preferences::has("Stone86_0_CritRateAdd"));
}

TEST_F(EnergyStoneTest, TheBestStonesComeFirst) {
    Payment::AddItem(attack, 2);
    Payment::AddItem(attack + 1, 1);  // of a higher quality
    // Quality counts before level: the stone of higher quality leads at level 1, then comes number
    // 1 with level 2.
    EnergyStone{attack, 1}.setLevel(2);
    EXPECT_THAT(data->GetAllStone(false, false),
                ElementsAre(EnergyStone{attack + 1, 0}, EnergyStone{attack, 1}, EnergyStone{attack, 0}));
}

TEST_F(EnergyStoneTest, StonesComeBackWhenTheirNumbersAreLost) {
    Payment::AddItem(attack, 8);
    // Of the numbers 0 to 7 this leaves 0, 2, 3 and 7.
    for (int used : {1, 4, 5, 6})
        data->UseStone(attack, used);
    inlay({attack, 2}, 0);
    EnergyStone{attack, 7}.setLevel(3);
    // The broken id hides the whole list. Stone 2 is still named by the weapon and stone 7 by its
    // level; the other two of the four get the lowest free numbers, 0 and 1.
    Preferences::setText("StoneIndexDic", "x86:0,2,3,7,;");
    start();
    EXPECT_EQ(data->GetWeaponStone(weapon).size(), 1u);
    EXPECT_THAT(unusedNumbers(attack), ElementsAre(0, 1));  // as good as 0 and 3
    EXPECT_THAT(data->GetNeedStone(attack, 3, true), ElementsAre(EnergyStone{attack, 7}));
}

TEST_F(EnergyStoneTest, DamagedTextsLoseTheirBadEntriesOnly) {
    Payment::AddItem(attack, 3);
    inlay({attack, 0}, 0);
    inlay({attack, 1}, 1);
    Preferences::setText("AllWeaponStone16", "0_86_0,1_8x_1,9_86_2,2_86_2");
    Preferences::setText("StoneIndexDic", "86:0,1,x,2,;rubbish;7:0,;");
    // Stone 0 loses its own text too, yet stays in slot 0, as the weapon's text still names it.
    Preferences::setText("Stone86_0", "rubbish");
    start();
    EXPECT_THAT(data->GetWeaponStone(weapon), testing::SizeIs(1));
    EXPECT_THAT(unusedNumbers(attack), ElementsAre(1, 2));  // stone 1 is free again
}

}  // namespace
