/*
 * Maps z along the road to a place on the track between mapStart and mapEnd. Each frame moves the
 * hero's mark first, because marks of enemies out of the picture are set beside it.
 */
#include "battle_ui/GameMap.h"

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/core/World.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

COMPONENT(GameMap, Component)

void GameMap::enable() {
    startPoint = World::find("StartPoint");
    endPoint = World::find("EndPoint");
    // With equal z, placeOf would divide by zero.
    if (!startPoint || !endPoint || startPoint->position().z == endPoint->position().z)
        object().setActive(false);
}

float GameMap::placeOf(const Object& object) const {
    float start = startPoint->position().z, end = endPoint->position().z;
    // On a road from z 0 to 200 and a track from -100 to 100, z 50 gives -50. A road toward
    // falling z works too, as both differences change sign.
    return glm::mix(mapStart->offset().x, mapEnd->offset().x, (object.position().z - start) / (end - start));
}

bool GameMap::isMarkable(const Enemy& enemy) {
    if (enemy.roleBaseType == RoleBaseType::Boss) return false;
    return enemy.roleBaseType == RoleBaseType::NormalEnemy || enemy.roleBaseType == RoleBaseType::FlyShoot ||
           enemy.isElite || enemy.isSuperElite;
}

// Whoever is out of the picture can't be missed: as large as the hero's mark, beside it, and blinking.
void GameMap::show(Object& shown, const Enemy& enemy) const {
    constexpr double blinkTm = 0.6, shownTm = 0.4;  // seconds of real time
    // True from CheckIsOutOfCamera is taken as being in the picture, and so is a missing manager.
    const bool isSeen =
        !CameraManager::Instance || CameraManager::Instance->CheckIsOutOfCamera(enemy.object());
    shown.setActive(isSeen || std::fmod(Time::real(), blinkTm) < shownTm);
    Area& area = Area::of(shown);
    const float size = isSeen ? 1 : posZOR->size().y / area.size().y;
    shown.setLocalScale({size, size, 1});
    float place = placeOf(enemy.object());
    const float hero = posZOR->offset().x, beside = (posZOR->size().x + area.size().x * size) / 2;
    // With a hero's mark 20 wide and the enemy's 20 after scaling, their middles stay at least 20
    // apart. One level with him goes to the right.
    if (!isSeen) place = place < hero ? std::min(place, hero - beside) : std::max(place, hero + beside);
    area.setOffsetX(place);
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
        // Marks belong to no enemy: the same one may serve another in the next frame, so show sets
        // its state, size and place anew.
        if (used == emList.size()) emList.push_back(mark.create(posEnermy));
        show(*emList[used++], *enemy);
    }
    for (size_t i = used; i < emList.size(); ++i)
        emList[i]->setActive(false);
}
