#include "battle_ui/GameMap.h"

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/core/World.h"
#include "level/LevelManger.h"

COMPONENT(GameMap, Component)

void GameMap::enable() {
    startPoint = World::find("StartPoint");
    endPoint = World::find("EndPoint");
    if (!startPoint || !endPoint || startPoint->position().z == endPoint->position().z)
        object().setActive(false);
}

float GameMap::placeOf(const Object& object) const {
    float start = startPoint->position().z, end = endPoint->position().z;
    return glm::mix(mapStart->offset().x, mapEnd->offset().x, (object.position().z - start) / (end - start));
}

bool GameMap::isMarkable(const Enemy& enemy) {
    if (enemy.roleBaseType == RoleBaseType::Boss) return false;
    return enemy.roleBaseType == RoleBaseType::NormalEnemy || enemy.roleBaseType == RoleBaseType::FlyShoot ||
           enemy.isElite || enemy.isSuperElite;
}

void GameMap::frame() {
    if (!startPoint || !endPoint) return;
    if (Player::Instance) {
        float place = placeOf(Player::Instance->object()), start = mapStart->offset().x;
        posZOR->setOffsetX(place);
        walked->fillAmount = std::clamp((place - start) / (mapEnd->offset().x - start), 0.f, 1.f);
    }
    size_t used = 0;
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy || !isMarkable(*enemy)) continue;
        if (used == emList.size()) emList.push_back(mark.create(posEnermy));
        Object& shown = *emList[used++];
        shown.setActive(true);
        Area::of(shown).setOffsetX(placeOf(enemy->object()));
    }
    for (size_t i = used; i < emList.size(); ++i)
        emList[i]->setActive(false);
}
