/*
 * Checks where AddGameItem puts what it is given: heroes, pets, weapons, skins and holy items go
 * into their records, plain goods are counted, and bundles are split into parts. Something already
 * owned becomes other goods, so the tests look at both the record and the item counts. The case
 * tables hold references into the live data and are therefore used without a restart in between.
 */
#include "PlayerFixture.h"

namespace {

class GrantsTest : public PlayerFixture {};

TEST_F(GrantsTest, HeroesAndPetsJoinWithTheirStars) {
    // The references are bound when the table is built, so one loop can look at a different record
    // in each row, before and after the grant.
    struct Case {
        int itemId, stars;
        bool& isHave;
        int& savedStars;
        int expected;
    };
    for (const Case& c : std::initializer_list<Case>{
             {10, 3, hero(2).isHave, hero(2).stageI, 3},
             {133, 1, hero(1).isHave, hero(1).stageI, 2},   // never fewer than it starts with
             {150, 60, hero(3).isHave, hero(3).stageI, 6},  // nor more than there are
             {162, 2, pet(1).isHave, pet(1).petStageI, 2},
             {170, 9, pet(9).isHave, pet(9).petStageI, 5},
         }) {
        EXPECT_FALSE(c.isHave) << c.itemId;
        data->AddGameItem(c.itemId, c.stars);
        EXPECT_TRUE(c.isHave) << c.itemId;
        // The granted stars are held between the starting stars and the greatest number: 1 becomes
        // 2 for hero 1, 60 becomes 6 for a hero, and 9 becomes 5 for a pet.
        EXPECT_EQ(c.savedStars, c.expected) << c.itemId;
    }
    EXPECT_TRUE(hero(2).saveSkins[0].isHave);
}

TEST_F(GrantsTest, WhatIsOwnedAlreadyBecomesOtherGoods) {
    // Granted once beforehand, so that the table below meets them as already owned.
    for (int item : {142, 161})
        data->AddGameItem(item, 1);
    struct Case {
        int itemId, count, becomes, amount;
    };
    for (const Case& c : std::initializer_list<Case>{{9, 1, 81, 10},
                                                     {132, 4, 81, 60},
                                                     {141, 5, 81, 110},
                                                     {9, 6, 81, 0},
                                                     {142, 1, 1, 200},
                                                     {161, 2, 175, 20}}) {
        // Several rows pay in the same item, so the growth is compared and not the total.
        int before = count(c.becomes);
        data->AddGameItem(c.itemId, c.count);
        EXPECT_EQ(count(c.becomes) - before, c.amount) << c.itemId;
    }
    // Up to 6 stars were offered above, but a repeated grant does not raise the hero.
    EXPECT_EQ(hero(0).stageI, 1);
}

TEST_F(GrantsTest, GoodsGoWhereTheyBelong) {
    struct Case {
        int itemId;
        bool& isHave;
    };
    for (const Case& c : std::initializer_list<Case>{{20, hero(0).saveWeapons[2].isHave},
                                                     {27, hero(3).saveWeapons[1].isHave},
                                                     {21, hero(4).saveWeapons[2].isHave},
                                                     {149, hero(2).saveSkins[2].isHave},
                                                     {155, hero(4).saveSkins[2].isHave},
                                                     {39, data->_saveHallows[3].isHave},
                                                     {124, data->isVip}}) {
        EXPECT_FALSE(c.isHave) << c.itemId;
        data->AddGameItem(c.itemId, 1);
        EXPECT_TRUE(c.isHave) << c.itemId;
    }
    // These have no record of their own and are simply counted.
    for (int item : {1, 2, 73, 185}) {
        data->AddGameItem(item, 3);
        EXPECT_EQ(count(item), 3) << item;
    }
    data->AddGameItem(ItemIdEnum::TiLi, 5);
    // Energy is kept by its own manager and not as an item: the 50 of a new game become 55.
    EXPECT_EQ(EnargyManager::self->CurEnargy(), 55);
}

TEST_F(GrantsTest, ASkinThatOldSavesCountAsAnItemIsHisAtTheNextStart) {
    Payment::AddItem(ItemIdEnum::Role05_2, 2);
    // The second start must change nothing: the item is used up, so the 200 are paid only once.
    for (int starts = 0; starts < 2; ++starts) {
        start();
        EXPECT_TRUE(hero(4).saveSkins[2].isHave);
        EXPECT_EQ(count(ItemIdEnum::Role05_2), 0);
        EXPECT_EQ(count(ItemIdEnum::ZuanShi), 200) << "for the second one";
    }
}

TEST_F(GrantsTest, BundlesGiveTheirPartsOnly) {
    data->AddGameItem(ItemIdEnum::QuanJueSeLiBao, 1);
    EXPECT_TRUE(hero(2).isHave && hero(3).isHave && hero(4).isHave);
    // Hero 1 is no part of the bundle, so he must not come along.
    EXPECT_FALSE(hero(1).isHave);
    data->AddGameItem(ItemIdEnum::HuangJinVIP, 1);
    EXPECT_TRUE(pet(2).isHave && hero(3).saveWeapons[2].isHave);
    EXPECT_EQ(hero(4).weaponI, 2);
    data->AddGameItem(ItemIdEnum::ChongWuDaLiBao, 1);
    EXPECT_TRUE(data->isBuyAllPet());
    // Pet 2 was already owned when the last bundle came, yet nothing is added here for him.
    EXPECT_EQ(count(ItemIdEnum::Pet03_SuiPian), 0);
}

TEST_F(GrantsTest, AHeroWhomTheGameLacksChangesNothing) {
    // Relies on the ids between these two being consecutive.
    for (int item = ItemIdEnum::Cindral; item <= ItemIdEnum::CindralGift; ++item) {
        data->AddGameItem(item, 1);
        EXPECT_EQ(count(item), 0);
    }
}

TEST_F(GrantsTest, AWeaponOnlyRisesInStageAndKeepsItsStones) {
    Payment::AddItem(ItemIdEnum::AttackStone01, 1);
    // The stone goes into slot 2 of hero 0's first weapon, under the item id the weapon has now.
    data->SetWeaponStone(data->GetWeaponItemId(0, 0), {{2, data->GetAllStone(false, false)[0]}});
    data->AddGameItem(ItemIdEnum::HongLianZhiHun0, 1);
    // This one is of a lower stage and comes second, so it must not pull the weapon back from
    // stage 3.
    data->AddGameItem(ItemIdEnum::YanZhiHun0, 1);
    EXPECT_EQ(hero(0).saveWeapons[0].weaponStageI, 3);
    EXPECT_EQ(data->GetWeaponItemId(0, 0), ItemIdEnum::HongLianZhiHun0);
    // A weapon's item id changes with its stage and the stones are stored under that id, so they
    // have to move along.
    EXPECT_TRUE(data->GetWeaponStone(ItemIdEnum::HongLianZhiHun0).contains(2));
}

TEST_F(GrantsTest, ChapterProgressUnlocksOnce) {
    auto& unlocks = data->roleConditionUnlock;
    // Placed first, so that a row which unlocks nothing cannot keep the following ones from their
    // turn.
    unlocks.insert(unlocks.begin(), {ItemIdEnum::JinBi, 1, 0});  // neither a hero nor a pet
    data->savePassChapterI = 9;
    data->CheckUnlockRoleOrPet();
    EXPECT_TRUE(hero(1).isHave && pet(1).isHave);
    EXPECT_FALSE(hero(2).isHave);
    data->CheckUnlockRoleOrPet();
    // A second grant would have turned into pieces, so 0 shows that the second check gave nothing.
    EXPECT_EQ(count(ItemIdEnum::Role_SuiPian), 0);
}

}  // namespace
