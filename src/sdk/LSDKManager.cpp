#include "sdk/LSDKManager.h"

#include <algorithm>

#include "engine/core/Type.h"
#include "sdk/KVOSDK.h"
#include "sdk/LChannelID.h"

COMPONENT(LSDKManager, Component)

Ref<LSDKManager> LSDKManager::Instance;

namespace {
struct Store {
    std::string_view symbol;
    LSDKType type;
    LGameChannel channel;
};
constexpr Store stores[] = {
    {"baidu", LSDKType::Baidu, LGameChannel::百度},   {"qihoo", LSDKType::Qihoo, LGameChannel::奇虎360},
    {"tecent", LSDKType::QQ, LGameChannel::腾讯},     {"tencent", LSDKType::QQ, LGameChannel::腾讯},
    {"qq", LSDKType::QQ, LGameChannel::腾讯专版},     {"letv", LSDKType::LeTV, LGameChannel::乐视},
    {"uuc", LSDKType::None, LGameChannel::悠悠村},    {"cmmm", LSDKType::None, LGameChannel::移动MM},
    {"pps", LSDKType::PPS, LGameChannel::PPS},        {"pure", LSDKType::None, LGameChannel::小米纯净包},
    {"anzhi", LSDKType::AnZhi, LGameChannel::安智包}, {"momo", LSDKType::Momo, LGameChannel::陌陌包},
};
}  // namespace

void LSDKInstance::ExitGame() {
    KVOSDK::ExitGame();
}

void LSDKManager::wake() {
    object().keepAcrossScenes();
    Instance = this;
}

void LSDKManager::Initialize() {
    std::string symbol = scriptDefineSymbol;
    std::ranges::transform(symbol, symbol.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    auto store = std::ranges::find(stores, symbol, &Store::symbol);
    bool known = store != std::end(stores);
    sdkInstance.type = known ? store->type : LSDKType::None;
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
