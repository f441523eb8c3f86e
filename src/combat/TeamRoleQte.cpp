// The QTE that ends a boss: hero and boss rise out of the scene, and come back when it is over. The level's
// panel starts and ends it, and counts the taps. A pet joins in: boss, camera and music hear only the hero.
#include "battle_ui/GamePanel.h"
#include "combat/Strike.h"
#include "combat/TeamRole.h"
#include "enemies/Enemy.h"
#include "engine/draw/Camera.h"
#include "engine/services/Sound.h"
#include "engine/ui/Image.h"
#include "framework/DebugUtil.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/camera/QTECamera.h"
#include "level/LevelManger.h"

void TeamRole::GetQTEBoss() {
    if (CurQTEs.CurQTEBoss) CurQTEs.CurQTEBoss->SetQte(true);
}

void TeamRole::SetQTEStart(bool beStart) {
    bool isRunning = CurQTEState != QTEStateType::NONE;
    if (!CheckCanChageState(PlayerStateType::QTE) || (!beStart && !isRunning)) return;
    BeStartQTE = beStart;
    if (beStart) {
        CurQTEState = QTEStateType::QTEStart;
        if (!isPet()) GetQTEBoss();
        isSetQteUp = false;
        if (!isRunning) {  // else it is up in the sky already
            pointBeforeQte = object().position();
            rotationBeforeQte = object().rotation();
        }
        AddForce(vec3(0));
        if (CameraManager::Instance && !isPet()) CameraManager::Instance->SetStopCamera(true);
        if (SoundManager::self && !isPet()) SoundManager::self->SetPlayBgAC(SoundManager::self->bg_Qte);
    } else {
        CurQTEState = QTEStateType::QTEEnd;
        if (qteCamera)
            if (Ref<Animator> flight = qteCamera->object().get<Animator>()) flight->play("qteEnd");
        if (CurQTEs.CurQTEBoss && !isPet()) CurQTEs.CurQTEBoss->SetQte(false);
    }
    specialAnimatorSpeed = 1;
    SetAnimation(PlayerStateType::QTE);
    if (Ref<TeamRole> pet = petInQte()) {
        pet->SetQTEBoss(CurQTEs.CurQTEBoss);
        pet->SetQTEStart(beStart);
    }
}

// Also when it was cut short: who burns may die in the sky.
void TeamRole::endQte() {
    if (CurQTEState == QTEStateType::NONE) return;
    bool isCutShort = std::exchange(CurQTEState, QTEStateType::NONE) != QTEStateType::QTEEnd;
    BeStartQTE = false;
    if (isPet()) return QteMove(false);
    if (isCutShort && CurQTEs.CurQTEBoss) CurQTEs.CurQTEBoss->SetQte(false);
    SetQteMove(false);
    LevelManger::Instance->PlayBgAudioClip();
    if (!UIManager::panelGame) return;
    if (isCutShort) UIManager::panelGame->SetQte(false);
    UIManager::panelGame->showAlone(GamePanel::Scene::Storm, false);
}

// ================================================================ taps

void TeamRole::SetAttackQTEBoss() {
    if (!CurQTEs.CurQTEBoss || !qteDamage) return;
    AttackParam hit = Strike::of(*this, *qteDamage);
    hit.force = vec3(0);
    hit.attackbuff = qteDamage->attackbuff;
    CurQTEs.CurQTEBoss->ReceiveAttack(hit);
    Sound::effects().playBeside(qteDamage->hitAC);
    if (qteCameraAnimator) qteCameraAnimator->Shake();
}

void TeamRole::SetQTEAniSpeed(float addSpeed, bool isAdd) {
    specialAnimatorSpeed = std::max(1.f, isAdd ? specialAnimatorSpeed + addSpeed : addSpeed);
    if (CurQTEs.CurQTEBoss) CurQTEs.CurQTEBoss->SetAnimatorSpeedAdd(addSpeed, isAdd);
}

// ================================================================ up and down

void TeamRole::SetQteMove(bool isMoveToSky) {
    if (!isMoveToSky) {
        if (CameraManager::Instance) CameraManager::Instance->SetStopCamera(false);
        if (qteCamera) qteCamera->object().setActive(false);
    }
    QteMove(isMoveToSky);
    if (CurQTEs.CurQTEBoss) CurQTEs.CurQTEBoss->QteMove(isMoveToSky);
    if (Ref<TeamRole> pet = petInQte(); pet && pet->stateType == PlayerStateType::QTE)
        pet->followQte(isMoveToSky);
}

// A pet rises with the hero and strikes with him, and is free when he comes back.
void TeamRole::followQte(bool isMoveToSky) {
    if (!isMoveToSky) return SetAnimation(PlayerStateType::Move);
    QteMove(true);
    CurQTEState = QTEStateType::QTERun;
    PlayAnimation(animatorState(PlayerStateType::QTE));
}

void TeamRole::QteMove(bool isMoveToSky) {
    if (isMoveToSky) {
        object().setPosition(object().position() + vec3(0, qteHeight, 0));
        isGravity = false;
        curSpeedZ = curSpeedY = 0;
        face(true);
        vec3 place = object().position();
        DebugUtil::Info(fmt::format("PLAYER位置：({}, {}, {})", place.x, place.y, place.z));
    } else {
        object().setPosition(pointBeforeQte + vec3(0, qteDownHeight, 0));
        face((rotationBeforeQte * vec3(0, 0, 1)).z >= 0);
        object().setRotation(rotationBeforeQte);
        isGravity = true;
        pointBeforeQte = vec3(0);
    }
}

void TeamRole::SetBossPos() {
    face(true);
    if (CurQTEs.CurQTEBoss) CurQTEs.CurQTEBoss->SetBossPos();
}

// Lets the speed lines run anew.
void TeamRole::QteSpeedLine() {
    constexpr float pause = 0.8f;  // seconds of real time
    Ref<Animator> lines = whiteLine ? whiteLine->object().get<Animator>() : Ref<Animator>();
    if (!lines) return;
    lines->setEnabled(false);
    Tool::SetCoroutine(*this, Action<>(this, [lines] { lines->setEnabled(true); }), pause, true);
}
