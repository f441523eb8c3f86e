// The gauge, the luck and the rules of the finisher.
#include "combat/TeamRole.h"
#include "enemies/Enemy.h"
#include "framework/start/GameManager.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

// Decides when the finisher may be used and starts it. It is open with a full gauge or during a
// lucky moment, useFatalOnRate, which CheckUseFatalOnRate draws when an enemy is weak.
// SetFatalSkill spends both through SetInitFatalSkill. The list of dynamic buildings is kept here
// as well.
bool TeamRole::BeCanUseFatalSkill() const {
    const LevelManger& level = *LevelManger::Instance;
    bool isFull = level.CurDodgeRate >= level.MaxDodgeNum;
    return (isFull || useFatalOnRate) && curSpecialType == SpecialType::None;
}

// Checks the fighter's state but not the gauge, so callers have to ask BeCanUseFatalSkill first.
void TeamRole::SetFatalSkill() {
    if (!isAble() || GameManager::gamestate == GameState::Win) return;
    if (stateType != PlayerStateType::Move && stateType != PlayerStateType::ComeIn &&
        stateType != PlayerStateType::Jump)
        return;
    SetInitFatalSkill();
    CloseRoll();  // a finisher has a look and a time of its own
    jumpCount = 0;
    SetAnimation(PlayerStateType::FatalSkill);
    LevelManger& level = *LevelManger::Instance;
    ++level.KOCounts;
    ++level.curLevelUseFatalSkillCnt;
}

void TeamRole::SetInitFatalSkill() {
    useFatalOnRate = false;
    LevelManger::Instance->CurDodgeRate = 0;
}

void TeamRole::CheckUseFatalOnRate() {
    const LevelManger& level = *LevelManger::Instance;
    // A full gauge opens the finisher anyway, so no luck is drawn.
    if (level.CurDodgeRate >= level.MaxDodgeNum) return;
    if (useFatalOnRate) {
        curFatalOnRateShowTime -= Time::gameStep();
        useFatalOnRate = curFatalOnRateShowTime > 0;
        // Once the moment has run out, the same call goes on and may draw again.
        if (useFatalOnRate) return;
    }
    auto isWeakInSight = [&](const Ref<Enemy>& enemy) {
        return enemy && enemy->curHp > 0 && enemy->curHp < UseFatalOnEnemyHpRate * enemy->HP &&
               CameraManager::Instance->CheckIsOutOfCamera(enemy->object());
    };
    if (std::none_of(level.LevelEnemys.begin(), level.LevelEnemys.end(), isWeakInSight)) return;
    // With a KillRate of 0.25, a draw of 24 opens the moment and one of 25 doesn't.
    if (KillRate * 100 <= float(Random::range(1, 100))) return;
    useFatalOnRate = true;
    curFatalOnRateShowTime = FatalOnRateShowTime;
}

void TeamRole::SetDynamicBuilding(Ref<DynamicBuilding> db) {
    // Removed first, so that a building is listed once however often it is set.
    DestroyDynamicBuilding(db);
    dynamicBuildings.push_back(db);
}

void TeamRole::DestroyDynamicBuilding(Ref<DynamicBuilding> db) {
    std::erase(dynamicBuildings, db);
}
