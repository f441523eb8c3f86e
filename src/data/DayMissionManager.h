#pragma once
#include "config/RewardRows.h"
#include "data/Stored.h"
#include "framework/Game.h"

enum class MissionEnum {
    NomalLevel,
    ProptyUp,
    AdvanceLotty,
    EquipUp,
    ResLevel,
    CostCoin,
    CostDiamond,
    GoldLevel,
    HardLevel
};

// Kept in the save, and like all that is daily begun anew at midnight: what is done after it counts for the
// new day.
template <class T>
using StoredToday = Stored<T, Daily<PlainStore>>;

struct DayMission {
    MissionEnum curMission{};
    std::string stringTitle;  // text key; in the text {0} is the progress and {1} the target
    int competeNums = 0;      // the target
    std::vector<RewardItem> listReward;
    FIELDS(curMission, stringTitle, competeNums, listReward)

    // Under the mission's kind.
    StoredToday<int> curCompeteNum() const;  // progress
    StoredToday<bool> isGet() const;         // the reward was claimed

    bool isReached() const { return curCompeteNum() >= competeNums; }
};

// A box that opens once the day's activity points are enough.
struct DayActiveConfig {
    int id = 0;
    std::vector<RewardItem> listReward;
    int needNum = 0;  // activity points
    FIELDS(id, listReward, needNum)

    StoredToday<bool> isGet() const;
};

// Today's missions and how far they are.
class DayMissionManager : public Component {
public:
    static Ref<DayMissionManager> Instance;

    std::vector<DayMission> listMissions;  // as they are shown: see SortList
    std::vector<DayActiveConfig> curActiveConfigs;
    FIELDS(listMissions, curActiveConfigs)

    void SetMission(MissionEnum curMission, int num);  // reports progress
    // Reached and unclaimed missions first, then those in progress, then the claimed ones.
    void SortList();
    void ResetData();  // a new day

    void wake() override;
};
