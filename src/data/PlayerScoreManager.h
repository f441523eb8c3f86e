#pragma once
#include "framework/Game.h"

// What kind of player this is: how insistently packs and videos are offered.
enum class PlayerType { 纯强弹用户, 强弹用户, 默认用户, 广告用户, 小额付费用户, 中额付费用户, 大额付费用户 };

struct PlayerTypeInfo {
    PlayerType playerType{};
    int maxScore = 0, minScore = 0;  // from the least score to just below the greatest
    FIELDS(playerType, maxScore, minScore)
};

// The player score: it falls with days away and rises with watched videos.
class PlayerScoreManager : public Component {
public:
    static Ref<PlayerScoreManager> instance;

    std::vector<PlayerTypeInfo> typeInfos;  // the first range that holds the score counts
    FIELDS(typeInfos)

    int PlayerScore() const;
    void AddPlayerScore(int num);
    PlayerType GetPlayerType() const;
    void CheckDay();  // takes off what the days since the last visit cost

    void wake() override;
};
