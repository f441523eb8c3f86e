#include "enemies/Enemy.h"
#include "framework/DebugUtil.h"
#include "level/LevelManger.h"

// In a step of a skill: draws all enemies around toward itself for a while.
class BlackAttractSkill : public Component {
public:
    float attractDistance = 5;                       // how far it reaches
    float DelayAttractTime = 0, AttractEndTime = 1;  // seconds after the step's start
    FIELDS(attractDistance, DelayAttractTime, AttractEndTime)

    void enable() override {
        attractTime = 0;
        beStopAttract = false;
    }
    void frame() override {
        if (!LevelManger::Instance) return;  // a model that a menu shows
        attractTime += Time::gameStep();
        if (attractTime < DelayAttractTime || beStopAttract) return;
        for (auto& enemy : std::vector(LevelManger::Instance->LevelEnemys))
            if (enemy && isInReach(*enemy)) attract(*enemy);
        if (attractTime > AttractEndTime) letGo();
    }
    void disable() override { letGo(); }

private:
    bool isInReach(Enemy& enemy) const {
        float distance = glm::distance(enemy.object().position(), object().position());
        return distance <= attractDistance && enemy.GetIsCanBeAdsorption() &&
               std::ranges::find(attractEnemyList, Ref<Enemy>(enemy)) == attractEnemyList.end();
    }
    void attract(Enemy& enemy) {
        attractEnemyList.push_back(enemy);
        enemy.SetAdsorption(true, object());
        DebugUtil::Info("小怪受到吸引力");
    }
    void letGo() {
        beStopAttract = true;
        for (auto& enemy : std::exchange(attractEnemyList, {})) {
            if (enemy) enemy->SetAdsorption(false, {});
            DebugUtil::Info("小怪受到吸引力消失");
        }
    }

    float attractTime = 0;  // seconds since the step's start
    bool beStopAttract = false;
    std::vector<Ref<Enemy>> attractEnemyList;
};
COMPONENT(BlackAttractSkill, Component)
