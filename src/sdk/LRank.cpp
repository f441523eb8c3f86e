/*
 * Keeps the best score and distance in saved values and turns the publisher's ranks answer into
 * LRankData. Initialize has to run first: it drops another day's values and fills highestScore and
 * highestDistance, and the game-over check compares with the former. Both save methods go through
 * saveBest, which updates the saved value and the static one together. An answer is parsed in
 * layers, from message to data to list to row.
 */
#include "sdk/LRank.h"

#include "data/LPlayerUtils.h"
#include "data/Numbers.h"
#include "framework/Clock.h"
#include "sdk/LLog.h"
#include "sdk/SDKMessage.h"

int LRank::highestScore = 0;
int LRank::highestDistance = 0;
LRankData LRank::mData;
engine::Action<const LRankData&> LRank::OnGotRankDataCB;

// Keys of the save. That of a best of all time has "_keep" behind it.
constexpr auto dayKey = "highestScoreDay", scoreKey = "highestScore", distanceKey = "highestDistance";

void LRank::Initialize() {
    int today = Clock::now().day;
    // -1 is no day of the month, so a first start writes the zeros too. The "_keep" values stay.
    if (LPlayerUtils::GetInt(dayKey, -1) != today) {
        LPlayerUtils::Save(dayKey, today);
        LPlayerUtils::Save(scoreKey, 0);
        LPlayerUtils::Save(distanceKey, 0);
    }
    highestScore = LPlayerUtils::GetInt(scoreKey, 0);
    highestDistance = LPlayerUtils::GetInt(distanceKey, 0);
}

// Keeps the value where it beats the best of all time or of the day. True for the latter.
static bool saveBest(const std::string& key, int value, int& bestOfDay) {
    int best = LPlayerUtils::GetInt(key, 0);
    LLog::d(fmt::format("{}:{} new:{}", key, best, value));
    // Tested apart from the day's best: with 50 for the day and 80 kept, 60 changes only the day's
    // value and 90 changes both.
    if (value > LPlayerUtils::GetInt(key + "_keep", 0)) LPlayerUtils::Save(key + "_keep", value);
    if (value <= best) return false;
    LLog::d(fmt::format("New Record: {}", value));
    LPlayerUtils::Save(key, value);
    bestOfDay = value;
    return true;
}

bool LRank::SaveScore(int score) {
    if (!saveBest(scoreKey, score, highestScore)) return false;
    // A new best after midnight moves the saved day on, or the next Initialize would reset it.
    LPlayerUtils::Save(dayKey, Clock::now().day);
    return true;
}

bool LRank::SaveDistance(int distance) {
    return saveBest(distanceKey, distance, highestDistance);
}

void LRank::HandlePlayerScoreOnGameOver(int score) {
    if (score < highestScore) return;
    LLog::d(fmt::format("uploadScore:highestScore:{} score:{}", highestScore, score));
    SaveScore(score);
}

// ---------------------------------------------------------------- ranks

static LRankUser readRow(const std::string& text) {
    SDKMessage row = SDKMessage::Parse(text);
    return {row.tryGet("nickname", "--"), row.tryGet("uid"), row.tryGet("score", "0"),
            readWholeNumber(row.tryGet("rank")).value_or(0)};
}

void LRank::OnGotRankData(const std::string& answer) {
    SDKMessage message = SDKMessage::Parse(answer);
    SDKMessage ranks = SDKMessage::Parse(message.data);
    // An empty list is still a list and passes below. A missing or malformed one fails, and then
    // mData keeps its old content and the callback isn't called.
    std::optional<std::vector<std::string>> rows = SDKMessage::ParseList(ranks.tryGet("ranks"));
    if (message.status != 1 || !rows) {
        LLog::e("allRankJson error.");
        return;
    }
    constexpr int mostPlayersShown = 100000;
    int players = readWholeNumber(ranks.tryGet("count")).value_or(0);
    mData = {};
    mData.overTime = GetTimeFormatStr(readWholeNumber(ranks.tryGet("time")).value_or(0));
    mData.userCount =
        players > mostPlayersShown ? fmt::format("{}+", mostPlayersShown) : fmt::to_string(players);
    mData.imageUrl = ranks.tryGet("images");
    auto markAsMine = [](LRankUser& user) {
        user.mySelf = true;
        user.nickName = "我";
    };
    mData.mSelf = readRow(ranks.tryGet("myrank"));
    markAsMine(mData.mSelf);
    for (const std::string& row : *rows) {
        LRankUser user = readRow(row);
        // Without a "myrank" the own userId is empty, and rows without a uid would otherwise be
        // marked as the player.
        if (!user.userId.empty() && user.userId == mData.mSelf.userId) markAsMine(user);
        mData.rankUsers.push_back(user);
    }
    OnGotRankDataCB(mData);
}

// 93784 seconds are 1563 minutes or 26 hours, which gives 1 day, 2 hours and 3 minutes; the
// remaining 4 seconds are dropped.
std::string LRank::GetTimeFormatStr(int seconds) {
    int minutes = seconds / 60, hours = minutes / 60;
    return fmt::format("{}天{}时{}分", hours / 24, hours % 24, minutes % 60);
}

void LRankUser::LogShow() const {
    LLog::d(fmt::format("nickName:{} userId:{} rank:{} score:{}", nickName, userId, rank, score));
}
