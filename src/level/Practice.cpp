#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/App.h"
#include "framework/PanelAction.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "framework/UIManager.h"
#include "level/GameSceneManager.h"

// A place to try heroes: the player's own one, with the stars that all his moves need, against enemies who
// come back as long as he stays.
class Practice : public Component {
public:
    std::vector<EnemyClass> enemies;
    float returnTm = 2;  // seconds from an enemy's end until it is there again
    FIELDS(enemies, returnTm)

    void firstFrame() override {
        constexpr int beginnersLevels = 2;
        DataManager& data = *DataManager::Instance;
        data.selectChapterI = -1;  // no level: nothing to win or to lose
        data.savePassChapterI = std::max<int>(data.savePassChapterI, beginnersLevels);
        int& stars = data._savePlayers.at(size_t(data.curPlayerI)).stageI;
        stars = std::max(stars, Player::starsForFinisher);

        GameManager::gamestate = GameState::GameRun;
        GameSceneManager::Instance->InstatiateRole(data.curPlayerI);
        UIManager::OpenUI(EnumUIType::GamePanel);
        back.push(*this, [] { App::quit(); });  // there are no menus to go back to
        released.resize(enemies.size());
    }

    void frame() override {
        for (size_t i = 0; i < released.size(); ++i) {
            Released& one = released[i];
            if (one.enemy && one.enemy->active()) {
                one.waitTm = returnTm;
            } else if ((one.waitTm -= Time::gameStep()) <= 0) {
                one.enemy = ResourcePool::Instance().Spawn(enemies[i].Obj, enemies[i].CreatPos->position());
                if (one.enemy) one.enemy->get<Enemy>()->SpawnInit(enemies[i]);
            }
        }
    }

private:
    struct Released {
        Ref<Object> enemy;
        float waitTm = 0;  // seconds until it is there
    };
    std::vector<Released> released;  // by their entries
    PanelAction back;
};
COMPONENT(Practice, Component)
