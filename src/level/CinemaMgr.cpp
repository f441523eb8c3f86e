/*
 * Runs a cutscene from enable() to finish() and tells the CinemaInterface beside it. LevelManger
 * knows the one playing in between.
 */
#include "level/CinemaMgr.h"

#include "framework/SoundManager.h"
#include "level/LevelManger.h"

COMPONENT(CinemaInterface, Component)
COMPONENT(CinemaMgr, Component)

void CinemaMgr::enable() {
    if (!cutscene) {
        // Here EndAction() comes without a StartAction() before it.
        finish();
        return;
    }
    if (cgObj) cgObj->setActive(true);
    if (bgAC) SoundManager::self->SetPlayBgAC(bgAC);
    cutscene->finished.add(Action<>(this, &CinemaMgr::finish));
    isCinemaRunning = true;
    if (LevelManger::Instance) LevelManger::Instance->cinemaMgrPlaying = this;
    if (auto around = object().get<CinemaInterface>()) around->StartAction();
}

void CinemaMgr::QuitCG() {
    if (cutscene && cutscene->playing()) cutscene->skip();
}

void CinemaMgr::finish() {
    // Enabling adds the listener anew, so one left behind could make finish() run twice for one
    // ending.
    if (cutscene) cutscene->finished.remove(Action<>(this, &CinemaMgr::finish));
    if (cgObj) cgObj->destroy();
    isCinemaRunning = false;
    if (LevelManger::Instance) LevelManger::Instance->cinemaMgrPlaying = nullptr;
    if (auto around = object().get<CinemaInterface>()) around->EndAction();
}
