/*
 * Checks how a player advances and what the menus show of it: experience and levels, the choice of
 * team and pets, prices, power, achievements, red points, gold rewards, videos and texts. Most
 * tests set the live data by hand, call one method of DataManager and read the data back. Some
 * read the expected numbers from ConfigData, so they follow the game's tables; the power test
 * fills the tables itself.
 */
#include "config/ConfigData.h"
#include "data/GoldWorth.h"
#include "data/VideoOffer.h"
#include "framework/SoundManager.h"
#include "PlayerFixture.h"

using testing::ElementsAre;

namespace {

class ProgressTest : public PlayerFixture {
protected:
    static int heroNeeds(int level) { return ConfigData::Instance().roleConfigData[0][level].needExp; }
    static int petNeeds(int pet, int level) {
        return ConfigData::Instance().petConfigData[pet][level].needExp;
    }
};

TEST_F(ProgressTest, ExperienceRaisesAllHeroesTogether) {
    EXPECT_FALSE(data->AddCurPlayerExp(heroNeeds(1) - 1));
    // With the call before, this pays exactly for levels 1, 2 and 3 and leaves 5 over, so the
    // heroes stand at level 4.
    EXPECT_TRUE(data->AddCurPlayerExp(1 + heroNeeds(2) + heroNeeds(3) + 5));
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(hero(i).level, 4);
    EXPECT_EQ(data->saveRoleExp, 5);
    EXPECT_EQ(data->GetAchieve(AchievementType::LEVEL_BREAK)->CurrentValue, 4);
}

TEST_F(ProgressTest, ExperienceStaysAtTheLastLevel) {
    constexpr int most = std::numeric_limits<int>::max();
    data->AddCurPlayerExp(most);
    // A second time, since now the sum would overflow; the experience has to stop at the greatest
    // int.
    data->AddCurPlayerExp(most);
    EXPECT_EQ(data->saveRoleLevel, 25);
    EXPECT_FALSE(data->AddCurPlayerExp(10));
    EXPECT_EQ(data->saveRoleExp, most);
}

TEST_F(ProgressTest, APetAtItsStarsLimitLearnsNothing) {
    // With 2 stars a pet may grow to level 20, so it is at its limit here.
    pet(2) = {.isHave = true, .petLevel = 20, .petStageI = 2};
    EXPECT_FALSE(data->AddCurPetExp(100000, 2));
    EXPECT_EQ(pet(2).curPetExp, 0);
    pet(2).petLevel = 19;
    // The limit only decides whether the pet may eat at all. A meal begun at 19 counts in full and
    // carries it past 20 to 22.
    EXPECT_TRUE(data->AddCurPetExp(petNeeds(2, 19) + petNeeds(2, 20) + petNeeds(2, 21), 2));
    EXPECT_EQ(pet(2).petLevel, 22);
}

TEST_F(ProgressTest, TheBestTeamHasMostStarsThenLevelsThenPower) {
    data->curPlayerArray = {0, -1};
    data->GetTeamRoles();
    EXPECT_THAT(data->curPlayerArray, ElementsAre(0, -1));  // one hero makes no team

    hero(1).isHave = hero(3).isHave = true;
    // Heroes 1 and 3 are equal in stars and level, so power decides: 1200 beats 900. Hero 0 has
    // most power of the three but fewer stars.
    hero(1).stageI = hero(3).stageI = 2;
    hero(4).stageI = 6;  // not owned
    DataManager::fighterPower = {5000, 900, 0, 1200, 9000};
    data->GetTeamRoles();
    EXPECT_THAT(data->curPlayerArray, ElementsAre(3, 1));
    // The first of the team also becomes the current hero.
    EXPECT_EQ(data->curPlayerI, 3);
}

TEST_F(ProgressTest, TheBestPetsAreOwnedOnes) {
    pet(4) = {.isHave = true, .petLevel = 1, .petStageI = 1};
    data->GetTeamPets();
    EXPECT_THAT(data->curPetArray, ElementsAre(4, -1, -1));  // pet 0 has as many stars
    EXPECT_TRUE(data->CheckCurPetIsFight(4));
    // -1 fills the empty places of the array, but must not count as a pet that fights.
    EXPECT_FALSE(data->CheckCurPetIsFight(-1));
    pet(1) = {.isHave = true, .petLevel = 3, .petStageI = 1};
    pet(2) = {.isHave = true, .petLevel = 3, .petStageI = 1};
    pet(7) = {.isHave = true, .petLevel = 1, .petStageI = 4};
    data->GetTeamPets();
    // Pet 7 leads by its stars. Pets 1 and 2 beat pet 4 by level, and between equals the lower
    // number comes first.
    EXPECT_THAT(data->curPetArray, ElementsAre(7, 1, 2));
    EXPECT_EQ(data->curPetI, 7);
    // With three pets in place there is no free one left, which -1 tells.
    EXPECT_EQ(data->GetIsPetFightFull(), -1);
}

TEST_F(ProgressTest, StarPricesFollowTheStars) {
    Hero_Data heroRow;
    heroRow.costTechnologyStone = "50;80;120";
    hero(0).stageI = 2;
    // The price is the entry at stars - 1: 2 stars give the second, 80. At 4 stars the list has
    // ended and the price is 0.
    EXPECT_EQ(data->GetRoleCostUpNumStart(heroRow), 80);
    hero(0).stageI = 4;
    EXPECT_EQ(data->GetRoleCostUpNumStart(heroRow), 0);

    Equip_Data weaponRow;
    // The id is hero * 3 + weapon, so 1 * 3 + 1 = 4.
    weaponRow.id = 4;  // hero 1, weapon 1
    weaponRow.costTechnologyStone = "50;80";
    // Weapon stars count from 0, so here the number itself is the index: 1 star gives 80.
    hero(1).saveWeapons[1].weaponStars = 1;
    EXPECT_EQ(data->GetWeaponCostUpNumStart(weaponRow), 80);
}

// The rows are made for the sum: hero 0 has 3 stars, a stone, a holy item and a pet, hero 1 has 2 stars and
// no stone.
TEST_F(ProgressTest, PowerCountsEverythingThatMakesAHeroStrong) {
    ConfigData& tables = ConfigData::Instance();
    // Emptied first, so that no row of the game's own content enters the sum.
    tables.roleConfigData = {};
    tables.proptyConfigData = {};
    tables.equipConfigData = {};
    for (int i = 0; i < 5; ++i) {
        tables.roleConfigData.inner(i).add(1, {.id = i,
                                               .baselife = 1000,
                                               .baseatk = 100,
                                               .basecritRate = 0.05f,
                                               .basecritDamage = 0.5f,
                                               .basedodgeRate = 0.03f});
        tables.proptyConfigData.inner(i).add(
            1, {.id = i, .life = 50, .atk = 10, .critRate = 0.01f, .critDamage = 0.04f, .dodgeRate = 0.01f});
        // Row i * 3 is the first weapon of hero i, at stage 1 and level 1.
        tables.equipConfigData.inner(i * 3).inner(1).add(1, {.lifeAdd = 80,
                                                             .atkAdd = 10,
                                                             .critRateAdd = 0.01f,
                                                             .critDamageAdd = 0.05f,
                                                             .dodgeRateAdd = 0.002f});
    }
    tables.hallowConfigData = {};
    tables.hallowConfigData.inner(1).add(
        1, {.lifeAddPercent = 0.1f, .atkAddPercent = 0.2f, .critRateAddPercent = 0.1f});
    tables.petConfigData = {};
    tables.petConfigData.inner(0).add(
        1, {.life = 100, .atk = 10, .critRate = 0.1f, .critDamage = 0.5f, .petBasic = 40});
    tables.stoneConfigData = {};
    tables.stoneConfigData.inner(1).add(1, {.lifeBase = 7, .atkBase = 6});

    pet(0) = {.isHave = true, .petStageI = 2};
    data->_saveHallows[1].isHave = true;
    hero(0).stageI = 3;
    hero(0).saveSkills[1].skillLevel = 2;
    hero(0).saveSkills[2].skillLevel = 3;
    Payment::AddItem(ItemIdEnum::AttackStone01, 1);
    data->SetWeaponStone(data->GetWeaponItemId(0, 0), {{0, data->GetAllStone(false, false)[0]}});
    data->GetPower();
    EXPECT_EQ(DataManager::fighterPower[0], 1729);
    // Hero 1 is not owned and still gets a power of his own.
    EXPECT_EQ(DataManager::fighterPower[1], 1565);
    // The achievement takes the power of hero 0 alone, not a sum over the heroes.
    EXPECT_EQ(data->GetAchieve(AchievementType::POWER_BREAK)->CurrentValue, 1729);
}

TEST_F(ProgressTest, ReachedAchievementsComeFirst) {
    auto places = [this] {
        std::vector<int> ids;
        for (const AchievementSaveData& saved : data->dicAchieve)
            ids.push_back(saved.ID);
        return ids;
    };
    std::vector<int> before = places();
    ASSERT_EQ(before.size(), 18u);
    AchievementSaveData* kills = data->GetAchieve(AchievementType::KILL_ENEMY);
    // The target is read before SortAchieve, which may move the entry that kills points to.
    int target = data->GetAchieveDataById(kills->ID)->TargetValue[0];
    data->RaiseAchievement(AchievementType::KILL_ENEMY, target);
    EXPECT_TRUE(data->CheckAchievePoint());
    data->SortAchieve();
    // The expected order is the old one with id 9 taken out and put in front: the other 17 must
    // keep their places.
    std::erase(before, 9);
    before.insert(before.begin(), 9);
    EXPECT_EQ(places(), before);
    data->RaiseAchievement(AchievementType(77), 1);  // no such row: only the log tells

    start();
    EXPECT_EQ(data->GetAchieve(AchievementType::KILL_ENEMY)->CurrentValue, target);
}

TEST_F(ProgressTest, RedPointsShowWhatCanBePaid) {
    data->saveRoleLevel = 5;
    data->SetSaveData();
    // -1 asks whether any of them can be raised, a number asks for that one only.
    EXPECT_FALSE(data->CheckRolePoint(-1) || data->CheckSkillPoint(-1) || data->CheckWeaponPoint());

    RolePropty_Data training = data->GetCurRolePropTy_data(2);
    Payment::AddItem(ItemIdEnum::JinBi, training.costCoin);
    // One diamond more than the price, but the coins are just equal to it. Training wants more
    // than its price of both, so the single coin below makes the difference.
    Payment::AddItem(ItemIdEnum::ZuanShi, training.costDaimond + 1);
    EXPECT_FALSE(data->CheckRolePoint(2));
    Payment::AddItem(ItemIdEnum::JinBi, 1);
    EXPECT_TRUE(data->CheckRolePoint(2) && data->CheckRolePoint(-1));
    hero(0).critRateLevel = 5;  // trained as far as the hero's level
    EXPECT_FALSE(data->CheckRolePoint(2));

    int price = ConfigData::Instance().skillUpConfigData[1][1].costStarDust;
    // For a skill the exact price is enough, unlike for training.
    Payment::AddItem(ItemIdEnum::XingZhiChen, price);
    EXPECT_TRUE(data->CheckSkillPoint(1));
    hero(0).saveSkills[1].skillLevel = 5;  // as good as its hero
    // Plenty to pay with, so only the skill's level can hold the point back.
    Payment::AddItem(ItemIdEnum::XingZhiChen, 10000);
    EXPECT_FALSE(data->CheckSkillPoint(1));

    Payment::AddItem(ItemIdEnum::JinBi, 10000);
    EXPECT_TRUE(data->CheckWeaponPoint());

    Payment::AddItem(ItemIdEnum::PetAddNomalExp, 1);
    EXPECT_FALSE(data->CheckPetPoint()) << "nobody eats it";
    // 2 stars allow level 20: at 19 the pet may still eat, at 20 no longer.
    for (auto [level, mayEat] : {std::pair(19, true), {20, false}}) {
        pet(3) = {.isHave = true, .petLevel = level, .petStageI = 2};
        EXPECT_EQ(data->CheckPetPoint(), mayEat) << level;
    }

    data->curPlayerI = 3;  // not owned
    EXPECT_FALSE(data->CheckRolePoint(-1) || data->CheckSkillPoint(-1) || data->CheckWeaponPoint());
}

// What tables and code look up must be there.
TEST_F(ProgressTest, ContentHasAllStarsAndDropLibraries) {
    // A list shorter than the greatest number of stars would leave some stars without a row.
    for (int i = 0; i < 5; ++i)
        EXPECT_GE(data->GetCurRoleStarProptyList(i).size(), size_t(SavePlayer::maxStars));
    for (int i = 0; i < 10; ++i)
        EXPECT_GE(data->GetCurPetStarProptyList(i).size(), size_t(PetProperty::maxStars));
    // From this id on, the entries name drop libraries and not items.
    for (auto& [id, levels] : ConfigData::Instance().levelProduceConfigData)
        if (id >= DataManager::IndexBossLevelData)
            for (const ItemList& entry : levels[1].produces) {
                const DropLibriay* library = data->GetDropLibriayById(entry.id);
                ASSERT_TRUE(library) << entry.id;
                // A drop must be a known item, whose itemId is not 0, and one that is counted
                // rather than kept in a record.
                for (const DropItem& drop : library->listItem)
                    EXPECT_TRUE(Payment::GetItem(drop.dropId).itemId && !isKeptInRecords(drop.dropId))
                        << drop.dropId;
            }
}

// Else nobody would enter the gold dungeon, or pick up a coin.
TEST_F(ProgressTest, GoldIsWorthItsFightAtEachStage) {
    for (int level = 0; level < DataManager::ChapterMaxNum; ++level) {
        // GoldWorth::now() depends on how far the player is, so this moves it along with the loop.
        data->savePassChapterI = level;
        const GoldWorth& worth = GoldWorth::now();
        const StageProduce_Data& pay = ConfigData::Instance().levelProduceConfigData[level][level + 1];
        const int first = pay.produces[0].maxNum, again = pay.produces2[0].maxNum;
        // A third of the greatest damage must already pay more than playing the level again, while
        // the most of the dungeon stays under twice the first reward.
        EXPECT_GT(worth.ofDungeon(worth.goldDamageMax / 3), again) << level;
        EXPECT_LT(worth.mostOfDungeon(), 2 * first) << level;
        constexpr int coinsOfLevel = 30;
        // If the first reward were 1000, thirty coins would have to be worth more than 20.
        EXPECT_GT(worth.coin * coinsOfLevel, first / 50) << level;
    }
}

TEST_F(ProgressTest, VideosPaySomeTimesADay) {
    int refused = 0;
    auto watch = [&](VideoWatchPos place) {
        // The award is bound to the manager of this moment, which changes with each start.
        data->OnVideoGiftPackgeClick(place, {&*data, &DataManager::WatchVideoGetAward}, [&] { ++refused; });
    };
    auto begin = [&] {
        start();
        World::create("SoundManager").add<SoundManager>();  // rests while a video runs
    };
    begin();
    for (int i = 0; i < 3; ++i)
        watch(VideoWatchPos::LackOfDiamondVideo);
    // Three videos pay 10 each.
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 30);
    EXPECT_EQ(data->curDiamondVideoShowCnt, 3);
    // Each video also adds 20 points to the 200 at the start.
    EXPECT_EQ(PlayerScoreManager::instance->PlayerScore(), 260);
    EXPECT_FALSE(data->HasAd(VideoWatchPos::LackOfDiamondVideo));
    // Each place has its own count, so coins are still on offer when diamonds are used up.
    EXPECT_TRUE(data->HasAd(VideoWatchPos::LackOfCoinVideo));

    begin();  // on the same day
    watch(VideoWatchPos::LackOfDiamondVideo);
    // The count outlives the restart, so a fourth video on the same day is refused.
    EXPECT_EQ(refused, 1);
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 30);
    Clock::set(DateTime{2026, 5, 11, 8});
    // The new day is noticed while the game runs, without a start in between.
    watch(VideoWatchPos::LackOfDiamondVideo);
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 40);

    // Heroes and pets share a place, and each has its part of it.
    auto learned = [&] { return std::pair(data->saveRoleLevel, data->saveRoleExp); };
    data->OnClickVideoLevelUp(VideoWatchPos::PanelSelectRole);
    const auto once = learned();
    EXPECT_GT(once, std::pair(1, 0));
    data->OnClickVideoLevelUp(VideoWatchPos::PanelSelectRole);
    // The second click gives the heroes nothing, as their one turn is used; the pets still have
    // theirs.
    EXPECT_EQ(learned(), once);
    EXPECT_EQ(VideoOffer::petExp.left(), 1);
    EXPECT_EQ(VideoOffer::heroExp.left(), 0);
}

TEST_F(ProgressTest, TextsFollowTheLanguage) {
    data->SetGameLanguage(LanguageEnum::Chinese);
    EXPECT_EQ(data->GetText("CONFIRM"), "确定");
    data->SetGameLanguage(LanguageEnum::Korean);
    std::string english = data->GetText("CONFIRM");
    // An unknown key comes back as it is, so a text equal to its key would mean that none was
    // found.
    EXPECT_NE(english, "CONFIRM");
    start();
    // The choice of language is kept over a restart.
    EXPECT_EQ(data->CurrentLanguage, LanguageEnum::Korean);
    EXPECT_EQ(data->GetText("CONFIRM"), english);
    EXPECT_EQ(data->GetText("no such key"), "no such key");
}

}  // namespace
