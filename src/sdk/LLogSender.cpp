#include "sdk/LLogSender.h"

#include "data/ItemIdEnum.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "framework/DebugUtil.h"
#include "sdk/KVOSDK.h"
#include "sdk/LogData.h"
#include "sdk/LPomvara.h"

static void onItemCountChanged(const LGameEvent& event) {
    auto& change = static_cast<const LItemCountChangeEvent&>(event);
    bool isCurrency = change.itemId == ItemIdEnum::ZuanShi || change.itemId == ItemIdEnum::JinBi;
    if (isCurrency && change.isConsume)
        LLogSender::sendConsumeLog(-change.nums, change.itemId, change.mLogData);
}

void LLogSender::Initialize() {
    static const OnEvent listener = onItemCountChanged;  // one handler, however often this runs
    LGameEventDispatcher::addListener(LItemCountChangeEvent::EVENT_TAG, listener);
}

void LLogSender::sendPlayLog(bool won, int reviveCount, float distance, int score, float playTime,
                             int coins) {
    if (!LPomvara::Instance->IsHaveInternet()) return;
    KVOSDK::log->SendLog(LLogType::死亡日志,
                         {{"DeathScore", std::to_string(score)},
                          {"DeathDistance", std::to_string(int(distance))},
                          {"DeathRoadName", std::to_string(LPomvara::Instance->GetGameLevel(false))},
                          {"DeathRevieveCount", std::to_string(reviveCount)},
                          {"DeathCoinCollection", std::to_string(coins)},
                          {"DeathGameTime", std::to_string(int(playTime))},
                          {"DeathResult", won ? "1" : "0"}});
}

void LLogSender::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                             const std::string& mark) {
    DebugUtil::Info("发送界面跳转日志 ： " + from + "__" + to + "__" + mark);
    KVOSDK::log->SendLog(
        LLogType::页面跳转日志,
        {{"PageType", isPage ? "1" : "2"}, {"PageFrom", from}, {"PageTo", to}, {"PageRemark", mark}});
}

void LLogSender::sendConsumeLog(int count, int itemId, const LogData* record) {
    if (!LPomvara::Instance || !LPomvara::Instance->IsHaveInternet()) return;
    if (LogData::IsNullOrEmpty(record))
        Log::error("调用消费 {}个{} 的日志数据不规范，请检查输出LOG", count, Payment::GetItem(itemId).name);
    LogData spend = record ? *record : LogData::Get(-1, -1, -1, -1);
    KVOSDK::log->SendLog(LLogType::消费日志,
                         {{"ConsumeHeroId", fmt::format("{}_{}", spend.type == 1 ? 1 : 4, spend.forItemId)},
                          {"ConsumeCardNum", std::to_string(itemId)},
                          {"ConsumeItemId", std::to_string(spend.forItemId)},
                          {"ConsumeDiamondNum", std::to_string(count)},
                          {"ConsumePath", std::to_string(spend.pageName)},
                          {"ConsumeMaxLevel", std::to_string(LPomvara::Instance->GetGameLevel(true))}});
}
