/*
 * Checks what survives when the game is closed and started again. A test changes the live data or
 * writes raw preference keys, calls start(), which rebuilds the world and reads the save anew, and
 * compares the result. start() replaces data, so hero() and pet() must be called again afterwards;
 * a reference taken before it belongs to the old manager. The last part forks a program that keeps
 * saving, kills it at shifting moments and compares two saved values that one action changes
 * together.
 */
#include <sys/wait.h>

#include "config/ConfigData.h"
#include "data/GoldWorth.h"
#include "level/LevelInfor.h"
#include "level/Victory.h"
#include "PlayerFixture.h"

using testing::ElementsAre;
namespace fs = std::filesystem;

namespace {

class DataManagerSaveTest : public PlayerFixture {};

TEST_F(DataManagerSaveTest, ANewPlayerHasTheFirstHeroWithItsWeaponAndSkin) {
    EXPECT_TRUE(hero(0).isHave && hero(0).saveWeapons[0].isHave && hero(0).saveSkins[0].isHave);
    for (int i = 1; i < 5; ++i)
        EXPECT_FALSE(hero(i).isHave || hero(i).saveSkins[0].isHave);
    // The starting stars are there before the hero or pet is owned: hero 4 is not owned, yet
    // already has 4.
    EXPECT_EQ(hero(4).stageI, 4);
    EXPECT_EQ(pet(6).petStageI, 4);
    // -1 marks an empty place in both arrays.
    EXPECT_THAT(data->curPlayerArray, ElementsAre(0, -1));
    EXPECT_THAT(data->curPetArray, ElementsAre(0, -1, -1));
    EXPECT_EQ(data->savePassChapterI, -1);
    EXPECT_TRUE(data->isNoDead);
    EXPECT_EQ(data->BossChangeNum, 3);
}

TEST_F(DataManagerSaveTest, EveryPartOfTheSaveComesBack) {
    data->saveRoleLevel = 7;
    data->saveRoleExp = 12;
    hero(3).isHave = true;
    hero(3).stageI = 5;
    hero(3).dodgeRateLevel = 9;
    hero(3).saveSkins[2].isHave = true;
    hero(3).curSkinI = 2;
    hero(0).curSkinI = 1;  // only tried on
    hero(3).saveWeapons[1] = {.weaponLevel = 14, .weaponStars = 2, .isHave = true};
    hero(3).weaponI = 1;
    hero(3).saveSkills[2].skillLevel = 11;
    pet(9) = {
        .isHave = true, .petLevel = 33, .petStageI = 5, .curPetExp = 21, .saveSkills = {{{2}, {3}, {4}}}};
    data->_saveHallows[4] = {.isHave = true, .hallowLevel = 6};
    data->savePassChapterI = 12;
    data->savePassHardChapterI = 3;
    data->chapterStars[12] = 2;
    data->chapterHardStars[39] = 3;
    data->receiveBox[7] = data->receiveHardBox[0] = true;
    data->curPlayerArray = {3, 0};
    data->curPetArray = {-1, 9, 0};
    data->isNoDead = false;
    data->isPlaySkill2[5] = true;
    data->SetSaveData();
    // These two are set after SetSaveData, so they have to reach the save without another call of
    // it.
    data->TryPetId = 4;
    data->SuiPian = 177;

    start();

    EXPECT_EQ(data->saveRoleLevel, 7);
    EXPECT_EQ(data->saveRoleExp, 12);
    // Only saveRoleLevel was set to 7; the heroes take their level from it.
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(hero(i).level, 7);
    // Skin 0 was not set above and a new player lacks it, so it has to come with owning the hero.
    EXPECT_TRUE(hero(3).isHave && hero(3).saveSkins[0].isHave && hero(3).saveSkins[2].isHave);
    EXPECT_FALSE(hero(3).saveSkins[1].isHave);
    EXPECT_EQ(hero(3).stageI, 5);
    EXPECT_EQ(hero(3).dodgeRateLevel, 9);
    EXPECT_EQ(hero(3).curSkinI, 2);
    // Skin 1 was chosen for hero 0 without being marked as owned, so the choice falls back to skin
    // 0.
    EXPECT_EQ(hero(0).curSkinI, 0);
    EXPECT_EQ(hero(3).weaponI, 1);
    EXPECT_EQ(hero(3).saveWeapons[1].weaponLevel, 14);
    EXPECT_EQ(hero(3).saveWeapons[1].weaponStars, 2);
    EXPECT_TRUE(hero(3).saveWeapons[1].isHave);
    EXPECT_EQ(hero(3).saveSkills[2].skillLevel, 11);
    EXPECT_TRUE(pet(9).isHave);
    EXPECT_EQ(pet(9).petLevel, 33);
    EXPECT_EQ(pet(9).petStageI, 5);
    EXPECT_EQ(pet(9).curPetExp, 21);
    EXPECT_EQ(pet(9).saveSkills[2].skillLevel, 4);
    EXPECT_TRUE(data->_saveHallows[4].isHave);
    EXPECT_EQ(data->_saveHallows[4].hallowLevel, 6);
    EXPECT_EQ(data->savePassChapterI, 12);
    EXPECT_EQ(data->savePassHardChapterI, 3);
    EXPECT_EQ(data->chapterStars[12], 2);
    EXPECT_EQ(data->chapterHardStars[39], 3);
    EXPECT_TRUE(data->receiveBox[7] && data->receiveHardBox[0]);
    EXPECT_THAT(data->curPlayerArray, ElementsAre(3, 0));
    // The empty first place stays where it was: the order of the places is part of the save.
    EXPECT_THAT(data->curPetArray, ElementsAre(-1, 9, 0));
    EXPECT_FALSE(data->isNoDead);
    EXPECT_TRUE(data->isPlaySkill2[5]);
    EXPECT_EQ(data->TryPetId, 4);
    EXPECT_EQ(data->SuiPian, 177);
}

TEST_F(DataManagerSaveTest, DamagedValuesBecomeTheNearestValidOnesOrTheDefault) {
    // This value and the pets 5 and 3 are sound; they must outlive the damage around them.
    hero(2).stageI = 3;
    data->curPetArray = {5, 4, 3};
    data->SetSaveData();
    // The raw values are written after SetSaveData, so they are what start() finds.
    Preferences::setInt("Player2SaveWeaponI0Level", 999);
    Preferences::setInt("Player1Stage", 60);
    Preferences::setInt("SavePetI3Level", -4);
    Preferences::setInt("savePassChapterI", 77);
    Preferences::setText("savePassHardChapterI", "rubbish");
    Preferences::setText("PlayerArray", "2_x");
    Preferences::setText("PetArray", "5_99_3");
    Preferences::setText("lastTime", "yesterday");

    start();

    // The table's first index is hero * 3 + weapon, so hero 2 with weapon 0 is row 6. The level
    // 999 drops to the limit of the weapon's stage.
    const WeaponProperty& weapon = hero(2).saveWeapons[0];
    EXPECT_EQ(weapon.weaponLevel,
              ConfigData::Instance().equipConfigData[2 * 3][weapon.weaponStageI][1].levelLimit);
    EXPECT_EQ(hero(1).stageI, 6);
    EXPECT_EQ(pet(3).petLevel, 1);
    EXPECT_EQ(data->savePassChapterI, 39);
    // A number out of range moves to the nearest end, as 77 does to 39, but a text that is no
    // number gives the default, here -1.
    EXPECT_EQ(data->savePassHardChapterI, -1);
    // "2_x" gives the starting team and not {2, -1}: the readable half is not kept.
    EXPECT_THAT(data->curPlayerArray, ElementsAre(0, -1));
    // Here each part is a number, so only 99 changes, to the last pet, 9.
    EXPECT_THAT(data->curPetArray, ElementsAre(5, 9, 3));
    EXPECT_EQ(DateTime(data->lastTime), Clock::now());
    EXPECT_EQ(hero(2).stageI, 3);
    data->GetPower();  // finds all its rows
}

// Another version's tables may end earlier: what the player reached there waits for the next one.
TEST_F(DataManagerSaveTest, LevelsBeyondTheTablesStayInTheSave) {
    constexpr int reached = 999;
    const char* keys[] = {"saveRoleLevel", "Player2SaveWeaponI0Level", "SavePetI3Level"};
    for (const char* key : keys)
        Preferences::setInt(key, reached);
    start();
    // In play the levels are cut to what the tables hold, and GetPower must get along with them.
    for (int level : {data->saveRoleLevel, hero(2).saveWeapons[0].weaponLevel, pet(3).petLevel})
        EXPECT_LT(level, reached);
    data->GetPower();  // finds all its rows
    // Loading and computing must not write the cut level back, or the 999 would be lost.
    for (const char* key : keys)
        EXPECT_EQ(Preferences::getInt(key), reached) << key;

    // Once the game itself changes the level, the new value replaces the waiting 999.
    pet(3).petLevel = 2;
    data->SetSaveData();
    EXPECT_EQ(Preferences::getInt("SavePetI3Level"), 2);
}

TEST_F(DataManagerSaveTest, ADamagedDeviceIdLosesNothing) {
    Payment::AddItem(ItemIdEnum::ZuanShi, 30);
    const std::string id = Preferences::getText("imei");
    std::string scribbled = id;
    // The three kinds of damage are one changed character, only the last character left, and an
    // empty text.
    ++scribbled[3];
    for (const std::string& damaged : {scribbled, id.substr(id.size() - 1), std::string()}) {
        Preferences::setText("imei", damaged);
        start();
        EXPECT_EQ(count(ItemIdEnum::ZuanShi), 30) << damaged;
        // The old id must be written back, not a new one. This also lets the next round start from
        // a whole id.
        EXPECT_EQ(Preferences::getText("imei"), id);
    }
}

TEST_F(DataManagerSaveTest, DailyCountsStartAgainOnANewDayOnly) {
    // Uses up the day's chances. It captures this, not the manager, so after a restart it works on
    // the new data.
    auto play = [this] {
        data->BossChangeNum = 0;
        data->GoldChangeNum = 0;
        data->curGiftVideoTime = 4;
        data->curCoinVideoShowCnt = 20;
        data->isHaveBuy = true;
        Payment::AddItem(ItemIdEnum::DayActivePoint, 60);
    };
    play();
    // Still the day on which the fixture started, one minute before midnight: nothing may be given
    // back.
    Clock::set(DateTime{2026, 5, 10, 23, 59});
    start();
    EXPECT_EQ(data->BossChangeNum, 0);
    EXPECT_EQ(data->curCoinVideoShowCnt, 20);

    // The dates cover the next day, a jump over months, and a new year, where both day and month
    // are smaller than the day before.
    for (DateTime nextDay : {DateTime{2026, 5, 11}, DateTime{2026, 12, 31}, DateTime{2027, 1, 1}}) {
        Clock::set(nextDay);
        EXPECT_EQ(data->curGiftVideoTime, 0);  // without a restart
        EXPECT_EQ(data->curCoinVideoShowCnt, 0);
        EXPECT_FALSE(data->isHaveBuy);
        start();
        EXPECT_EQ(data->BossChangeNum, 3);
        EXPECT_EQ(data->GoldChangeNum, 2);
        EXPECT_EQ(data->curGiftVideoTime, 0);
        EXPECT_EQ(count(ItemIdEnum::DayActivePoint), 0);
        // Uses the counts up again, so that the next date has something to restore.
        play();
    }
}

TEST_F(DataManagerSaveTest, AClockThatStoodAheadGivesNothingAndStopsNothing) {
    Clock::set(DateTime{2027, 9, 1});
    start();
    Clock::set(DateTime{2026, 5, 10, 12});
    data->BossChangeNum = 0;
    start();
    // Going back from September 2027 to May 2026 is no new day, so the used chances stay used.
    EXPECT_EQ(data->BossChangeNum, 0);
    Clock::set(DateTime{2026, 5, 11});
    start();
    // The remembered day must have followed the clock back, or the player would wait until
    // September 2027.
    EXPECT_EQ(data->BossChangeNum, 3);
}

TEST_F(DataManagerSaveTest, DevelopersUnlockStaysWithinTheLevels) {
    data->AllUnLock(60);
    EXPECT_EQ(data->savePassChapterI, 39);
    EXPECT_EQ(data->savePassHardChapterI, 39);
    // Unlocking opens the chapters but earns no stars.
    EXPECT_EQ(data->chapterStars[0], 0);
}

// ---------------------------------------------------------------- kills

// Something that changes several values at once, again and again.
struct Deed {
    const char* name;
    void (*run)(DataManager& data);
    int (*timesDone)(DataManager& data);
    int (*timesPaid)(DataManager& data);  // the same by another value
};

// The same as the fixture's count(), which is protected and so out of reach for the lambdas below.
static int owned(int itemId) {
    return Payment::GetItem(itemId).Count;
}
constexpr int money = 1000000;

static const Deed deeds[] = {
    {"Purchase",
     [](DataManager& data) {
         // The first purchase also fills the purse to exactly one million, so later the missing
         // coins tell the number of purchases: after 3 of them saveRoleExp is 3 and 999997 coins
         // are left.
         if (data.saveRoleExp == 0) Payment::AddItem(ItemIdEnum::JinBi, money - owned(ItemIdEnum::JinBi));
         Payment::UseItem(ItemIdEnum::JinBi, 1, ItemIdEnum::Role_Exp);
         ++data.saveRoleExp;
         data.SetSaveData();
     },
     [](DataManager& data) { return data.saveRoleExp; },
     [](DataManager& data) { return data.saveRoleExp == 0 ? 0 : money - owned(ItemIdEnum::JinBi); }},
    {"Victory",
     [](DataManager& data) {
         // Set before each settle, so that a victory counts as one met difficulty and pays the
         // least gold reward. Dividing the coins by that reward then gives the number of
         // victories.
         data.selectChapterMode = GoldDungeon;
         data.isMeetDif = true;
         Victory::settle();
     },
     [](DataManager& data) { return int(data.GetAchieve(AchievementType::MEET_DIFFICULTIES)->CurrentValue); },
     [](DataManager&) { return owned(ItemIdEnum::JinBi) / GoldWorth::now().goldRewardMinNum; }}};

class Kills : public PlayerFixture, public testing::WithParamInterface<Deed> {};

// A program that does the deed in each frame is killed again and again: it must never have saved a part of
// it.
TEST_P(Kills, LeaveWholeDeeds) {
    // The path is worked out once before fork(), so parent and child open the same save.db
    // although their process ids differ.
    fs::path folder = fs::temp_directory_path() / fmt::format("save-{}", getpid());
    fs::create_directory(folder);
    const Deed& deed = GetParam();

    // Runs in the forked child and does not return; each turn of the loop stands for one frame of
    // the game.
    auto doUntilKilled = [&] {
        Preferences::open(folder / "save.db");
        start();
        for (;;) {
            deed.run(*data);
            Preferences::endFrame();
            usleep(100);
        }
    };
    auto killOften = [&] {
        constexpr int enough = 12, most = 100;  // kills of programs that had done something, and of all
        int done = 0, counted = 0;
        useconds_t patience = 150000;  // microseconds until a kill; grows while the machine is slower
        for (int round = 0; counted < enough; ++round) {
            // The exit codes tell the cases apart: 0 is success, 1 a deed saved in part, 2 too few
            // useful kills in 100 rounds.
            if (round == most) _exit(2);
            pid_t child = fork();
            if (child == 0) doUntilKilled();
            // Each round waits 997 microseconds longer than the last, so the kills fall on
            // different points of a frame: round 5 waits 154985 at the first patience.
            usleep(patience + 997 * useconds_t(round));
            // SIGKILL cannot be caught, so the child gets no chance to finish its saving.
            kill(child, SIGKILL);
            // The child must be gone before its file is opened here.
            waitpid(child, nullptr, 0);
            Preferences::open(folder / "save.db");
            start();
            // A child killed before it saved a new deed proves nothing. Such a round does not
            // count, and the next child gets 50 milliseconds more.
            if (deed.timesDone(*data) > done)
                ++counted;
            else
                patience += 50000;
            done = deed.timesDone(*data);
            if (deed.timesPaid(*data) != done) _exit(1);
            // Closed before the next fork(), so that the child opens the file itself instead of
            // inheriting this connection.
            Preferences::close();
        }
        _exit(0);
    };
    // In this style the test program is started again for the death test, and killOften runs in
    // that new process.
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // forking needs a program without other threads
    EXPECT_EXIT(killOften(), testing::ExitedWithCode(0), "");
    fs::remove_all(folder);
}

// The names become part of the test names, so each must be unique and made of letters, digits or
// underscores.
INSTANTIATE_TEST_SUITE_P(DataManagerSave, Kills, testing::ValuesIn(deeds),
                         [](auto& info) { return info.param.name; });

}  // namespace
