#include "level/LevelManger.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "level/GroundBoard.h"

COMPONENT(LevelManger, Component)

Ref<LevelManger> LevelManger::Instance;

void LevelManger::wake() {
    Instance = this;
    object().keepAcrossScenes();
}

const LevelInfor* LevelManger::selectedLevel() const {
    if (!DataManager::Instance || levelInfors.empty()) return nullptr;
    int index = DataManager::Instance->selectChapterI;
    return index < 0 ? nullptr : &levelInfors[std::min(size_t(index), levelInfors.size() - 1)];
}

void LevelManger::SortBoards() {
    std::erase(groundBoards, nullptr);
    std::stable_sort(groundBoards.begin(), groundBoards.end(), [](const auto& a, const auto& b) {
        return a->object().position().z < b->object().position().z;
    });
    for (size_t i = 0; i < groundBoards.size(); ++i)
        groundBoards[i]->index = int(i);
}

void LevelManger::InitLayerX(float x) {
    constexpr float layerDistance = 0.2f;
    layerXs = {x, x - layerDistance, x + layerDistance};
}

int& LevelManger::countOf(const Enemy& enemy) {
    return enemy.roleBaseType == RoleBaseType::Boss ? curAttackBossEnemyNum : curAttackNormalEnemyNum;
}

void LevelManger::AddEnemyInList(Enemy& enemy) {
    if (std::find(LevelEnemys.begin(), LevelEnemys.end(), &enemy) != LevelEnemys.end()) return;
    LevelEnemys.push_back(enemy);
    ++countOf(enemy);
}

void LevelManger::RemoveEnemyInList(Enemy& enemy) {
    if (std::erase(LevelEnemys, &enemy)) --countOf(enemy);
}

// An enemy may leave the list on being told.
template <class Call>
void LevelManger::tellAll(Call call) {
    auto enemies = LevelEnemys;
    for (auto& enemy : enemies)
        if (enemy) call(*enemy);
}

void LevelManger::LookAllEnemy() {
    isPlayerCome = true;
    tellAll([](Enemy& enemy) { enemy.SetTarget(Player::Instance); });
}

void LevelManger::NoticeEnemy(bool isDead) {
    tellAll([=](Enemy& enemy) { enemy.SetProvokeWhenDead(isDead); });
}

void LevelManger::SetEnemyBlock(bool isBlock) {
    tellAll([=](Enemy& enemy) { enemy.SetBlock(isBlock); });
}

void LevelManger::SetEnemyIgnoreCd(bool isIgnore) {
    tellAll([=](Enemy& enemy) { enemy.SetIgnoreCd(isIgnore); });
}

void LevelManger::SetStopAnimator(bool isStop) {
    constexpr float untilReleased = 100000;
    tellAll([=](Enemy& enemy) { enemy.SetInterrupt(untilReleased, isStop); });
}

void LevelManger::SetEnemyFear() {
    tellAll([](Enemy& enemy) { enemy.SetEnemyFear(); });
}

void LevelManger::SetEnemyProvocative() {
    tellAll([](Enemy& enemy) { enemy.SetEnemyProvocative(); });
}

void LevelManger::BossKillAllEnemy() {
    AttackParam deadly;
    deadly.damage = 100001;
    deadly.hurtType = HurtType::RotHurt;
    tellAll([&](Enemy& enemy) {
        if (enemy.roleBaseType != RoleBaseType::Boss) enemy.ReceiveAttack(deadly);
    });
}

void LevelManger::SetEnemyComboNum(EnemyType enemyType) {
    ++CurKillEnemyTypes[enemyType];
    ++curLevelEnemyKillCnt;
}

void LevelManger::SetAddCombo() {
    ++curPlayerCombo;
    curPlayerMaxComboNum = std::max(curPlayerMaxComboNum, curPlayerCombo);
}

void LevelManger::SetBlock(bool isBlock) {
    for (auto& collider : blockColliders)
        if (collider) collider->setEnabled(isBlock);
}

int LevelManger::SelectLastPet() const {
    const auto& pets = DataManager::Instance->_savePets;
    for (int i = int(pets.size()) - 1; i > 0; --i)
        if (pets[size_t(i)].isHave) return i;
    return 0;
}
