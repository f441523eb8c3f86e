// Which hero is in control: partner, and heroes on trial.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

// ================================================================ the partner

void GamePanel::OnClickSwitchRole() {
    auto change = [this] {
        DataManager& data = *DataManager::Instance;
        if (!GameSceneManager::isOtherHeroAlive()) return true;
        if (!Player::Instance->isCanChangePlayer() && isBusy()) return false;
        // In the second level a lesson opens the button, for players who have no pet to be taught with.
        if (data.savePassChapterI == 0 && data.curPlayerArray[1] >= 0 && !data.isHavePet()) {
            if (!data.isFirstChangePet) return true;
            if (!std::exchange(isTeachChangePet, true)) data.SetEndTeach();
        }
        SetChangePlayer(false);
        return true;
    };
    ask({Urgency::Change, change, &changeCd});
}

void GamePanel::SetChangePlayer(bool) {
    // Once a level is won or lost, nobody takes over any more: it would go on.
    if (!GameSceneManager::hasPartner() || !Player::Instance || GameManager::isLevelOver() ||
        LevelManger::Instance->lostGoal())
        return;
    AllPressUp();
    if (LevelManger::Instance->CurIsUsePet || Player::Instance->isCanChangePlayer()) SetChangePlayerTail();
}

void GamePanel::SetChangePlayerTail() {
    if (!GameSceneManager::Instance->ChangePlayerOrPet()) return;
    changeCd = changeRoleCd;
    UpdateDisplay();
}

void GamePanel::SetChangePlayerMiddle() {
    if (effectCallPet) effectCallPet->setActive(false);
    TimeScale::SetPause(false);
    SetChangePlayerTail();
}

// More marks for a stronger pet.
void GamePanel::InitChangePet() {
    const DataManager& data = *DataManager::Instance;
    if (data.curPetI < 0) return;
    int level = data._savePets.at(size_t(data.curPetI)).petLevel;
    size_t marks = 1 + size_t(std::ranges::count_if(changeLevel, [=](int least) { return level >= least; }));
    for (size_t i = 0; i < imgChangeTimes.size(); ++i)
        imgChangeTimes[i]->setActive(i < marks);
}

// ================================================================ trials

void GamePanel::ChangePlayer(int i) {
    constexpr int leastLevel = 5, weapon = 1;
    int level = std::max(DataManager::Instance->_savePlayers.at(size_t(i)).level, leastLevel);
    startTrial({.RoleID = i,
                .level = level,
                .roleStageI = 0,
                .weaponID = weapon,
                .weaponLv = weapon,
                .weaponStageI = weapon});
    constexpr float arrivalTm = 2;  // seconds of game time: his show is over by then, and he stands there
    if (UIManager::HasUI(EnumUIType::PanelGift))
        Tool::SetCoroutine(
            *this, [] { UIManager::OpenUI(EnumUIType::PanelGift); }, arrivalTm);
}

void GamePanel::startTrial(const AppointRoleProperty& lent) {
    AllPressUp();
    GameSceneManager::Instance->ChangePlayer(lent);
    isInShiYong = true;
    UpdateDisplay();
}

// Of one who is only lent the gift page tells first. A hero without a partner is only free again.
void GamePanel::Change2Pet(int petI) {
    const DataManager& known = *DataManager::Instance;
    const int partner = known.curPlayerArray[1];
    if (GameSceneManager::hasPartner() && !known._savePlayers.at(size_t(partner)).isHave)
        UIManager::OpenUI(EnumUIType::PanelGift);
    start([this, petI]() -> Routine {
        co_await until([] { return !UIManager::GetUIObject(EnumUIType::PanelGift); });
        Player::Instance->HideTimeReduce();
        SetStruggleTip(false);
        DataManager& data = *DataManager::Instance;
        data.isTryUseKestrune = true;
        data.SetSaveData();
        data.curPetI = petI;
        SetChangePlayer(false);
    });
}
