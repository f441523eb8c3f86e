#include "framework/start/InitSet.h"

#include "config/ConfigData.h"
#include "data/LItemManager.h"
#include "engine/services/Preferences.h"
#include "framework/DebugUtil.h"
#include "sdk/LPomvara.h"

Ref<InitSet> InitSet::instance;

void InitSet::wake() {
    instance = this;
    ConfigData::Instance();
    if (isClearAll) {
        Preferences::deleteAll();
        // The item store read its counts before.
        LItemManager::Instance().LoadConfig();
    }
    std::string channel = LPomvara::Instance ? LPomvara::Instance->chanelId : "";
    DebugUtil::Info(channel.empty() ? "channel_null" : "channel " + channel);
    constexpr const char* developersChannel = "9999999";
    if (!channel.empty() && channel != developersChannel) isTestCode = false;
}

COMPONENT(InitSet, Component)
