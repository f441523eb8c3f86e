#pragma once
#include <string>
#include <vector>

#include "engine/core/Action.h"

// One player of the ranks.
struct LRankUser {
    std::string nickName = "--", userId;
    std::string score = "0";
    int rank = 0;
    bool mySelf = false;
    void LogShow() const;
};

// The ranks as the publisher sends them.
struct LRankData {
    std::string overTime;   // how long they still run
    std::string userCount;  // how many players take part
    std::string imageUrl;
    LRankUser mSelf;  // the player's own place
    std::vector<LRankUser> rankUsers;
};

// The player's best score and distance of the day, and the ranks. This device also keeps the best of all
// time.
class LRank {
public:
    static int highestScore, highestDistance;  // of the day
    static LRankData mData;                    // as they came last
    static engine::Action<const LRankData&> OnGotRankDataCB;

    // Reads the day's values. They begin anew on another day of the month than the last.
    static void Initialize();
    // True for a new best of the day.
    static bool SaveScore(int score);
    static bool SaveDistance(int distance);
    static void HandlePlayerScoreOnGameOver(int score);

    // {"status": 1, "data": {"time": seconds, "count": 5, "images": "", "myrank": ROW, "ranks": [ROW, …]}},
    // where a ROW is {"rank": 1, "score": 900, "uid": "", "nickname": ""}.
    static void OnGotRankData(const std::string& answer);
    static std::string GetTimeFormatStr(int seconds);
};
