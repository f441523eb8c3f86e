#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/App.h"
#include "framework/PanelAction.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "framework/UIManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

// A place to try heroes and pets: the player's own heroes, with the stars that all their moves need, a
// partner and pets that are lent to him, against enemies who come back as long as he stays. A program that
// begins with this scene saves nothing.
class Practice : public Component {
public:
    std::vector<EnemyClass> enemies;
    std::vector<int> pets;  // his team, by their numbers: up to three
    FIELDS(enemies, pets)

    void firstFrame() override {
        constexpr int beginnersLevels = 2;
        DataManager& data = *DataManager::Instance;
        data.selectChapterI = -1;  // no level: nothing to win or to lose
        data.savePassChapterI = std::max<int>(data.savePassChapterI, beginnersLevels);
        if (int& partner = data.curPlayerArray[1]; partner < 0) partner = data.curPlayerI == 0 ? 1 : 0;
        for (int hero : data.curPlayerArray) {
            int& stars = data._savePlayers.at(size_t(hero)).stageI;
            stars = std::max(stars, Player::starsForFinisher);
        }

        pets.resize(data.curPetArray.size(), -1);
        std::ranges::copy(pets, data.curPetArray.begin());
        data.curPetI = pets[0];
        for (int pet : pets)
            if (pet >= 0) data._savePets.at(size_t(pet)).isHave = true;
        LevelManger::Instance->isInAttackRoom = true;  // pets fight in rooms only

        GameManager::gamestate = GameState::GameRun;
        GameSceneManager::Instance->InstatiateRole(data.curPlayerI);
        UIManager::OpenUI(EnumUIType::GamePanel);
        // There are no menus to go back to. What opens over the fight closes first.
        back.push(*UIManager::panelGame, [] { App::quit(); });
        released.resize(enemies.size());
    }

    void frame() override {
        constexpr float returnTm = 2;  // seconds from an enemy's end until it is there again
        for (size_t i = 0; i < released.size(); ++i) {
            Released& one = released[i];
            if (one.enemy && one.enemy->active()) {
                one.waitTm = returnTm;
            } else if ((one.waitTm -= Time::gameStep()) <= 0 && isHeroNear(*enemies[i].CreatPos)) {
                one.enemy = ResourcePool::Instance().Spawn(enemies[i].Obj, enemies[i].CreatPos->position());
                if (one.enemy) one.enemy->get<Enemy>()->SpawnInit(enemies[i]);
            }
        }
    }

private:
    bool isHeroNear(const Object& place) const {
        constexpr float nearness = 9;  // units
        return Player::Instance &&
               std::abs(Player::Instance->object().position().z - place.position().z) <= nearness;
    }

    struct Released {
        Ref<Object> enemy;
        float waitTm = 0;  // seconds until it is there
    };
    std::vector<Released> released;  // by their entries
    PanelAction back;
};
COMPONENT(Practice, Component)
