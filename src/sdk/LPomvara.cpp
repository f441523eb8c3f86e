#include "sdk/LPomvara.h"

#include <nlohmann/json.hpp>

#include "data/LItemManager.h"
#include "engine/content/Resources.h"
#include "engine/services/Messages.h"
#include "sdk/GRewardItem.h"
#include "sdk/KVOSDK.h"
#include "sdk/LBaseData.h"
#include "sdk/LLogSender.h"
#include "sdk/LSDKManager.h"

COMPONENT(LPomvara, Component)

Ref<LPomvara> LPomvara::Instance;

static Event<> onInit;
static bool isAlreadyInited = false;

// --- start

void LPomvara::OnInit(Action<> action) {
    if (isAlreadyInited)
        action();
    else
        onInit.add(std::move(action));
}

void LPomvara::wake() {
    object().keepAcrossScenes();
    Instance = this;
    KVOSDK::Init();
    LItemManager::Instance().LoadConfig();
    constexpr auto preset = "ConfigData/PackageList.json";
    if (Resources::exists(preset)) onGotPackageListData(Resources::text(preset).value_or(""));
}

void LPomvara::firstFrame() {
    isAlreadyInited = true;
    onInit();
    onInit.clear();
    if (!LSDKManager::Instance) object().add<LSDKManager>();  // the scene names no store
    LSDKManager::Instance->Initialize();
    LLogSender::Initialize();
}

void LPomvara::destroyed() {
    isAlreadyInited = false;
}

// Values of answers come as texts, numbers or flags.
static std::string textOf(const nlohmann::json& value) {
    if (value.is_string()) return value.get<std::string>();
    if (value.is_boolean()) return value.get<bool>() ? "1" : "0";
    return value.dump();
}

void LPomvara::onGotPackageListData(const std::string& list) {
    auto answer = nlohmann::json::parse(list, nullptr, false);
    if (!answer.is_object() || !answer.contains("param") || !answer["param"].is_object()) {
        Log::error("package list without parameters: {}", list);
        return;
    }
    for (auto& [key, value] : answer["param"].items())
        LBaseData::serverDynamicData[key] = textOf(value);
}

// --- facts

std::string LPomvara::UID() {
    return KVOSDK::user->getUid();
}

const std::string& LPomvara::getChannelID() {
    if (chanelId.empty()) chanelId = KVOSDK::user->getChannelId();
    return chanelId;
}

// --- redeem codes and rewards

void LPomvara::GetCDKeyData(const std::string& code, Action<bool, const std::string&> callback) {
    if (!IsHaveInternet()) {
        if (mInf) mInf->ShowAlertTip("网络异常，请检查你的网络！");
        callback(false, "网络异常");
        return;
    }
    codeCallback_ = std::move(callback);
    KVOSDK::user->getCDKey(code, [receiver = object().name()](const std::string& reply) {
        Messages::send(receiver, "OnGotCDKeyData", reply);
    });
}

void LPomvara::OnGotCDKeyData(const std::string& reply) {
    bool counted = !reply.empty() && giveUserReward(reply);
    std::exchange(codeCallback_, nullptr)(counted, reply);
}

// Throws FieldError unless the reply is sound from end to end.
static std::vector<GRewardItem> readRewards(const std::string& reply) {
    auto answer = nlohmann::json::parse(reply, nullptr, false);
    if (!answer.is_object()) throw FieldError("is no object");
    if (!answer.contains("status") || textOf(answer["status"]) != "1") throw FieldError("reports a failure");
    if (!answer.contains("data") || !answer["data"].is_array()) throw FieldError("lists nothing");
    std::vector<GRewardItem> rewards;
    for (auto& line : answer["data"])
        rewards.push_back(GRewardItem::Parse(textOf(line)));
    return rewards;
}

bool LPomvara::giveUserReward(const std::string& reply) {
    if (!mInf) return false;
    std::vector<GRewardItem> rewards;
    try {
        rewards = readRewards(reply);
    } catch (const FieldError& error) {
        Log::warning("reward reply {} {}", reply, error.what());
        mInf->ShowAlertTip("无效的操作！");
        return false;
    }
    std::string summary;
    for (const GRewardItem& reward : rewards)
        summary += give(reward);
    mInf->ShowAlertTip(summary);
    mInf->OnGotServerItemReward(reply);
    return true;
}

std::string LPomvara::give(const GRewardItem& reward) {
    auto& store = LItemManager::Instance();
    const LItem* item = store.GetItem(reward.itemId);
    int passedLevel = mInf->GetGameLevel(true);
    switch (reward.type) {
        case GRewardType::添加物品:
            if (!item) return "";
            store.DealChangeItem(reward.itemId, reward.count, nullptr);
            mInf->ChangeItemCount(reward.itemId, reward.count, true);
            return fmt::format("恭喜你获得{}x{}\n", item->name, reward.count);
        case GRewardType::升级物品:
            if (!item) return "";
            store.UpgradeItem(reward.itemId, reward.count);
            mInf->UpgradeItem(reward.itemId, reward.count, true);
            return fmt::format("恭喜你升级{} x {}级\n", item->name, reward.count);
        case GRewardType::解锁到指定关卡:
            if (reward.count <= passedLevel) return "";
            mInf->OpenLevel(reward.count, LOpenLevelType::解锁到指定关卡);
            return fmt::format("恭喜你解锁了{}关卡\n", reward.count - passedLevel);
        case GRewardType::解锁后面关卡:
            mInf->OpenLevel(reward.count, LOpenLevelType::解锁后面关卡);
            return fmt::format("恭喜你解锁了{}关卡\n", reward.count);
        case GRewardType::开启全关卡:
            mInf->OpenLevel(-1, LOpenLevelType::开启全关卡);
            return "恭喜你解锁所有关卡\n";
        case GRewardType::类型未知:
            break;
    }
    return "";
}

// --- mail

void LPomvara::SetMailCountListener(Action<int> listener) {
    listener(KVOSDK::user->getNeverReadMailNum());
}
void LPomvara::ShowMailDialog(const std::string&) {
    KVOSDK::user->showMailDialog();
}
