#include "enemies/EnemyType.h"
#include "level/LevelManger.h"

// Tells on the road how near the victory is: one of its marks more shows with each kill of a kind, or with
// each wave that has fallen.
class GoalMarks : public Component {
public:
    enum class Counts { Waves, Kills };
    Counts counts = Counts::Waves;
    EnemyType kind = EnemyType::LandCloseEnemy;  // whose kills
    std::vector<Ref<Object>> mark;               // mark0, mark1, …
    FIELDS(counts, kind, mark)

    void frame() override {
        reached = std::max(reached, count());
        for (size_t i = 0; i < mark.size(); ++i)
            mark[i]->setActive(int(i) < reached);
    }

private:
    int count() const {
        const LevelManger& level = *LevelManger::Instance;
        if (counts == Counts::Waves)  // they count when they are released
            return level.LevelEnemys.empty() ? level.curKillEnemyWaveNum : level.curKillEnemyWaveNum - 1;
        const auto kills = level.CurKillEnemyTypes.find(kind);
        return kills == level.CurKillEnemyTypes.end() ? 0 : kills->second;
    }
    int reached = 0;
};
COMPONENT(GoalMarks, Component)
