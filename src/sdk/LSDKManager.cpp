/*
 * Finds the build's store in a fixed table by scriptDefineSymbol and takes the service type and
 * the game channel from it; GetChannelSymbol searches the same table the other way round. The
 * symbol must be set before Initialize runs, as it is read only there. The component outlives
 * scene changes and is reached through Instance once wake has run.
 */
#include "sdk/LSDKManager.h"

#include <algorithm>

#include "engine/core/Type.h"
#include "sdk/LChannelID.h"
#include "sdk/LPaymentSDK.h"

COMPONENT(LSDKManager, Component)

Ref<LSDKManager> LSDKManager::Instance;

namespace {
struct Store {
    std::string_view symbol;
    LSDKType type;
    LGameChannel channel;
};
// The order counts where a channel stands twice: GetChannelSymbol takes the first match, so 腾讯
// gives "Tencent" and not "Tecent".
constexpr Store stores[] = {
    {"Baidu", LSDKType::Baidu, LGameChannel::百度},   {"Qihoo", LSDKType::Qihoo, LGameChannel::奇虎360},
    {"Tencent", LSDKType::QQ, LGameChannel::腾讯},    {"Tecent", LSDKType::QQ, LGameChannel::腾讯},
    {"QQ", LSDKType::QQ, LGameChannel::腾讯专版},     {"LeTV", LSDKType::LeTV, LGameChannel::乐视},
    {"uuc", LSDKType::None, LGameChannel::悠悠村},    {"cmmm", LSDKType::None, LGameChannel::移动MM},
    {"PPS", LSDKType::PPS, LGameChannel::PPS},        {"Pure", LSDKType::None, LGameChannel::小米纯净包},
    {"AnZhi", LSDKType::AnZhi, LGameChannel::安智包}, {"Momo", LSDKType::Momo, LGameChannel::陌陌包},
};

bool isSameName(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, tolower, tolower);
}
}  // namespace

void LSDKInstance::ExitGame() {
    LPaymentSDK::exitGame();
}

void LSDKManager::wake() {
    object().keepAcrossScenes();
    Instance = this;
}

void LSDKManager::Initialize() {
    auto store = std::ranges::find_if(
        stores, [this](const Store& store) { return isSameName(store.symbol, scriptDefineSymbol); });
    bool known = store != std::end(stores);
    sdkInstance.type = known ? store->type : LSDKType::None;
    // A carrier's id below replaces only this channel; sdkInstance.type stays that of the store.
    LBaseData::gameChannel = known ? store->channel : LGameChannel::默认;

    // The phone carriers are told by the channel id, whatever the build's name.
    if (LChannelID::IsCMMM())
        LBaseData::gameChannel = LGameChannel::移动MM;
    else if (LChannelID::IsCM())
        LBaseData::gameChannel = LGameChannel::移动;
    else if (LChannelID::IsCU())
        LBaseData::gameChannel = LGameChannel::联通;
    else if (LChannelID::IsCT())
        LBaseData::gameChannel = LGameChannel::电信;
}

std::string LSDKManager::GetChannelSymbol(LGameChannel channel) {
    auto store = std::ranges::find(stores, channel, &Store::channel);
    // 移动MM has a row in the table but is a carrier, so it has to be ruled out by itself; the other
    // carriers have no row.
    if (store == std::end(stores) || channel == LGameChannel::移动MM) return "";
    return std::string(store->symbol);
}
