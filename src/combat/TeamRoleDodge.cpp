// Dodged hits, rolls, and the finisher's gauge that perfect dodges and blows fill.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

// Judges jumps over enemy attacks, runs the roll and fills the finisher's gauge, CurDodgeRate. An
// attack opens a window with SetDodge, SetDodgeAction and SetDodgeActionEnd mark how the jump
// goes, and SetDodgeSuccess closes the window and pays the bonus. A roll is decided in
// BeDodgeAttack or countRoll, turned into slow motion by Rolling and undone by CloseRoll.
// RollWudiTime, isStartRoll and isRollDrog carry its state between these calls.
static float distance(const TeamRole& role, const DodgeEnemyInfo& info) {
    return glm::distance(role.object().position(), info.dodgeTargetEnemy->object().position());
}

void TeamRole::SetDodge(bool beStart, Enemy& enemy, float dodgeR) {
    auto known = CurDodgeEnemyInfos.find(enemy.object().name());
    if (known == CurDodgeEnemyInfos.end()) {
        // A name that is already known keeps its old entry, radius included, until SetDodgeSuccess
        // takes it out.
        if (beStart) CurDodgeEnemyInfos[enemy.object().name()] = {enemy, dodgeR, true, true, false};
    } else if (!beStart) {
        // The entry stays after the window's end, so that SetDodgeSuccess can still read how the
        // jump went.
        known->second.beStartDodgeTime = false;
    }
}

// Only a jump in front of the enemy counts.
void TeamRole::SetDodgeAction() {
    float z = object().position().z;
    for (auto& [name, info] : CurDodgeEnemyInfos) {
        if (!info.beStartDodgeTime || !info.dodgeTargetEnemy) continue;
        const Enemy& enemy = *info.dodgeTargetEnemy;
        // Positive in front of the enemy, whichever way it looks: an enemy at z 10 looking left
        // and a hero at 8 give (8 - 10) * -1 = 2.
        float ahead = (z - enemy.object().position().z) * (enemy.IsLookRight() ? 1 : -1);
        info.beDodgeActionStart = ahead >= 0 && distance(*this, info) <= info.needDodgeR;
    }
}

void TeamRole::SetDodgeActionEnd() {
    for (auto& [name, info] : CurDodgeEnemyInfos) {
        if (!info.beStartDodgeTime || !info.beDodgeActionStart || !info.dodgeTargetEnemy) continue;
        // Success means that a jump begun within the radius has now carried the fighter out of it.
        if (distance(*this, info) <= info.needDodgeR) continue;
        info.beDodgeActionStart = false;
        info.beDodgeActionSuccess = true;
    }
}

void TeamRole::SetDodgeSuccess(bool success, Enemy& enemy) {
    // Taken out whatever the outcome, because SetDodge ignores names it still knows and the next
    // attack needs a fresh window.
    auto window = CurDodgeEnemyInfos.extract(enemy.object().name());
    if (!window || !success) return;
    bool jumps = stateType == PlayerStateType::Jump || stateType == PlayerStateType::BackJump ||
                 stateType == PlayerStateType::JumpAttack;
    const DodgeEnemyInfo& info = window.mapped();
    // Being still in the air counts as well, if the jump began within the radius.
    if (!info.beDodgeActionSuccess && !(info.beDodgeActionStart && jumps)) return;
    LevelManger::Instance->CurDodgeRate += DodgeBonus;
    ++LevelManger::Instance->curLevelDodgeAttackCnt;
}

void TeamRole::SetAddDodge() {
    Ref<GamePanel> panel = UIManager::panelGame;
    if (!panel || (panel->obj_QteLock && panel->obj_QteLock->active())) return;
    // With DodgeAddAttackCnt at 3, two calls only count and the third one fills the gauge and
    // starts over.
    if (++curAttackCnt < DodgeAddAttackCnt) return;
    curAttackCnt = 0;
    LevelManger& level = *LevelManger::Instance;
    level.CurDodgeRate = std::min(level.CurDodgeRate + attackDodgeAddNum, level.MaxDodgeNum);
}

// ================================================================ the roll

RollTimes TeamRole::rollTimes() {
    Ref<GamePanel> panel = UIManager::panelGame;
    // Without a panel the defaults of RollTimes apply, so callers needn't ask for it.
    return panel ? RollTimes{panel->timeFirst, panel->timeSecond, panel->timeSlow, panel->hurtTime}
                 : RollTimes();
}

bool TeamRole::BeDodgeAttack() {
    // The lesson in rolling comes with the first hit of the first boss.
    DataManager& data = *DataManager::Instance;
    Ref<GamePanel> panel = UIManager::panelGame;
    bool isLessonDue = data.savePassChapterI == 0 && data.isBossFirstHurt == 0 && panel;
    if (isLessonDue && LevelManger::Instance->curAttackBossEnemyNum > 0 && Player::Instance->isGround &&
        stateType != PlayerStateType::Skill) {
        // Noted before the return, so the lesson comes once. The hit itself must land, hence
        // false.
        data.isBossFirstHurt = 1;
        panel->curRollTime = 0;
        return false;
    }
    // A hit early in a started roll is dodged for certain and turns it into the slow one; later
    // hits fall through to luck.
    if (isStartRoll && RollWudiTime <= rollTimes().first) return Rolling();
    // A DodgeRate of 0.25 dodges on draws up to 25.
    return DodgeRate > 0 && DodgeRate * 100 >= float(Random::range(1, 100));
}

bool TeamRole::Rolling() {
    isStartRoll = isRollDrog = true;
    // The memory of the last hit is used up by this roll.
    hurtTime = 0;
    playerRushAttack->object().setActive(true);
    playerRushAttack->SkillSteps.at(0).skillStepTF->setActive(true);
    if (rollLook) rollLook->setActive(true);
    Time::setSlowMotion(rollTimes().slow);
    return true;
}

void TeamRole::countRoll() {
    // A roll right after a hit, or a hit in a running roll
    hurtTime = std::max(hurtTime - Time::realStep(), 0.f);
    // ReceiveAttack sets hurtTime, so a started roll still counts for that long after the blow.
    // isRollDrog keeps it from starting twice.
    if (isStartRoll && hurtTime > 0 && !isRollDrog) Rolling();

    if (!isStartRoll) return;
    float left = rollTimes().whole() - RollWudiTime;
    if (left > 0) {
        // Real time, since the roll slows the game's own time and would otherwise stretch itself.
        RollWudiTime += Time::realStep();
        showRollLeft(left);
    } else if (stateType != PlayerStateType::Skill && stateType != PlayerStateType::FatalSkill &&
               stateType != PlayerStateType::SpecialSkill) {
        CloseRoll();
    }
}

void TeamRole::showRollLeft(float left) const {
    Ref<Slider> gauge = UIManager::panelGame ? UIManager::panelGame->rollSlider : Ref<Slider>();
    // The gauge shows only for a roll that has met a hit.
    if (!gauge || !isRollDrog) return;
    gauge->object().setActive(true);
    gauge->highest = rollTimes().whole();
    gauge->value = left;
}

// Also called by SetFatalSkill without asking whether a roll runs, so each step here must work
// with nothing to undo.
void TeamRole::CloseRoll() {
    isStartRoll = isRollDrog = false;
    RollWudiTime = 0;
    Time::setSlowMotion(1);
    if (rollLook) rollLook->setActive(false);
    if (Ref<CameraManager> camera = CameraManager::Instance) {
        for (auto& effect : camera->listMono)
            if (effect) Object::destroyComponent(*effect);
        camera->listMono.clear();
    }
    if (UIManager::panelGame && UIManager::panelGame->rollSlider)
        UIManager::panelGame->rollSlider->object().setActive(false);
}
