/*
 * Fits the level around two kinds of cutscene, whose StartAction() and EndAction() are called by
 * the CinemaMgr beside them. The opening ends in a routine that waits and then brings in camera,
 * hero and panel. The one within a level pauses and hides things at its start and brings them back
 * at its end.
 */
#include "level/CinemaGameStart.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "combat/RolesId.h"
#include "framework/TimeScale.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/road/Vehicle.h"
#include "level/scenery/DoRecord.h"

COMPONENT(CinemaGameStart, CinemaInterface)
COMPONENT(CinemaInGame, CinemaInterface)
COMPONENT(CinemaStart, CinemaInterface)

void CinemaGameStart::StartAction() {
    UIManager::OpenUI(EnumUIType::PanelPassCG);
}

void CinemaGameStart::EndAction() {
    start(beginLevel());
}

Routine CinemaGameStart::beginLevel() {
    constexpr float breath = 1;  // seconds
    co_await gameSeconds(breath);
    // Recordings that still remain hold the level back; without a DoRecord there is nothing to
    // wait for.
    co_await until([] { return !DoRecord::Instance || DoRecord::Instance->GetRemainCount() == 0; });
    co_await endOfFrame();  // camera, hero and panel are ready for the next picture
    // Checked after the last wait, because the player may leave during any of them.
    if (LevelManger::Instance->isGameOver) co_return;  // the player has left meanwhile
    cameraManager->setActive(true);
    // A vehicle that brings the hero only gets its arrival started here; hero and panel are not
    // set up in this case.
    if (Vehicle::Instance && Vehicle::Instance->bringsHero) {
        Vehicle::Instance->SetAnimation(VehicleStateType::ComeIn);
    } else {
        GameSceneManager::Instance->InitPlayer();
        UIManager::OpenUI(EnumUIType::GamePanel);
    }
    // These close only after the level has been set up, so they stay open through all the waits.
    UIManager::CloseUI(EnumUIType::PanelPassCG);
    UIManager::CloseUI(EnumUIType::PanelLoading);
    object().setActive(false);  // with the opening's own camera
}

void CinemaInGame::StartAction() {
    isPausing = true;  // whatever flies or burns would hurt who can't defend himself
    TimeScale::SetPause(true);
    LevelManger::Instance->SetStopAnimator(true);
    if (Player::Instance) Player::Instance->SetMove(false);
    // The rig is remembered so that EndAction() switches on the same object, and stays empty if
    // the level has no camera manager.
    rig = CameraManager::Instance ? Ref<Object>(CameraManager::Instance->object()) : nullptr;
    if (rig) rig->setActive(false);
    if (UIManager::panelGame) UIManager::panelGame->showAlone(GamePanel::Scene::Cutscene, true);
    UIManager::OpenUI(EnumUIType::PanelPassCG);
}

void CinemaInGame::EndAction() {
    goOn();
    UIManager::CloseUI(EnumUIType::PanelPassCG);
    if (rig) rig->setActive(true);
    if (UIManager::panelGame) {
        UIManager::panelGame->showAlone(GamePanel::Scene::Cutscene, false);
        UIManager::panelGame->ChangePlayer(int(RolesId::AnYingFelqua));
    }
    LevelManger::Instance->SetStopAnimator(false);
    object().setActive(false);  // with the cutscene's own camera
}

void CinemaInGame::goOn() {
    // Both EndAction() and disable() come here, and the flag lets only the first lift the pause.
    // Through disable() the game also goes on when the cutscene is switched off before its end.
    if (std::exchange(isPausing, false)) TimeScale::SetPause(false);
}
