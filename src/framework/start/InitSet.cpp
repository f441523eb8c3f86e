#include "framework/start/InitSet.h"

#include "config/ConfigData.h"
#include "data/LItemManager.h"
#include "engine/services/Preferences.h"
#include "framework/Clock.h"
#include "framework/DebugUtil.h"
#include "sdk/LPomvara.h"

Ref<InitSet> InitSet::instance;

// Moments that were saved while the clock stood ahead count as now: what waits for them, as stamina and daily
// things do, would come only when their date does.
static void correctSavedMoments() {
    constexpr long mostAhead = 2 * 24 * 60 * 60;  // seconds
    constexpr int firstYear = 2026;               // a clock before it stands wrong itself
    DateTime now = Clock::now();
    if (now.year < firstYear) return;
    for (std::string_view key : Preferences::keys())
        if (auto moment = DateTime::parse(Preferences::getText(key));
            moment && moment->secondsSince(now) > mostAhead)
            Preferences::setText(key, now.text());
}

void InitSet::wake() {
    instance = this;
    ConfigData::Instance();
    if (isClearAll) {
        Preferences::deleteAll();
        // The item store read its counts before.
        LItemManager::Instance().LoadConfig();
    }
    correctSavedMoments();
    std::string channel = LPomvara::Instance ? LPomvara::Instance->chanelId : "";
    DebugUtil::Info(channel.empty() ? "channel_null" : "channel " + channel);
    constexpr const char* developersChannel = "9999999";
    if (!channel.empty() && channel != developersChannel) isTestCode = false;
}

COMPONENT(InitSet, Component)
