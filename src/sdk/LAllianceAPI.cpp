/*
 * Checks an operation's name and its number of arguments against a fixed table, logs the outcome
 * and hands the callback an empty text. An unknown name or a wrong count goes to the error log, a
 * right call to the debug log. The callback runs in all three cases, before call returns.
 */
#include "sdk/LAllianceAPI.h"

#include <algorithm>

#include "sdk/LLog.h"

namespace {
struct AllianceOperation {
    std::string_view name;
    // Compared for equality, so both too few and too many arguments are reported.
    size_t arguments;
};
constexpr AllianceOperation operations[] = {
    {"createAlliance", 3},
    {"getAllAlliance", 0},
    {"queryAllianceByName", 1},
    {"queryAllianceById", 1},
    {"getAllianceUsers", 1},
    {"intentJoinAlliance", 3},
    {"getIntentJoinAllianceDatas", 1},
    {"accessJoinAlliance", 3},
    {"refuseJoinAlliance", 2},
    {"leaveAlliance", 2},
    {"upgradeAlliance", 2},
    {"updateAllianceInfo", 3},
    {"modifyAllianceInfo", 3},
    {"uploadEnterGameStatus", 1},
    {"uploadExitGameStaus", 1},
    {"getAllianceDynamicInfo", 1},
    {"changeAlliancePosition", 3},
    {"intentAlliancePresident", 1},
    {"getIntentAlliancePresidentInfo", 1},
    {"queryUserAllianceId", 0},
    {"queryAllianceRedPackInfo", 1},
    {"uploadOpenAllianceRedPack", 3},
    {"queryRoleInfo", 1},
    {"getAllianceOnlineInfo", 1},
    {"uploadLikeSomeoneEvent", 1},
    {"addAllianceSystemMessage", 2},
    {"getAllianceSystemMessages", 1},
    {"queryChatServerId", 0},
};
}  // namespace

void LAllianceAPI::call(std::string_view operation, const std::vector<std::string>& arguments,
                        engine::Action<const std::string&> callback) {
    // The projection has the search compare names alone, as exact text with upper and lower case
    // told apart.
    auto known = std::ranges::find(operations, operation, &AllianceOperation::name);
    if (known == std::end(operations))
        LLog::e(fmt::format("alliances have no {}", operation));
    else if (known->arguments != arguments.size())
        LLog::e(fmt::format("{} takes {} arguments, not {}", operation, known->arguments, arguments.size()));
    else
        LLog::d(fmt::format("{} >>> Not imple on this platform", operation));
    // Stands outside the branches, so that a caller waiting for its answer goes on even after a
    // mistaken call.
    callback("");
}
