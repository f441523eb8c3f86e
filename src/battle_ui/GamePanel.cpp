#include "battle_ui/GamePanel.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/input/Keys.h"
#include "engine/ui/Format.h"
#include "framework/PanelShowTips.h"
#include "framework/start/GameManager.h"
#include "framework/start/InitSet.h"
#include "framework/Tool.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

COMPONENT(GamePanel, Panel)

void GamePanel::enable() {
    Panel::enable();
    UIManager::panelGame = this;
}

void GamePanel::disable() {
    AllPressUp();  // nobody would hear the keys' release
    Panel::disable();
    if (UIManager::panelGame == this) UIManager::panelGame = nullptr;
}

void GamePanel::firstFrame() {
    objWinTips->setActive(false);
    if (winEffectRect) winEffectRect->setActive(false);
    LevelManger::Instance->PlayBgAudioClip();

    DataManager& data = *DataManager::Instance;
    data.curReviveNum = 0;
    data.gameStartTm = float(Time::game());
    data.coinsGetInGame = 0;
    data.isFirstHurt = data.isFirstQte = data.isFirstPetSkill = true;
    data.isFirstChangePet = false;
}

// ---------------------------------------------------------------- what it shows

void GamePanel::UpdatePoint() {
    if (!Player::Instance) return;
    const Player& hero = *Player::Instance;
    imgHp->value = hero.curHp / hero.HP;
    const LevelManger& level = *LevelManger::Instance;
    constexpr float full = 100;
    float rate = std::min(level.CurDodgeRate, full);
    imgKO->value = rate / full;
    textKO->text = format("{0}%", rate);
    bool isLocked =
        DataManager::Instance->_savePlayers.at(size_t(hero.GetRoleID())).stageI < Player::starsForFinisher;
    obj_QteLock->setActive(isLocked);
    for (auto& effect : effectBtnKO)
        effect->setActive(!isLocked && hero.BeCanUseFatalSkill());
    int seconds = int(level.curLevelUsedTm);
    textWatch->text = fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}

void GamePanel::HideAllUI(bool isHideAll) {
    if (isHideAll) AllPressUp();
    for (auto& shown : AllUI)
        if (shown) shown->setActive(!isHideAll);
}

void GamePanel::SetShowWinEffect(bool isHideAll) {
    HideAllUI(isHideAll);
    if (winEffectRect) winEffectRect->setActive(isHideAll);
}

void GamePanel::WinTips() {
    constexpr float seconds = 2;
    objWinTips->setActive(true);
    Tool::SetCoroutine(*this, Action<>(this, [this] { objWinTips->setActive(false); }), seconds);
}

// ---------------------------------------------------------------- what the player presses

void GamePanel::OnBack() {
    LevelManger& level = *LevelManger::Instance;
    if (GameManager::gamestate == GameState::Win || std::exchange(level.isGameOver, true)) return;
    GameManager::gamestate = GameState::Failed;
    level.StartGoBackCapter();
}

void GamePanel::frame() {
    UpdatePoint();
    curRollTime = std::max(curRollTime - Time::realStep(), 0.f);
    for (float& cooldown : skillCD)
        cooldown = std::max(cooldown - Time::gameStep(), 0.f);
    for (float& cooldown : thirdSkillCD)
        cooldown = std::max(cooldown - Time::gameStep(), 0.f);
    pressByKeys();
}

// All keys of a fight. Each ends where its button does.
void GamePanel::pressByKeys() {
    bool letGo = Keys::released("A") || Keys::released("D");
    if (letGo && !Keys::held("A") && !Keys::held("D")) AllPressUp();
    Ref<Player> hero = Player::Instance;
    if (!hero || Time::paused() || GameManager::gamestate != GameState::GameRun) return;

    if (Keys::pressed("J")) {
        hero->QuickClick();
        hero->SetAttack();
    }
    bool right = Keys::held("D"), left = !right && Keys::held("A");
    if (right || left) {
        hero->SetMove(right ? 1.f : -1.f);
        hero->SetMoveControlDir(right, left);
    }
    if (Keys::pressed("W")) hero->SetJump();
    if (Keys::pressed("K")) OnClickSkill(0);
    if (Keys::pressed("L")) OnClickSkill(1);
    if (Keys::pressed("I")) OnClickThirdSkill();
    if (Keys::pressed("Space")) OnclickRoll();
    if (Keys::pressed("U")) OnClickKO();

    // For developers: a skill without its cooldown, and a hit.
    if (!InitSet::instance || !InitSet::instance->isTestCode) return;
    if (Keys::pressed("Y")) hero->SetSkill(0);
    if (Keys::pressed("L")) {
        AttackParam hit;
        hit.damage = 50;
        hit.hurtType = HurtType::NormalHurt;
        hero->ReceiveAttack(hit);
    }
}

void GamePanel::OnClickSkill(int i) {
    Ref<Player> hero = Player::Instance;
    float& cooldown = skillCD.at(size_t(i));
    if (!hero || !hero->isGround || cooldown > 0 || !hero->SetSkill(i)) return;
    cooldown = hero->skills.at(size_t(i)).MidSkill->skillCd;
}

void GamePanel::OnClickThirdSkill() {
    constexpr int third = 2;
    Ref<Player> hero = Player::Instance;
    float& cooldown = thirdSkillCD.at(LevelManger::Instance->CurIsUsePet ? 1 : 0);
    if (!hero || !hero->isGround || cooldown > 0 || !hero->SetSkill(third)) return;
    cooldown = hero->skills.at(size_t(hero->CurSkill)).MidSkill->skillCd;
}

void GamePanel::OnclickRoll() {
    Ref<Player> hero = Player::Instance;
    if (!hero || hero->beDead() || hero->stateType == PlayerStateType::BeBitten) return;
    if (GameSceneManager::Instance && GameSceneManager::Instance->isStayhurt) return;

    // The lesson: this press dodges for sure.
    Stored<int>& lesson = DataManager::Instance->isBossFirstHurt;
    bool taught = lesson == 1;
    if (taught)
        lesson = 2;
    else if (curRollTime > 0 || !hero->isGround || hero->stateType == PlayerStateType::Skill ||
             hero->stateType == PlayerStateType::FatalSkill)
        return;
    curRollTime = RollCdTime;
    hero->startRoll(taught);
}

void GamePanel::OnClickKO() {
    if (obj_QteLock->active()) {
        const DataManager& data = *DataManager::Instance;
        data.panelShowTips->ShowWordTips(data.GetText("HERO_3STARS_LOCK"));
        return;
    }
    if (!Player::Instance || !Player::Instance->BeCanUseFatalSkill()) return;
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

// A level is lost. Elsewhere he gets up again: there is nothing to lose.
void GamePanel::ChargingBeforeDead() {
    AllPressUp();
    if (LevelManger::Instance->playedLevel())
        UIManager::OpenUI(EnumUIType::PanelFailure_New);
    else
        Player::Instance->SetRelive(true);
}
