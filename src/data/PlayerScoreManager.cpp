/*
 * Keeps one number in Preferences that rates the player, and maps it to a PlayerType through the
 * ranges in typeInfos. Waking charges for the days since the last visit; later calls add to the
 * score. Nothing is cached, so each question reads the stored value.
 */
#include "data/PlayerScoreManager.h"

#include <algorithm>

#include "data/Stored.h"
#include "engine/core/Type.h"
#include "framework/DebugUtil.h"

COMPONENT(PlayerScoreManager, Component)

Ref<PlayerScoreManager> PlayerScoreManager::instance;

static constexpr int scoreAtStart = 200;
static constexpr int costOfDay = 50;  // a whole day without play

static constexpr const char* scoreKey = "PlayerScore";
static void setScore(long score) {
    // Clamped before it is narrowed to int, so the stored score stays between 0 and the greatest
    // int.
    Preferences::setInt(scoreKey, int(std::clamp(score, 0l, long(std::numeric_limits<int>::max()))));
}

void PlayerScoreManager::wake() {
    instance = this;
    CheckDay();
}

int PlayerScoreManager::PlayerScore() const {
    return Preferences::getInt(scoreKey, scoreAtStart);
}

void PlayerScoreManager::CheckDay() {
    Stored<DateTime> curDayOfPlay("curDayOfPlay");
    DateTime last = curDayOfPlay;
    // The minimum date means no earlier visit: nothing is charged, only today's date is written.
    if (last != DateTime::minimum()) {
        if (!Clock::isNewDay(last)) return;
        constexpr long day = 24 * 60 * 60;
        // Whole spans of 24 hours count: 50 hours away are 2 days and cost 100, while a new day
        // after 5 hours costs nothing.
        long daysAway =
            std::max(0l, Clock::now().secondsSince(last) / day);  // the clock may have been set back
        setScore(PlayerScore() - costOfDay * daysAway);
    }
    curDayOfPlay = Clock::now();
}

void PlayerScoreManager::AddPlayerScore(int num) {
    setScore(long(PlayerScore()) + num);
    DebugUtil::Info("PlayerScore:" + std::to_string(PlayerScore()));
}

PlayerType PlayerScoreManager::GetPlayerType() const {
    int score = PlayerScore();
    for (const PlayerTypeInfo& info : typeInfos)
        if (info.minScore <= score && score < info.maxScore) return info.playerType;
    // Also the answer when typeInfos is empty or leaves a gap at this score.
    return PlayerType::纯强弹用户;
}
