/*
 * Answers account questions from the device's id, the save and the content tables. Redeeming a
 * code takes two calls: getCDKey only looks the reply up, and codeCounted marks the code as used.
 * Until the second call, the same code gets its reply again.
 */
#include "sdk/IUser.h"

#include "data/DataManager.h"
#include "data/LPlayerUtils.h"
#include "engine/content/Rows.h"
#include "framework/screens/ExitQuestion.h"

std::string User_Editor::getUid() {
    return LPlayerUtils::imei();
}

std::string User_Editor::getNickName() {
    return LPlayerUtils::GetString("nickname", "PC_" + LPlayerUtils::imei());
}

namespace {
struct CDKey {
    std::string code;
    std::string reply;  // as LPomvara::giveUserReward reads it
    FIELDS(code, reply)
};
}  // namespace

// A code counts once in a save.
static Stored<bool> isUsed(const std::string& code) {
    return Stored<bool>("CDKey" + code);
}

void User_Editor::getCDKey(const std::string& code, Action<const std::string&> callback) {
    for (const CDKey& key : readRows<CDKey>("ConfigData/CDKeys"))
        if (key.code == code && !isUsed(code)) return callback(key.reply);
    // Reached for an unknown code and for a used one alike, so the caller can't tell them apart by
    // the reply.
    callback("");
}

void User_Editor::codeCounted(const std::string& code) {
    isUsed(code) = true;
}

std::string User_Editor::getHelp() {
    return DataManager::Instance->GetText("help_pc");
}
std::string User_Editor::getAbout() {
    return DataManager::Instance->GetText("about_pc");
}

void User_Editor::exitGame() {
    ExitQuestion::Ask();
}
