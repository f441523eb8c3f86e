/*
 * Turns an enemy's death into its effect, drops and achievements, then switches its object off.
 * SetDeadEffect sets the order, and what falls goes through dropItem, which spawns it at the body
 * and has it burst out.
 */
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "framework/ResourcePool.h"
#include "level/drops/Drop.h"
#include "level/LevelManger.h"

// What a dead enemy leaves behind.

void Enemy::SetDeadEffect() {
    // Comes first: from now on hits and debuffs are refused, and a room waiting for its key enemy
    // can go on.
    isDead = true;
    if (deadEffect && animatorTF) ResourcePool::Instance().Spawn(deadEffect, animatorTF->position());
    DataManager& data = *DataManager::Instance;

    constexpr int orbStars = 6;  // stars at which a hero's finishers heal
    // A hit for a percentage of hit points sets isKilledByFatal. A hero at stage 5 gets no orb,
    // one at 6 does.
    if (isKilledByFatal && Player::Instance &&
        data._savePlayers[size_t(Player::Instance->GetRoleID())].stageI >= orbStars)
        dropItem(data.xueHun);
    countAchievements();
    if (isSuperElite && data.HasAd(VideoWatchPos::GameBoxPanel)) dropItem(data.BoxObj);
    leaveSpoils();
    object().setActive(false);
}

void Enemy::countAchievements() const {
    DataManager& data = *DataManager::Instance;
    data.RaiseAchievement(AchievementType::KILL_ENEMY, 1);
    switch (enemyType) {
        case EnemyType::HolvarenBoss:
            return data.RaiseAchievement(AchievementType::MECHANICAL_NEMESIS, 1);
        case EnemyType::IceDragon:
            return data.RaiseAchievement(AchievementType::DRAGON_SLAYER, 1);
        case EnemyType::Quellox:
            return data.RaiseAchievement(AchievementType::DANCING_DARKNESS, 1);
        case EnemyType::Durmoth:
            return data.RaiseAchievement(AchievementType::SAVIOR, 1);
        default:
            return;
    }
}

void Enemy::leaveSpoils() {
    // These two leave no coins. Clearing the flag lets EnemyCreat::SetAttackUnLock open the room.
    if (enemyType == EnemyType::Ombrekk || enemyType == EnemyType::IceDragon)
        LevelManger::Instance->isSpecialBoss = false;
    else
        dropCoins();
}

void Enemy::dropCoins() const {
    for (int i = 0; i < dropAmount; ++i)
        dropItem(DataManager::Instance->CoinObj);
}

// Bursts out of its body.
void Enemy::dropItem(const Template& item) const {
    // An item that isn't set drops nothing; one without a Drop still appears, but doesn't burst.
    if (!item) return;
    vec3 from = animatorTF ? animatorTF->position() : seenAt();
    Ref<Object> dropped = ResourcePool::Instance().Spawn(item, from);
    if (Ref<Drop> drop = dropped ? dropped->get<Drop>() : nullptr) drop->Explode();
}
