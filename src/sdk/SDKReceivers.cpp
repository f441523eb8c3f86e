/*
 * Receives the texts of the publisher's platform and passes them to LPomvara or to the callback
 * that waits for them. SDKCallbackInf and SDKLinkUI share the reward handling of RewardReceiver
 * and count on LPomvara::Instance being set. LSDK_StringCallback and HirvAdResultCallback are made
 * for a single request: createReceiver gives them an object with a numbered name, and create sets
 * the callback before it returns the receiver.
 */
#include "sdk/SDKReceivers.h"

#include "engine/core/FieldTypes.h"
#include "sdk/LLog.h"
#include "sdk/LPomvara.h"
#include "sdk/SDKMessage.h"

COMPONENT(RewardReceiver, Component)
COMPONENT(SDKCallbackInf, RewardReceiver)
COMPONENT(SDKLinkUI, RewardReceiver)
COMPONENT(LSDK_StringCallback, Component)
COMPONENT(HirvAdResultCallback, Component)

static void logMessage(const char* operation, const std::string& text) {
    LLog::d(fmt::format("SDKCallbackInf {}:{}", operation, text));
}

// ---------------------------------------------------------------- rewards

void RewardReceiver::giveUserReward(const std::string& reply) {
    logMessage("giveUserReward", reply);
    SDKMessage answer = SDKMessage::Parse(reply);
    // The values are empty for anything but a JSON object with keys. Of the rest only a status of
    // "0" is refused; a missing status reads "" and passes.
    if (answer.values.empty())
        LLog::e("解析出来的数据 = " + reply);
    else if (answer.tryGet("status") != "0")
        LPomvara::Instance->giveUserReward(reply);
}

void RewardReceiver::reduceUserItems(const std::string& item) {
    logMessage("reduceUserItems", item);
}

// ---------------------------------------------------------------- JavaCallback11

void SDKCallbackInf::onMailCountChanged(int count) {
    logMessage("onMailCountChanged", std::to_string(count));
    // The count that was told is only logged, not passed on.
    LPomvara::Instance->GetNeverReadMailNum();
}

void SDKCallbackInf::onGotPackListData(const std::string& list) {
    logMessage("onGotPackListData", list);
    LPomvara::Instance->onGotPackageListData(list);
}

void SDKCallbackInf::onGotCDKey(const std::string& reply) {
    logMessage("onGotCDKey", reply);
    SDKMessage answer = SDKMessage::Parse(reply);
    // Unlike in giveUserReward, a refused or unreadable answer is shown to the player.
    if (answer.values.empty() || answer.tryGet("status") == "0")
        LPomvara::Instance->ShowAlertTip("Invalid Code");
    else
        LPomvara::Instance->giveUserReward(reply);
}

void SDKCallbackInf::commonMethod(const std::string& call) {
    SDKMessage message = SDKMessage::Parse(call);
    logMessage("commonMethod", message.tryGet("method") + "," + message.tryGet("param"));
}
void SDKCallbackInf::jumpPage(const std::string& page) {
    logMessage("jumpPage ", " " + page);
}
void SDKCallbackInf::UseUIMode(int mode) {
    logMessage("UseUIMode", std::to_string(mode));
}

// ---------------------------------------------------------------- SDKLinkUI

Ref<SDKLinkUI> SDKLinkUI::Instance;

void SDKLinkUI::wake() {
    // The platform finds the object by this name, and LSDK_StringCallback::OnResult looks for it
    // too.
    object().setName("SDKLinkUI");
    object().keepAcrossScenes();
    Instance = this;
}

void SDKLinkUI::getNeverReadMailNum() {
    LPomvara::Instance->GetNeverReadMailNum();
}

// ---------------------------------------------------------------- one answer

template <class Receiver>
static Ref<Receiver> createReceiver(const std::string& prefix) {
    // Each receiver type has a count of its own, shared by all its prefixes: adverts get
    // "AdCallback_1", then "AdCallback_2".
    static int asked = 0;  // no two requests share a receiver
    Object& object = World::create(prefix + std::to_string(++asked));
    // The answer may come after the scene has changed, and the object must still be there to hear
    // it.
    object.keepAcrossScenes();
    return object.add<Receiver>();
}

Ref<LSDK_StringCallback> LSDK_StringCallback::create(const std::string& prefix,
                                                     Action<const std::string&> callback) {
    Ref<LSDK_StringCallback> receiver = createReceiver<LSDK_StringCallback>(prefix + "_Result_Callback_");
    receiver->callback = std::move(callback);
    return receiver;
}

void LSDK_StringCallback::OnResult(const std::string& text) {
    // Here only the component goes: the object also carries SDKLinkUI, which must hear later
    // answers.
    if (autoDestroy && object().name().find("SDKLinkUI") != std::string::npos)
        Object::destroyComponent(*this);
    else if (autoDestroy)
        object().destroy();
    callback(text);
}

Ref<HirvAdResultCallback> HirvAdResultCallback::create(PushType kind, AdResult callback) {
    Ref<HirvAdResultCallback> receiver = createReceiver<HirvAdResultCallback>("AdCallback_");
    receiver->kind = kind;
    receiver->OnResultEvt = std::move(callback);
    return receiver;
}

void HirvAdResultCallback::end(bool ok, AdPlayResultCode code, const std::string& text) {
    LLog::d(fmt::format("{}: {}", enumName(code), text));
    int number = 0;
    try {
        // "Video_30" gives the kind Video and the number 30. Without a "_" the whole text is the
        // kind and the number stays 0.
        size_t separator = text.find('_');
        PushType told = readEnum<PushType>(text.substr(0, separator));
        // A value beyond the range of int can't be converted to it, so it is limited first:
        // 3000000000 becomes 2147483647.
        constexpr double most = std::numeric_limits<int>::max();
        if (separator != text.npos)
            number = int(std::clamp(readNumber(text.substr(separator + 1)), -most, most));
        // Set only after both parts were read, so a FieldError leaves the kind that was asked for.
        kind = told;
    } catch (const FieldError& error) {
        // Who waits for this must hear something, or the game stays silent.
        LLog::e(fmt::format("advert result {} {}", text, error.what()));
        // Even an OnSuccess ends as a failure when its text can't be read.
        ok = false;
        code = AdPlayResultCode::未知;
    }
    if (autoDestroy) object().destroy();
    OnResultEvt(ok, kind, code, number);
}
