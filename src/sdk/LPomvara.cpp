/*
 * Starts the publisher's services and turns their answers into settings, rewards and callbacks.
 * wake sets Instance, starts KVOSDK, loads the item store and reads the preset package list;
 * firstFrame then releases the actions that OnInit held back and starts the store manager, the
 * ranking and the logs. Several requests keep their callback in a member or a map until an answer
 * arrives as JSON text through an operation such as CallCommonMethodCallback. Rewards and level
 * questions go to the game through mInf, so they come to nothing before RegisterSDKInf.
 */
#include "sdk/LPomvara.h"

#include <nlohmann/json.hpp>

#include "data/LItemManager.h"
#include "data/LPlayerUtils.h"
#include "data/Numbers.h"
#include "engine/content/Resources.h"
#include "engine/draw/Screen.h"
#include "engine/services/Clipboard.h"
#include "engine/services/Device.h"
#include "engine/services/Messages.h"
#include "sdk/GRewardItem.h"
#include "sdk/KVOSDK.h"
#include "sdk/LBaseData.h"
#include "sdk/LLog.h"
#include "sdk/LLogSender.h"
#include "sdk/LRank.h"
#include "sdk/LSDKManager.h"
#include "sdk/SDKAccount.h"
#include "sdk/SDKMessage.h"
#include "sdk/SDKReceivers.h"

COMPONENT(LPomvara, Component)

Ref<LPomvara> LPomvara::Instance;

static Event<> onInit;
static bool isAlreadyInited = false;

// --- start

void LPomvara::OnInit(Action<> action) {
    // Before firstFrame the action is kept in onInit; afterwards it runs inside this call.
    if (isAlreadyInited)
        action();
    else
        onInit.add(std::move(action));
}

void LPomvara::wake() {
    object().keepAcrossScenes();
    Instance = this;
    LBaseData::appId = appId;
    // Must precede the preset list below, whose isShowCostConfirm may turn it off.
    LBaseData::isNeedCurrencyConfirm = true;
    KVOSDK::Init();
    LItemManager::Instance().LoadConfig();
    constexpr auto preset = "ConfigData/PackageList.json";
    // The preset takes the same way as a list that arrives later; without the file nothing is
    // read.
    if (Resources::exists(preset)) onGotPackageListData(Resources::text(preset).value_or(""));
}

void LPomvara::firstFrame() {
    // Set before the actions run, so that one which calls OnInit itself is served at once and not
    // added to the list being worked through.
    isAlreadyInited = true;
    // The waiting actions run ahead of the set-up of LSDKManager, LRank and LLogSender below, so
    // they can't count on it.
    onInit();
    onInit.clear();
    if (!LSDKManager::Instance) object().add<LSDKManager>();  // the scene names no store
    LSDKManager::Instance->Initialize();
    LRank::Initialize();
    LLogSender::Initialize();
}

// Makes OnInit hold actions back again until the next firstFrame.
void LPomvara::destroyed() {
    isAlreadyInited = false;
}

// Some parameters are settings of the services themselves.
static void applySwitches(const SDKMessage& parameters) {
    // An empty result, from a text that is no whole number, leaves the two flags below as they
    // were.
    auto number = [&](const char* key) { return readWholeNumber(parameters.tryGet(key)); };
    if (auto confirm = number("isShowCostConfirm")) LBaseData::isNeedCurrencyConfirm = *confirm > 0;
    if (auto icon = number("channelIcon")) LBaseData::isOpenChannelIcon = *icon > 0;
    // Here the key's presence decides: an unreadable value is saved as -1, while a list without
    // the key keeps what was saved.
    if (parameters.values.contains("appLog")) LPlayerUtils::Save("appLog", number("appLog").value_or(-1));
}

void LPomvara::onGotPackageListData(const std::string& list) {
    LLog::d("onGotPackageListData:" + list);
    if (list.empty()) return;
    SDKMessage answer = SDKMessage::Parse(list);
    // "param" is parsed a second time, as a message of its own.
    SDKMessage parameters = SDKMessage::Parse(answer.tryGet("param"));
    if (parameters.values.empty()) LLog::w("package list without parameters: " + list);
    // Parameters are merged in whatever the status: a new value replaces the old one, and keys
    // that this list leaves out stay from earlier lists.
    for (auto& [key, value] : parameters.values)
        LBaseData::serverDynamicData[key] = value;
    // The whole list and the settings made from it are taken over just on success.
    if (answer.status > 0) {
        LBaseData::serverControlData = list;
        applySwitches(parameters);
    }
    onGotPackageData();
}

// --- facts

std::string LPomvara::UID() {
    return KVOSDK::user->getUid();
}

std::string LPomvara::NickName() {
    return KVOSDK::user->getNickName();
}

bool LPomvara::isLandscape() const {
    return Screen::size().x > Screen::size().y;
}

bool LPomvara::IsHaveInternet() const {
    bool isPlayed = Screen::isOpen() && !Screen::offscreen();
    return isPlayed ? Device::networkReachable() : testInternetPC;
}

std::string LPomvara::GetActivityNeedDataJson() {
    // Before the game has registered its interface, dropCount is empty and level is 0.
    return nlohmann::json{{"score", LRank::highestScore},
                          {"dropCount", mInf ? mInf->getPackageData() : ""},
                          {"level", GetGameLevel(true)}}
        .dump();
}

const std::string& LPomvara::getChannelID() {
    // An id set in the scene or found earlier wins. While the service answers with an empty one,
    // each call asks again.
    if (chanelId.empty()) {
        chanelId = KVOSDK::user->getChannelId();
        LLog::d("CurrentChannel = " + chanelId);
    }
    return chanelId;
}

// --- redeem codes and rewards

void LPomvara::GetCDKeyData(const std::string& code, Action<bool, const std::string&> callback) {
    // Each code has a receiver of its own: two may be asked for at once.
    auto receiver =
        createCallback("SDK_CDKEY", {this, [this, code, callback](const std::string& reply) {
                                         // The member is filled right before OnGotCDKeyData uses
                                         // it, within one reply, so two codes asked for at once
                                         // can't take each other's callback.
                                         codeCallback_ = [=](bool counted, const std::string& answer) {
                                             // The service hears that the code counted once the
                                             // reward has been given, and before the caller does.
                                             if (counted) KVOSDK::user->codeCounted(code);
                                             callback(counted, answer);
                                         };
                                         OnGotCDKeyData(reply);
                                     }});
    // Captures the receiver's name, not the receiver: the reply travels as a message to the object
    // of that name.
    KVOSDK::user->getCDKey(code, [name = receiver->object().name()](const std::string& reply) {
        Messages::send(name, "OnResult", reply);
    });
}

void LPomvara::OnGotCDKeyData(const std::string& reply) {
    // With exceptions off, bad JSON gives a discarded value, which is left untouched unless the
    // status is 1.
    auto answer = nlohmann::json::parse(reply, nullptr, false);
    bool counted = false;
    if (SDKMessage::Parse(reply).status == 1) {
        // The mark travels with the reward to the game's OnGotServerItemReward, while the callback
        // gets the reply as it came.
        answer["from"] = "cdkey";
        counted = giveUserReward(answer.dump());
    }
    // The member is emptied before the callback runs, so a callback stored there meanwhile isn't
    // wiped out afterwards.
    std::exchange(codeCallback_, nullptr)(counted, reply);
}

bool LPomvara::giveUserReward(const std::string& reply) {
    if (!mInf) return false;
    SDKMessage answer = SDKMessage::Parse(reply);
    // A success without "data" is passed to the game to deal with, yet returns false, so a redeem
    // code doesn't count by it.
    if (answer.status == 1 && !answer.values.contains("data")) {
        mInf->OnGotServerItemReward(reply);
        return false;
    }
    std::vector<GRewardItem> rewards;
    try {
        // All entries are parsed before the first is given, so a bad one in the middle can't leave
        // the player with half a reward.
        rewards = GRewardItem::ParseReply(reply);
    } catch (const FieldError& error) {
        LLog::w(fmt::format("reward reply {} {}", reply, error.what()));
        ShowAlertTip("无效的操作！");
        return false;
    }
    std::string summary;
    for (const GRewardItem& reward : rewards)
        summary += give(reward);
    ShowAlertTip(summary);
    mInf->OnGotServerItemReward(reply);
    return true;
}

// Gives one reward and returns its line for the summary, empty if nothing was given. mInf must be
// set, as giveUserReward has checked.
std::string LPomvara::give(const GRewardItem& reward) {
    auto& store = LItemManager::Instance();
    // May be null, which matters to the two item cases alone; the level cases don't use it.
    const LItem* item = store.GetItem(reward.itemId);
    int passedLevel = mInf->GetGameLevel(true);
    switch (reward.type) {
        case GRewardType::添加物品:
            if (!item) return "";
            // The store and the game are each told of the change, so these two calls belong
            // together.
            store.DealChangeItem(reward.itemId, reward.count, nullptr);
            mInf->ChangeItemCount(reward.itemId, reward.count, true);
            return fmt::format("恭喜你获得{}x{}\n", item->name, reward.count);
        case GRewardType::升级物品:
            if (!item) return "";
            store.UpgradeItem(reward.itemId, reward.count);
            mInf->UpgradeItem(reward.itemId, reward.count, true);
            return fmt::format("恭喜你升级{} x {}级\n", item->name, reward.count);
        case GRewardType::解锁到指定关卡:
            // The count is a target level here. With level 5 passed, a count of 8 opens up to 8
            // and reports 3 levels, while 5 or less gives nothing.
            if (reward.count <= passedLevel) return "";
            mInf->OpenLevel(reward.count, LOpenLevelType::解锁到指定关卡);
            return fmt::format("恭喜你解锁了{}关卡\n", reward.count - passedLevel);
        case GRewardType::解锁后面关卡:
            // The count is a number of further levels here, so it isn't compared with the passed
            // level and is reported as it stands.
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
    // Replaces an earlier listener, so one at a time hears the count.
    mailListener_ = std::move(listener);
    GetNeverReadMailNum();
}
int LPomvara::GetUnReadMailNum() {
    return KVOSDK::user->getNeverReadMailNum();
}
void LPomvara::GetNeverReadMailNum() {
    mailListener_(GetUnReadMailNum());
}
void LPomvara::ShowMailDialog(const std::string&) {
    KVOSDK::user->showMailDialog();
}

// --- other programs and accounts

void LPomvara::GetClipboardContent(Action<const std::string&> callback) {
    // Kept in a member because OnGotClipboardResult can also be called by a message. It isn't
    // cleared, so a later message runs the same callback again.
    clipboardCallback_ = std::move(callback);
    OnGotClipboardResult(Clipboard::text());
}

void LPomvara::OnUIDChanged(const std::string& accounts) {
    // "old" and "new" are parsed once more, each as an account.
    SDKMessage message = SDKMessage::Parse(accounts);
    OnAccountChangedListener(SDKAccount::Parse(message.tryGet("old")),
                             SDKAccount::Parse(message.tryGet("new")));
}

void LPomvara::GameArchive(const std::string&, Action<bool, const std::string&> callback) {
    // A second request before the answer replaces the first one's callback.
    archiveCallback_ = std::move(callback);
}
void LPomvara::OnGameArchiveResult(const std::string& answer) {
    archiveCallback_(SDKMessage::Parse(answer).status == 1, answer);
}

// --- all else

Ref<LSDK_StringCallback> LPomvara::createCallback(const std::string& prefix,
                                                  Action<const std::string&> callback) {
    if (!callback) return {};
    return LSDK_StringCallback::create(prefix, std::move(callback));
}

void LPomvara::CallCommonMethod(const std::string& method, const std::string& parameters,
                                Action<const std::string&> callback) {
    // Keyed by method name: asking for the same method again before its answer drops the earlier
    // callback.
    callbacks_[method] = std::move(callback);
    LLog::d("调用SDK方法 :" + method + " " + parameters);
}
void LPomvara::CallCommonMethodCallback(const std::string& answer) {
    if (answer.empty()) LLog::e("an empty answer to a common method");
    auto found = callbacks_.find(SDKMessage::Parse(answer).tryGet("method"));
    // Runs a copy, so the callback may ask for the same method again and overwrite its own entry
    // while it runs. The entry stays, and a further answer for that method runs it once more.
    if (found != callbacks_.end()) Action(found->second)(answer);
}

void LPomvara::onGotInitLog(const std::string& answer) {
    LLogSender::onGotInitLog(answer);
}
