/*
 * A single test first sets the shared managers and player data in motion, then compares what they
 * answer with the expected text in one table. The results of callbacks gather in local strings,
 * while the other answers are asked for as the table is built, so all set-up has to stand before
 * it. The singletons keep what one line leaves behind, and later rows depend on it: the stone
 * counts, for example, need both the added stones and the weapon they go into.
 */
#include "config/ConfigData.h"
#include "data/LItemManager.h"
#include "framework/Tool.h"
#include "PlayerFixture.h"
#include "sdk/KVOSDK.h"
#include "sdk/LAllianceAPI.h"
#include "sdk/LFileUtil.h"
#include "sdk/LLogSender.h"
#include "sdk/LogData.h"
#include "sdk/LPaymentSDK.h"
#include "sdk/LSDKManager.h"
#include "sdk/LStepLoggerManager.h"

namespace {

class SmallOperationsTest : public PlayerFixture {};

// What scenes, clips and later code may ask for, though the game itself doesn't.
TEST_F(SmallOperationsTest, AnswerAsTheyPromise) {
    LPomvara& sdk = *LPomvara::Instance;
    // The text starts as "nothing" because the expected answer is empty: only a callback that
    // really ran can make it so. In the same way an empty archive would mean that no result came,
    // as against "kept" or "lost".
    std::string alliances = "nothing", archive;
    LAllianceAPI::call("getAllAlliance", {}, [&](const std::string& text) { alliances = text; });
    sdk.GameArchive("", [&](bool ok, const std::string&) { archive = ok ? "kept" : "lost"; });
    sdk.OnGameArchiveResult(R"({"status": "1"})");
    std::string called;
    // Answers are appended, not assigned, so one for the method "other" or a second one for
    // "share" would show up in the compared text.
    sdk.CallCommonMethod("share", "", [&](const std::string& answer) { called += answer; });
    sdk.CallCommonMethodCallback(R"({"method":"other"})");
    sdk.CallCommonMethodCallback(R"({"method":"share"})");
    LLogSender::onGotInitLog(R"({"status": 1, "data": [1, "0", "x", 1]})");
    // Both rows speak of "items", but the first carries false and is passed over, so "mine" wins
    // over "off". "others" has no row and comes back under its own name.
    World::create("LFileUtil").add<LFileUtil>().replaceCfgs = {{"items", "off", false}, {"items", "mine"}};
    LStepLoggerManager::Instance()->SaveStepSaved(3);

    using Id = ItemIdEnum;
    std::string changes;
    // It has to be registered before the first item is added, or that change would be missing. A
    // "!" would mark a change that came with a log record; none of the expected ones has it.
    data->RegisterItemCountChanged([&](int item, int change, const LogData* record) {
        changes += fmt::format("{}:{}{} ", item, change, record ? "!" : "");
    });
    Payment::AddItem(Id::AttackStone01, 3);
    Payment::AddItem(Id::JinBi, 9);
    // Using items is reported as a negative change: 9 come in, 5 go, and the listener writes "2:9
    // 2:-5 ".
    Payment::UseItem(Id::JinBi, 5, Id::Keldran);
    // This sets the count to 7 without a word to the listener: the expected changes end with the
    // coins.
    LItemManager::Instance().SynchronizeItem(Id::Kejishi, 7, 2);
    EnergyStone inlaid{Id::AttackStone01, 1};
    inlaid.setEquip(true);
    // The key 4 is the slot that the lookup below has to give back in stonePos. Of the three
    // stones added above one now sits in a weapon, which leaves 2 free.
    data->SetWeaponStone(Id::BingLeiPo, {{4, inlaid}});
    auto held = data->GetEquipedStoneByStoneId(Id::BingLeiPo, Id::AttackStone01, 1);

    // Two rows share the keys 1 and 2. The first one stays, so the count is 30 and not 40.
    auto stars = ConfigData::GetStarCostUpDicConf({{1, 2, 30}, {1, 2, 40}});
    // At 1 the curve has come to the last but one of its five points, so x is 3 and not 4.
    vec3 onCurve = Tool::GetPointOnCurve({vec3(0), vec3(1), vec3(2), vec3(3), vec3(4)}, 1);
    // Only the second and third numbers appear in the log text, as "1_59"; without a record it is
    // "-1_-1".
    LogData spend{9, 1, 59, 1};

    // Both sides are text so that flags, numbers and names fit into the same table.
    struct Case {
        std::string_view what;
        std::string is, shall;
    };
    auto text = [](auto value) { return fmt::format("{}", value); };
    // Of the activities only the first 13 characters are compared, which is just the opening key.
    // The distance between bodies is 5 less the radii 1 and 2, so 2.
    const Case cases[] = {
        // the publisher's services
        {"first day", text(KVOSDK::isFirstOpenDay()), "true"},
        {"store", LSDKManager::GetChannelSymbol(LGameChannel::腾讯), "Tencent"},
        {"carrier", LSDKManager::GetChannelSymbol(LGameChannel::移动MM), ""},
        {"SIM card", text(LPaymentSDK::IsCMCard()), "false"},
        {"alliances", alliances, ""},
        {"archive", archive, "kept"},
        {"common method", called, R"({"method":"share"})"},
        {"activities", sdk.GetActivityNeedDataJson().substr(0, 13), R"({"dropCount":)"},
        {"another table", LFileUtil::CheckReplaceFile("items"), "mine"},
        {"same table", LFileUtil::CheckReplaceFile("others"), "others"},
        {"log of levels", text(LLogSender::IsLogOn(LLogType::死亡日志)), "true"},
        {"log of spends", text(LLogSender::IsLogOn(LLogType::消费日志)), "false"},
        {"unknown log", text(LLogSender::IsLogOn(LLogType::页面跳转日志)), "false"},
        {"spend", LLogSender::GetData(&spend), "1_59"},
        {"no spend", LLogSender::GetData(nullptr), "-1_-1"},
        {"step", text(LStepLoggerManager::Instance()->IsStepSend(3)), "true"},
        {"other step", text(LStepLoggerManager::Instance()->IsStepSend(4)), "false"},
        // items
        {"changes", changes, "86:3 2:9 2:-5 "},
        {"synchronised", text(count(Id::Kejishi)), "7"},
        {"free stones", text(data->GetCountStoneByLevel(Id::AttackStone01, 1)), "2"},
        {"stones in weapons", text(data->GetCountStone(Id::AttackStone01)), "1"},
        {"slot of a stone", text(held ? held->stonePos : -1), "4"},
        {"hero of an item", text(data->GetPlayeIndex(Id::HuangJinKeldran)), "4"},
        {"no hero", text(data->GetPlayeIndex(Id::Pet01)), "-1"},
        {"pet of an item", text(data->GetPetIdWithItemId(Id::Pet10)), "9"},
        {"no pet", text(data->GetPetIdWithItemId(Id::Keldran)), "0"},
        {"price", text(data->GetUseItemId(10)), "54"},
        {"no price", text(data->GetUseItemId(11)), "2"},
        {"sound of a hit", data->GetHitAc(1).name(), "hit_heavy"},
        {"no sound", data->GetHitAc(19).name(), ""},
        // numbers
        {"first row counts", text(stars[1][2].count), "30"},
        {"curve", text(onCurve.x), "3"},
        {"between bodies", text(Tool::GetDistanceDisBody(vec3(0), vec3(0, 0, 5), 1, 2)), "2"},
        {"small number", text(Tool::GetAddRandom(1)), "1"},
    };
    // A row that fails doesn't stop the others, and its label tells which one it was.
    for (const Case& c : cases)
        EXPECT_EQ(c.is, c.shall) << c.what;
}

}  // namespace
