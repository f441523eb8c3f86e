#include "battle_ui/GamePanel.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/input/Keys.h"
#include "level/GameSceneManager.h"

COMPONENT(GamePanel, Component)

void GamePanel::enable() {
    UIManager::panelGame = this;
}

void GamePanel::disable() {
    if (UIManager::panelGame == this) UIManager::panelGame = nullptr;
}

void GamePanel::frame() {
    curRollTime = std::max(curRollTime - Time::realStep(), 0.f);
    for (float& cooldown : skillCD)
        cooldown = std::max(cooldown - Time::gameStep(), 0.f);
    pressByKeys();
}

void GamePanel::pressByKeys() {
    if (!Player::Instance) return;
    if (Keys::pressed("K")) OnClickSkill(0);
    if (Keys::pressed("L")) OnClickSkill(1);
    if (Keys::pressed("Space")) OnclickRoll();
    if (Keys::pressed("U")) OnClickKO();
    bool letGo = Keys::released("A") || Keys::released("D");
    if (letGo && !Keys::held("A") && !Keys::held("D")) AllPressUp();
}

void GamePanel::OnClickSkill(int i) {
    Ref<Player> hero = Player::Instance;
    float& cooldown = skillCD.at(size_t(i));
    if (!hero || !hero->isGround || cooldown > 0 || !hero->SetSkill(i)) return;
    cooldown = hero->skills.at(size_t(i)).MidSkill->skillCd;
}

void GamePanel::OnclickRoll() {
    Ref<Player> hero = Player::Instance;
    if (!hero || hero->curHp < 0 || hero->stateType == PlayerStateType::BeBitten) return;
    if (GameSceneManager::Instance && GameSceneManager::Instance->isStayhurt) return;

    // The lesson: this press dodges for sure.
    Stored<int>& lesson = DataManager::Instance->isBossFirstHurt;
    bool taught = lesson == 1;
    if (taught)
        lesson = 2;
    else if (curRollTime > 0 || !hero->isGround || hero->stateType == PlayerStateType::Skill)
        return;
    if (!hero->beMove) hero->SetMove(true);
    hero->isStartRoll = true;
    curRollTime = RollCdTime;
    if (taught) hero->Rolling();
    hero->SetAnimation(PlayerStateType::RushAttack);
}

void GamePanel::OnClickKO() {
    bool locked = obj_QteLock && obj_QteLock->active();
    if (locked || !Player::Instance || !Player::Instance->BeCanUseFatalSkill()) return;
    AllPressUp();
    GameSceneManager::Instance->setFatalSkill();
}

void GamePanel::AllPressUp() {
    Ref<Player> hero = Player::Instance;
    if (!hero) return;
    hero->isRun = false;
    hero->curSpeedZ = 0;
    hero->SetMoveControlDir(false, false);
}

void GamePanel::ChargingBeforeDead() {
    AllPressUp();
    Player::Instance->SetRelive(true);
}
