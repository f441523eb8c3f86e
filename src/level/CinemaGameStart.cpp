#include "level/CinemaGameStart.h"

#include "battle_ui/GamePanel.h"
#include "combat/RolesId.h"
#include "data/DataManager.h"
#include "framework/Tool.h"
#include "level/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

COMPONENT(CinemaGameStart, CinemaInterface)
COMPONENT(CinemaInGame, CinemaInterface)
COMPONENT(CinemaStart, CinemaInterface)

void CinemaGameStart::EndAction() {
    constexpr float breath = 1;  // seconds
    auto begin = [this] {
        cameraManager->setActive(true);
        GameSceneManager::Instance->InitPlayer();
        UIManager::OpenUI(EnumUIType::GamePanel);
        UIManager::CloseUI(EnumUIType::PanelPassCG);
        UIManager::CloseUI(EnumUIType::PanelLoading);
    };
    Tool::SetCoroutine(*this, Action<>(this, begin), breath);
}

void CinemaInGame::StartAction() {
    LevelManger::Instance->SetStopAnimator(true);
    rig = CameraManager::Instance ? Ref<Object>(CameraManager::Instance->object()) : nullptr;
    if (rig) rig->setActive(false);
    if (UIManager::panelGame) UIManager::panelGame->HideAllUI(true);
}

void CinemaInGame::EndAction() {
    constexpr int hero = int(RolesId::AnYingFelqua), leastLevel = 5, firstWeapon = 1;
    if (UIManager::panelGame) UIManager::panelGame->HideAllUI(false);
    if (rig) rig->setActive(true);
    int level = std::max(DataManager::Instance->_savePlayers[hero].level, leastLevel);
    GameSceneManager::Instance->ChangePlayer(hero, level, firstWeapon, firstWeapon, firstWeapon);
    LevelManger::Instance->SetStopAnimator(false);
}
