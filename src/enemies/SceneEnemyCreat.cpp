/*
 * On the hero's first contact it switches on and starts every placed enemy, then enables the
 * EnemyCreat on the same object. isTriggle is never reset, so later contacts do nothing.
 */
#include "enemies/SceneEnemyCreat.h"

COMPONENT(SceneEnemyCreat, Component)

void SceneEnemyCreat::contactEnter(const Contact& contact) {
    if (isTriggle || !EnemyCreat::isHero(contact.object())) return;
    isTriggle = true;
    for (const EnemyProperty& placed : SceneEnemys) {
        placed.enemy->object().setActive(true);
        EnemyClass entry;
        entry.enemyLevel = placed.enemyLevel;
        entry.enemyBuffLevel = placed.enemyBufflevel;
        entry.isElite = placed.isElite;
        entry.isKeyEnemy = placed.isKeyEnemy;
        entry.idleType = placed.idleType;
        entry.enemyCome = EnemyComeAnimation::DefaultIdle;
        placed.enemy->SpawnInit(entry);
    }
    Ref<EnemyCreat> room = object().get<EnemyCreat>();
    // Set before the room is enabled, so that it finds the flag.
    if (!SceneEnemys.empty()) room->isHaveSceneEnemy = true;
    room->setEnabled(true);
}
