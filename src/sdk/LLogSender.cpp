/*
 * Turns play, screen changes and spending into named text fields and hands them to KVOSDK::log.
 * Spending arrives by itself once Initialize has registered a listener for item count changes; the
 * other logs are sent by direct calls. The publisher's switches are kept apart in logsFlag, which
 * onGotInitLog replaces and IsLogOn reads.
 */
#include "sdk/LLogSender.h"

#include "data/ItemIdEnum.h"
#include "data/LGameEventDispatcher.h"
#include "data/Numbers.h"
#include "data/Payment.h"
#include "sdk/KVOSDK.h"
#include "sdk/LLog.h"
#include "sdk/LogData.h"
#include "sdk/LPomvara.h"
#include "sdk/SDKMessage.h"

// The cast relies on this handler being registered for LItemCountChangeEvent's tag alone. The sign
// is turned round, so a change of -30 is logged as a count of 30.
static void onItemCountChanged(const LGameEvent& event) {
    auto& change = static_cast<const LItemCountChangeEvent&>(event);
    bool isCurrency = change.itemId == ItemIdEnum::ZuanShi || change.itemId == ItemIdEnum::JinBi;
    if (isCurrency && change.isConsume)
        LLogSender::sendConsumeLog(-change.nums, change.itemId, change.mLogData);
}

static std::vector<int> logsFlag;  // a switch for each kind of log, the first for kind 1

void LLogSender::Initialize() {
    // Turns kinds 1 to 7 on. Running this again drops the switches taken from an answer, so
    // onGotInitLog has to come later.
    logsFlag.assign(7, 1);
    static const OnEvent listener = onItemCountChanged;  // one handler, however often this runs
    LGameEventDispatcher::addListener(LItemCountChangeEvent::EVENT_TAG, listener);
}

// ---------------------------------------------------------------- logs

// Logs of play and spending aren't kept for later.
static bool isOnline() {
    // Also guards the senders below, which use Instance without a test of their own once this has
    // returned true.
    return LPomvara::Instance && LPomvara::Instance->IsHaveInternet();
}

// A start and an end of play share this one record and differ by result: -100 for a start, 1 for a
// win, 0 for a loss.
static void sendPlayRecord(int score, int distance, int reviveCount, int coins, int playTime, int result) {
    if (!isOnline()) return;
    KVOSDK::log->SendLog(LLogType::死亡日志,
                         {{"DeathScore", std::to_string(score)},
                          {"DeathDistance", std::to_string(distance)},
                          {"DeathRoadName", std::to_string(LPomvara::Instance->GetGameLevel(false))},
                          {"DeathRevieveCount", std::to_string(reviveCount)},
                          {"DeathCoinCollection", std::to_string(coins)},
                          {"DeathGameTime", std::to_string(playTime)},
                          {"DeathResult", std::to_string(result)}});
}

void LLogSender::SendStartGameLog() {
    constexpr int started = -100;
    sendPlayRecord(-1, -1, -1, 0, 0, started);
}

void LLogSender::sendPlayLog(bool won, int reviveCount, float distance, int score, float playTime,
                             int coins) {
    // Distance and time lose their fractions: 12.9 is logged as 12.
    sendPlayRecord(score, int(distance), reviveCount, coins, int(playTime), won);
}

// Unlike the play and spending logs, this one is handed over without asking whether there is a
// network.
void LLogSender::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                             const std::string& mark) {
    LLog::d("发送界面跳转日志 ： " + from + "__" + to + "__" + mark);
    KVOSDK::log->SendLog(
        LLogType::页面跳转日志,
        {{"PageType", isPage ? "1" : "2"}, {"PageFrom", from}, {"PageTo", to}, {"PageRemark", mark}});
}

void LLogSender::sendConsumeLog(int count, int itemId, const LogData* record) {
    if (!isOnline()) return;
    // A record that is missing or empty is reported, but the spend is logged all the same.
    if (LogData::IsNullOrEmpty(record))
        LLog::e(fmt::format("调用消费 {}个{} 的日志数据不规范，请检查输出LOG", count,
                            Payment::GetItem(itemId).name));
    // Copying into a value of its own spares the fields below a null test. For item 7, type 1
    // gives a ConsumeHeroId of "1_7" and any other type "4_7".
    LogData spend = record ? *record : LogData::Get(-1, -1, -1, -1);
    KVOSDK::log->SendLog(LLogType::消费日志,
                         {{"ConsumeHeroId", fmt::format("{}_{}", spend.type == 1 ? 1 : 4, spend.forItemId)},
                          {"ConsumeCardNum", std::to_string(itemId)},
                          {"ConsumeItemId", std::to_string(spend.forItemId)},
                          {"ConsumeDiamondNum", std::to_string(count)},
                          {"ConsumePath", std::to_string(spend.pageName)},
                          {"ConsumeMaxLevel", std::to_string(LPomvara::Instance->GetGameLevel(true))}});
}

std::string LLogSender::GetData(const LogData* record) {
    return record ? fmt::format("{}_{}", record->type, record->forItemId) : "-1_-1";
}

// ---------------------------------------------------------------- switches

void LLogSender::onGotInitLog(const std::string& answer) {
    SDKMessage message = SDKMessage::Parse(answer);
    std::optional<std::vector<std::string>> flags = SDKMessage::ParseList(message.data);
    // A failed answer or one without a list leaves the earlier switches as they are.
    if (message.status != 1 || !flags) return;
    logsFlag.clear();
    for (const std::string& text : *flags) {
        std::optional<int> flag = readWholeNumber(text);
        // Flags are found by position, so reading stops at the first bad one instead of skipping
        // it, which would shift the rest. From 1, 0, x, 1 two flags remain, and kinds 3 and up
        // count as off.
        if (!flag) break;
        logsFlag.push_back(*flag);
    }
}

bool LLogSender::IsLogOn(LLogType kind) {
    // A kind of 0 wraps round to the largest size_t, fails the size test and counts as off, as
    // does a kind beyond the list. Just the value 1 means on.
    size_t place = size_t(kind) - 1;
    return place < logsFlag.size() && logsFlag[place] == 1;
}
