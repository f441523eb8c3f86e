// Dodged hits, and the finisher's gauge that perfect dodges and blows fill.
#include "battle_ui/GamePanel.h"
#include "combat/TeamRole.h"
#include "enemies/Enemy.h"
#include "level/LevelManger.h"

bool TeamRole::BeDodgeAttack() {
    return DodgeRate > 0 && DodgeRate * 100 >= float(Random::range(1, 100));
}

static float distance(const TeamRole& role, const DodgeEnemyInfo& info) {
    return glm::distance(role.object().position(), info.dodgeTargetEnemy->object().position());
}

void TeamRole::SetDodge(bool beStart, Enemy& enemy, float dodgeR) {
    auto known = CurDodgeEnemyInfos.find(enemy.object().name());
    if (known == CurDodgeEnemyInfos.end()) {
        if (beStart) CurDodgeEnemyInfos[enemy.object().name()] = {enemy, dodgeR, true, true, false};
    } else if (!beStart) {
        known->second.beStartDodgeTime = false;
    }
}

// Only a jump in front of the enemy counts.
void TeamRole::SetDodgeAction() {
    float z = object().position().z;
    for (auto& [name, info] : CurDodgeEnemyInfos) {
        if (!info.beStartDodgeTime || !info.dodgeTargetEnemy) continue;
        const Enemy& enemy = *info.dodgeTargetEnemy;
        float ahead = (z - enemy.object().position().z) * (enemy.IsLookRight() ? 1 : -1);
        info.beDodgeActionStart = ahead >= 0 && distance(*this, info) <= info.needDodgeR;
    }
}

void TeamRole::SetDodgeActionEnd() {
    for (auto& [name, info] : CurDodgeEnemyInfos) {
        if (!info.beStartDodgeTime || !info.beDodgeActionStart || !info.dodgeTargetEnemy) continue;
        if (distance(*this, info) <= info.needDodgeR) continue;
        info.beDodgeActionStart = false;
        info.beDodgeActionSuccess = true;
    }
}

void TeamRole::SetDodgeSuccess(bool success, Enemy& enemy) {
    auto window = CurDodgeEnemyInfos.extract(enemy.object().name());
    if (!window || !success) return;
    bool jumps = stateType == PlayerStateType::Jump || stateType == PlayerStateType::BackJump ||
                 stateType == PlayerStateType::JumpAttack;
    const DodgeEnemyInfo& info = window.mapped();
    if (!info.beDodgeActionSuccess && !(info.beDodgeActionStart && jumps)) return;
    LevelManger::Instance->CurDodgeRate += DodgeBonus;
    ++LevelManger::Instance->curLevelDodgeAttackCnt;
}

void TeamRole::SetAddDodge() {
    Ref<GamePanel> panel = UIManager::panelGame;
    if (!panel || (panel->obj_QteLock && panel->obj_QteLock->active())) return;
    if (++curAttackCnt < DodgeAddAttackCnt) return;
    curAttackCnt = 0;
    LevelManger& level = *LevelManger::Instance;
    level.CurDodgeRate = std::min(level.CurDodgeRate + attackDodgeAddNum, level.MaxDodgeNum);
}
