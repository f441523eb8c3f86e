/*
 * Feeds LPomvara replies, codes and settings as a server would send them, and checks what they
 * change in the player's data and in the switches of LBaseData. Rewards are given completely or
 * not at all, codes are answered later through a callback, and unreadable settings fall back to
 * the caller's default. The remaining tests cover the unlocking of levels, the choice of the store
 * and the log of what is spent.
 */
#include "sdk/LPomvara.h"

#include "../data/PlayerFixture.h"
#include "data/DefaultSDKInfImpl.h"
#include "engine/services/Messages.h"
#include "LogRecorder.h"
#include "sdk/LBaseData.h"
#include "sdk/LSDKManager.h"

using testing::ElementsAre;
using testing::Pair;

namespace {

class LPomvaraTest : public PlayerFixture {
protected:
    LPomvaraTest() { sdk->RegisterSDKInf(std::make_unique<DefaultSDKInfImpl>()); }
    // These values are static and would reach into later tests.
    ~LPomvaraTest() override { LBaseData::serverDynamicData.clear(); }

    Ref<LPomvara> sdk = LPomvara::Instance;
};

TEST_F(LPomvaraTest, RewardsAreCountedOnce) {
    int gold = count(ItemIdEnum::JinBi);
    // An entry holds three numbers, the last one an amount where an item is given: "1_2_100" adds
    // 100 gold and "1_90_2" two of item 90. The status is a text here and a number in other tests;
    // both are accepted.
    EXPECT_TRUE(sdk->giveUserReward(
        R"({"status": "1", "data": ["1_2_100", "1_90_2", "1_59_3", "2_73_3", "3_0_5", "1_9999_1", "8_1_1"]})"));
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold + 100);
    EXPECT_EQ(count(90), 2);
    EXPECT_EQ(data->GetAllStone(false, false).size(), 2u);
    EXPECT_TRUE(data->_savePlayers[1].isHave);
    EXPECT_EQ(data->_savePlayers[1].stageI, 3);
    EXPECT_EQ(Payment::GetItem(ItemIdEnum::Kejishi).Level, 4);
    EXPECT_EQ(data->savePassChapterI, 4);
}

TEST_F(LPomvaraTest, AReplyWithAFaultGivesNothing) {
    int gold = count(ItemIdEnum::JinBi);
    // Several replies put a good entry before the faulty one. The gold must stay as it was even
    // then, so a reply has to be checked to its end before anything is given. 99999999999 is more
    // than a 32-bit number holds.
    for (const char* reply : {
             "",
             "no reply",
             "[]",
             R"({"status": 0, "data": ["1_2_100"]})",
             R"({"data": ["1_2_100"]})",
             R"({"status": 1})",
             R"({"status": 1, "data": "1_2_100"})",
             R"({"status": 1, "data": ["1_2_100", "1_2"]})",
             R"({"status": 1, "data": ["1_2_100", "1_2_many"]})",
             R"({"status": 1, "data": ["1_2_100", "1_2_-5"]})",
             R"({"status": 1, "data": ["1_2_100", "1_2_99999999999"]})",
             R"({"status": 1, "data": ["1_2_100", 7]})",
         }) {
        EXPECT_FALSE(sdk->giveUserReward(reply)) << reply;
        EXPECT_EQ(count(ItemIdEnum::JinBi), gold) << reply;
    }
}

TEST_F(LPomvaraTest, ACodeIsAnsweredInALaterFrame) {
    std::vector<std::pair<std::string, bool>> answers;
    auto redeem = [&](const std::string& code) {
        // The code is copied, because the answer comes after redeem() has returned and its
        // argument is gone. The list is only referred to, as it lives until the end of the test.
        sdk->GetCDKeyData(
            code, [&, code](bool counted, const std::string&) { answers.emplace_back(code, counted); });
    };
    sdk->testInternetPC = false;  // the game knows its codes itself
    redeem("ZANDOR");
    // The callback must not run inside the call itself, only once messages are delivered.
    EXPECT_TRUE(answers.empty());
    Messages::deliver();
    redeem("no such code");
    Messages::deliver();
    EXPECT_THAT(answers, ElementsAre(Pair("ZANDOR", true), Pair("no such code", false)));
    EXPECT_GT(count(ItemIdEnum::ZuanShi), 0);
}

TEST_F(LPomvaraTest, LevelsUnlockUpToTheLast) {
    struct Case {
        int passed, count;
        LOpenLevelType type;
        int passedThen;
    };
    // Opening up to a level leaves the passed count two below it: 5 gives 3, 2 gives 0, and 1000
    // stops at 38. Opening further levels adds to it: 5 and 3 make 8, while 38 and 10 stop at 39.
    const Case cases[] = {
        {1, 5, LOpenLevelType::解锁到指定关卡, 3},     {0, 2, LOpenLevelType::解锁到指定关卡, 0},
        {5, 3, LOpenLevelType::解锁后面关卡, 8},       {38, 10, LOpenLevelType::解锁后面关卡, 39},
        {0, 1000, LOpenLevelType::解锁到指定关卡, 38}, {-1, -1, LOpenLevelType::开启全关卡, 39},
    };
    for (const Case& c : cases) {
        data->savePassChapterI = c.passed;
        DefaultSDKInfImpl().OpenLevel(c.count, c.type);
        EXPECT_EQ(data->savePassChapterI, c.passedThen) << c.passed << " " << c.count;
    }
}

TEST_F(LPomvaraTest, SwitchesComeFromThePackageListOrStayAtTheirDefaults) {
    sdk->onGotPackageListData(
        R"({"status": 1, "param": {"off": "0", "on": 1, "flag": true, "odd": "abc", "x": "2.5"}})");
    // Comes after the good list, whose values must all survive it.
    sdk->onGotPackageListData("rubbish");
    EXPECT_FALSE(LBaseData::GetServerParamB("off", true));
    EXPECT_TRUE(LBaseData::GetServerParamB("on", false));
    EXPECT_TRUE(LBaseData::GetServerParamB("flag", false));
    // "abc" is neither yes nor no, so the default is returned, though the text itself can still be
    // read below.
    EXPECT_TRUE(LBaseData::GetServerParamB("odd", true));
    EXPECT_TRUE(LBaseData::GetServerParamB("missing", true));
    EXPECT_EQ(LBaseData::GetServerParamF("x", 1), 2.5f);
    // "2.5" isn't cut down to 2; as a whole number it counts as unreadable and gives the default.
    EXPECT_EQ(LBaseData::GetServerParamI("x", 1), 1);
    EXPECT_EQ(LBaseData::GetServerParamS("odd", ""), "abc");
}

TEST_F(LPomvaraTest, TheChannelIdTellsTheStore) {
    struct Case {
        std::string symbol, channel;
        LGameChannel expected;
    };
    // Three cases share a symbol and differ only in the channel id, and each leads to another
    // store: an id that is known outweighs the symbol.
    const Case cases[] = {
        {"TENCENT", "", LGameChannel::腾讯},   {"qq", "", LGameChannel::腾讯专版},
        {"other", "", LGameChannel::默认},     {"qq", "1000000", LGameChannel::移动},
        {"qq", "0002160", LGameChannel::电信},
    };
    for (const Case& c : cases) {
        LSDKManager::Instance->scriptDefineSymbol = c.symbol;
        sdk->chanelId = c.channel;
        // The store is worked out here, so symbol and id must be set before.
        LSDKManager::Instance->Initialize();
        EXPECT_EQ(LBaseData::gameChannel, c.expected) << c.symbol << " " << c.channel;
    }
}

TEST_F(LPomvaraTest, SpendingDiamondsOrGoldIsLogged) {
    LogRecorder recorder(LLogType::消费日志);
    for (int item : {ItemIdEnum::ZuanShi, ItemIdEnum::Kejishi}) {
        // More is added than is spent, so that neither purchase fails for want of stock.
        Payment::AddItem(item, 60);
        Payment::UseItem(item, 50, ItemIdEnum::Morwick);
    }
    // Two items were spent in the same way, but only the diamonds leave a log.
    ASSERT_EQ(recorder.logs.size(), 1u);
    // The log may hold more fields than these.
    EXPECT_THAT(recorder.logs[0],
                testing::IsSupersetOf({LogField{"ConsumeHeroId", "4_59"}, LogField{"ConsumeCardNum", "1"},
                                       LogField{"ConsumeDiamondNum", "50"}}));
}

}  // namespace
