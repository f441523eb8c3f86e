/*
 * Plays the part of the platform around the running game. Answers are sent as messages to an
 * object and an operation by name, and the first test follows them through rewards, settings,
 * mail, login, accounts and videos. The second checks that a level's start and its failure are
 * both logged.
 */
#include "../level/LevelRun.h"
#include "engine/services/Messages.h"
#include "framework/SoundManager.h"
#include "LogRecorder.h"
#include "menus/front/PanelMain.h"
#include "sdk/KVOSDK.h"
#include "sdk/LBaseData.h"
#include "sdk/LPomvara.h"
#include "sdk/SDKAccount.h"
#include "sdk/SDKReceivers.h"

namespace {

// A platform that has mail, and whose player doesn't watch a video to its end.
struct UserWithMail : User_Editor {
    int getNeverReadMailNum() override { return 3; }
};
// Answers nothing by itself. It makes the receiver for the result and keeps its name, so that the
// test can send the result when it likes.
struct PushThatSkips : IPush {
    void ShowAdAndVideo(int position, AdResult callback) override {
        receiver = HirvAdResultCallback::create(typeAt(position), std::move(callback))->object().name();
    }
    std::string receiver;
};

class ServicesRun : public GameRun {
protected:
    // All of these are static and would otherwise carry this test's platform into the next one.
    ~ServicesRun() override {
        KVOSDK::user = std::make_unique<User_Editor>();
        KVOSDK::push = std::make_unique<IPush>();
        LBaseData::serverDynamicData.clear();
        LBaseData::isNeedCurrencyConfirm = false;
    }
    static void answer(const std::string& object, const char* operation, const char* text) {
        Messages::send(object, operation, text);
        // A message is handled when a frame is played, so its effect can be checked right after
        // this.
        Frame::step();
    }
};

TEST_F(ServicesRun, a_platforms_answers_reach_the_game) {
    startInMainMenu();
    LPomvara& sdk = *LPomvara::Instance;
    DataManager& data = *DataManager::Instance;

    int gold = count(ItemIdEnum::JinBi);
    answer("SDKLinkUI", "giveUserReward", R"({"status": 1, "data": ["1_2_100"]})");
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold + 100);

    int lists = 0;
    sdk.onGotPackageData = [&] { ++lists; };
    answer("JavaCallback11", "onGotPackListData",
           R"({"status": 1, "param": {"isShowCostConfirm": "0", "x": 5}})");
    // A status of 0 doesn't stop x from being taken over as 6, yet the switch for the confirmation
    // stays off.
    answer("JavaCallback11", "onGotPackListData",
           R"({"status": 0, "param": {"isShowCostConfirm": "1", "x": 6}})");
    answer("JavaCallback11", "onGotPackListData", "");
    EXPECT_FALSE(LBaseData::isNeedCurrencyConfirm);
    EXPECT_EQ(LBaseData::GetServerParamI("x", 0), 6);
    // Three answers came, but the callback ran only twice.
    EXPECT_EQ(lists, 2);

    click("btnHiddenButton");
    EXPECT_FALSE(World::find("btnEmail"));
    // Replaced before the message arrives, so that the service and the message agree on 3.
    KVOSDK::user = std::make_unique<UserWithMail>();
    answer("JavaCallback11", "onMailCountChanged", "3");
    EXPECT_TRUE(World::find("mailTips"));
    picture("mail");
    answer("JavaCallback11", "onMailCountChanged", "many");  // a line in the log

    UIManager::GetUIObject(EnumUIType::PanelMain)->get<PanelMain>()->Set360LoginFunc();
    answer("LPomvara", "LeShiLoginStatus", "0");
    EXPECT_FALSE(data.loginChannelSuccess);
    answer("LPomvara", "LoginQHSuccess", "");
    EXPECT_TRUE(data.loginChannelSuccess);

    std::string accounts;
    sdk.OnAccountChangedListener.add([&](const SDKAccount& before, const SDKAccount& now) {
        accounts = before.uid + " " + now.uid + " " + std::to_string(now.userType);
    });
    // One uid is a number and the other a text; both have to arrive as text.
    answer("LPomvara", "OnUIDChanged",
           R"({"old": {"uid": 7}, "new": {"uid": "8", "userType": 2, "changed": 1}})");
    EXPECT_EQ(accounts, "7 8 2");

    // The sound rests while a video runs, also when its result can't be read.
    for (const char* result : {"1", "nonsense"}) {
        auto push = std::make_unique<PushThatSkips>();
        // Taken before the pointer is moved away. The object itself stays where it is, so the
        // reference holds as long as the service does.
        std::string& receiver = push->receiver;
        KVOSDK::push = std::move(push);
        int failed = 0;
        data.OnVideoGiftPackgeClick(
            VideoWatchPos::LackOfDiamondVideo, [](VideoWatchPos) { ADD_FAILURE() << "a skipped video pays"; },
            [&] { ++failed; });
        // Silent as soon as the video is asked for, while neither callback has run.
        EXPECT_EQ(Sound::music().volume(), 0);
        EXPECT_EQ(failed, 0);
        answer(receiver, "OnSkip", result);
        EXPECT_EQ(Sound::music().volume(), 1);
        EXPECT_EQ(failed, 1);
        // The receiver serves one answer and is gone; the next round makes its own.
        EXPECT_FALSE(World::find(receiver));
    }
    EXPECT_EQ(textOf("wordTip"), data.GetText("VIDEO_PLAY_SKIP"));
}

TEST_F(LevelRun, start_and_end_are_logged) {
    // In place before the level is entered, or the log of the start would be missed.
    LogRecorder recorder(LLogType::死亡日志);
    enterLevel(3);
    // A failed assertion inside enterLevel() only leaves that function, so the test has to stop
    // here itself.
    ASSERT_FALSE(HasFailure());
    UIManager::OpenUI(EnumUIType::PanelFailure_New);
    // The first log is the start, with a result of -100, the second the failure, with 0. Their
    // number is asserted because the loop reads both.
    ASSERT_EQ(recorder.logs.size(), 2u);
    for (int i : {0, 1})
        EXPECT_THAT(recorder.logs[size_t(i)],
                    testing::IsSupersetOf(
                        {LogField{"DeathRoadName", "3"}, LogField{"DeathResult", i ? "0" : "-100"}}));
}

}  // namespace
