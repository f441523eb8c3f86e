/*
 * Keeps the list of living enemies, with separate counts of bosses and others, and passes orders
 * to all of them. Enemies come and go through AddEnemyInList and RemoveEnemyInList, which move
 * list and count together. Orders go through tellAll, which walks a copy of the list.
 * AvoidEnemyOverlap also sorts the list by z, so its order is not that of arrival.
 */
#include "combat/Player.h"
#include "combat/Strike.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"

// ---------------------------------------------------------------- who is alive

int& LevelManger::countOf(const Enemy& enemy) {
    // A reference, so that adding and removing change the same number. An enemy's roleBaseType
    // must stay the same while it is listed, or the wrong count is lowered.
    return enemy.roleBaseType == RoleBaseType::Boss ? curAttackBossEnemyNum : curAttackNormalEnemyNum;
}

void LevelManger::AddEnemyInList(Enemy& enemy) {
    // Adding one twice would count it twice, while its removal lowers the count by one only.
    if (std::find(LevelEnemys.begin(), LevelEnemys.end(), &enemy) != LevelEnemys.end()) return;
    LevelEnemys.push_back(enemy);
    ++countOf(enemy);
}

void LevelManger::RemoveEnemyInList(Enemy& enemy) {
    // The count falls only if the enemy was listed, so a second removal changes nothing.
    if (std::erase(LevelEnemys, &enemy)) --countOf(enemy);
}

Ref<Enemy> LevelManger::FindEnemyWithType(EnemyType enemyType) const {
    for (const Ref<Enemy>& enemy : LevelEnemys)
        if (enemy && enemy->enemyType == enemyType && enemy->GetIsCanBeCommand()) return enemy;
    return {};
}

bool LevelManger::GetThelevelLastSpecialEnemy() const {
    // True for an empty list too. An enemy without hit points no longer counts, even while it is
    // still listed.
    return std::ranges::none_of(LevelEnemys, [](auto& enemy) { return enemy && enemy->curHp > 0; });
}

void LevelManger::SetEnemyComboNum(EnemyType enemyType) {
    // A kind not killed before starts at 0 in the map.
    ++CurKillEnemyTypes[enemyType];
    ++curLevelEnemyKillCnt;
}

// Neighbours that stand in one another part: of each pair the left one steps back.
void LevelManger::AvoidEnemyOverlap() {
    constexpr float tooNear = 0.4f, stepBackTm = 0.3f;
    auto z = [](const Ref<Enemy>& enemy) { return enemy->object().position().z; };
    // Empty references go before the sort, which reads positions.
    std::erase(LevelEnemys, nullptr);
    std::stable_sort(LevelEnemys.begin(), LevelEnemys.end(), [z](auto& a, auto& b) { return z(a) < z(b); });
    auto enemies = LevelEnemys;
    // Pairs are fixed by place: at z 1.0, 1.3, 1.5 and 2.5 the first steps back, as 0.3 is below
    // 0.4, while 1.3 and 1.5 are not compared. The last of an odd number has no partner.
    for (size_t i = 0; i + 1 < enemies.size(); i += 2) {
        Enemy &left = *enemies[i], &right = *enemies[i + 1];
        if (!left.GetIsCanBeCorrect() || !right.GetIsCanBeCorrect() || z(right) - z(left) >= tooNear)
            continue;
        // Set before the change of state, so that the time stands when Back begins.
        left.backTime = stepBackTm;
        left.ChangeState(EnemyStateType::Back);
    }
}

// ---------------------------------------------------------------- what all of them are told

// Walks a copy: an enemy may leave the list on being told.
template <class Call>
void LevelManger::tellAll(Call call) {
    auto enemies = LevelEnemys;
    for (auto& enemy : enemies)
        if (enemy) call(*enemy);
}

void LevelManger::LookAllEnemy() {
    // Only the first call after InitData sets the mode; without a record it is Attack. Later calls
    // just hand out the current hero as target.
    if (!std::exchange(isPlayerCome, true)) {  // whoever of the team is the first: the level begins
        const LevelInfor* level = playedLevel();
        curGameMode = level && level->IsRacingMode ? GameMode::FlyShoot : GameMode::Attack;
    }
    tellAll([](Enemy& enemy) { enemy.SetTarget(Player::Instance); });
}

void LevelManger::NoticeEnemy(bool isDead) {
    tellAll([=](Enemy& enemy) { enemy.SetProvokeWhenDead(isDead); });
}

void LevelManger::SetEnemyBlock(bool isBlock) {
    tellAll([=](Enemy& enemy) { enemy.SetBlock(isBlock); });
}

void LevelManger::NoticeEnemyBite(bool isBite) {
    tellAll([=](Enemy& enemy) { enemy.SetAwayWhenBite(isBite); });
}

void LevelManger::SetEnemyIgnoreCd(bool isIgnore) {
    tellAll([=](Enemy& enemy) { enemy.SetIgnoreCd(isIgnore); });
}

void LevelManger::SetEnemyFear() {
    tellAll([](Enemy& enemy) { enemy.SetEnemyFear(); });
}

void LevelManger::SetEnemyProvocative() {
    tellAll([](Enemy& enemy) { enemy.SetEnemyProvocative(); });
}

void LevelManger::SetStopAnimator(bool isStop) {
    tellAll([=](Enemy& enemy) { enemy.SetInterrupt(Enemy::untilReleased, isStop); });
}

void LevelManger::SetEnemysVisible(bool isShow) {
    // Without a hero this is empty, and no boss is exempt.
    Ref<Enemy> qteBoss = Player::Instance ? Player::Instance->CurQTEs.CurQTEBoss : Ref<Enemy>();
    tellAll([=](Enemy& enemy) {
        const bool isAwaited = enemy.curStateType == EnemyStateType::None;  // it comes into sight by itself
        if (qteBoss != &enemy && !isAwaited) enemy.SetBody(isShow);
    });
}

void LevelManger::BossKillAllEnemy() {
    // They die by a strike and are not erased here, so list and counts are left to
    // RemoveEnemyInList.
    constexpr float deadly = 100001;
    tellAll([](Enemy& enemy) {
        if (enemy.roleBaseType != RoleBaseType::Boss)
            enemy.ReceiveAttack(Strike::plain(deadly, HurtType::RotHurt));
    });
}

// ---------------------------------------------------------------- names

std::string LevelManger::EnemyName(EnemyType enemyType) {
    const std::string_view key = enemyNameKey(enemyType);
    // A kind without a key returns before the player data is asked for a text.
    return key.empty() ? "" : DataManager::Instance->GetText(std::string(key));
}
