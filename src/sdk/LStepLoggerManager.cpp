/*
 * Marks reported steps in Preferences, keyed by step and version, and reads the app and channel
 * ids from a text file of the build. Instance creates the component when there is none yet, and
 * wake makes it known.
 */
#include "sdk/LStepLoggerManager.h"

#include "engine/content/Resources.h"
#include "engine/services/Preferences.h"
#include "sdk/LLog.h"

COMPONENT(LStepLoggerManager, Component)

static Ref<LStepLoggerManager> instance;

Ref<LStepLoggerManager> LStepLoggerManager::Instance() {
    // Counts on wake to have set instance by the time add returns.
    if (!instance) World::create("LStepLoggerManager").add<LStepLoggerManager>();
    return instance;
}

void LStepLoggerManager::wake() {
    object().keepAcrossScenes();
    instance = this;
}

void LStepLoggerManager::SendStep(int) {
    LLog::e("StepLoggerManager的调用游戏可以取消发送 2017年7月18日10:33:25");
}

static std::string keyOf(int step, int version) {
    return fmt::format("Step_Logger_{}{}", step, version);
}
void LStepLoggerManager::SaveStepSaved(int step) {
    Preferences::setInt(keyOf(step, version), 1);
    Preferences::flush();
}
bool LStepLoggerManager::IsStepSend(int step) const {
    return Preferences::getInt(keyOf(step, version)) == 1;
}

void LStepLoggerManager::ReadConfig() {
    struct File {
        const char *name, *appId, *channelId;  // and the keys that it uses
    };
    for (const File& file :
         {File{"cha.chg", "gameId", "channelId"}, File{"devad_res/config.txt", "lt_appid", "lt_channelid"}}) {
        // The first file found settles it, even if it holds neither key; the second is read only
        // when the first is absent.
        if (!Resources::exists(file.name)) continue;
        std::string text = Resources::text(file.name).value_or("");
        // Lines that end in CR and LF would otherwise leave the CR at the end of an id.
        std::erase_if(text, [](char c) { return c == '\\' || c == '\r'; });
        for (std::string_view line : split(text, '\n')) {
            std::vector<std::string_view> parts = split(line, '=');
            // "gameId=12" gives the parts "gameId" and "12"; a line without "=" has no value and
            // is skipped.
            if (parts.size() < 2) continue;
            if (parts[0].starts_with(file.appId)) appId = parts[1];
            if (parts[0].starts_with(file.channelId)) channelId = parts[1];
        }
        return;
    }
}
