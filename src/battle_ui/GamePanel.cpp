// The panel's life and its frame. What the steps do stands in the files that GamePanel.h names.
#include "battle_ui/GamePanel.h"

#include "combat/Player.h"
#include "combat/RolesId.h"
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/input/Input.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/StoryDialogMgr.h"
#include "sdk/LLogSender.h"

COMPONENT(GamePanel, Panel)

void GamePanel::enable() {
    Panel::enable();
    UIManager::panelGame = this;

    InitChangePet();
    const DataManager& data = *DataManager::Instance;
    if (data.curPetI < 0) return;
    const PetProperty& pet = data._savePets.at(size_t(data.curPetI));
    if (pet.isHave) petStayTime = ConfigData::Instance().petConfigData[data.curPetI][pet.petLevel].changeCd;
}

void GamePanel::firstFrame() {
    DataManager& data = *DataManager::Instance;
    data.curReviveNum = 0;
    data.gameStartTm = float(Time::game());
    data.coinsGetInGame = 0;
    data.isFirstHurt = data.isFirstQte = data.isFirstPetSkill = true;
    data.isFirstChangePet = false;
    if (data.selectChapterMode <= HardMode) data.hadPassChapter = false;
    isHasPet = data.curPetI >= 0 && data._savePets.at(size_t(data.curPetI)).isHave;
    LLogSender::SendStartGameLog();
    isCheckForward = data.savePassChapterI < 0;
    buttonQTE.prepare();

    if (data.controlKind == 0) {
        data.controlKind = 1;
        data.SetSaveData();
    }
    showPad(data.controlKind);
    startWatch();
    UpdateDisplay();
    UpdatePoint();
    LevelManger::Instance->PlayBgAudioClip();

    // The lent hero takes the place of the player's own: behind his show, which stops game time
    constexpr float entranceTm = 0.1f;
    if (GameSceneManager::Instance && GameSceneManager::Instance->isShiYongFelqua)
        Tool::SetCoroutine(
            *this, [this] { ChangePlayer(int(RolesId::Felqua)); }, entranceTm, true);

    // What the story says first, once he stands there; then what the level asks
    bool isTold = StoryDialogMgr::isDue(DialogPath::Path_ChapterStart);
    if (isTold) showAlone(Scene::Story, true);
    start([this, isTold]() -> Routine {
        if (isTold) {
            co_await until([] {
                return Player::Instance && (Player::Instance->stateType == PlayerStateType::Move ||
                                            Player::Instance->stateType == PlayerStateType::Stand);
            });
            StoryDialogMgr::play(DialogPath::Path_ChapterStart);
        }
        start(MoveNormalAlarm());
    });
}

void GamePanel::frame() {
    bool isPausable = buttons->btnPause->activeInWorld() || tfRevive->active();
    if (Input::away() && !TimeScale::GetCurIsPause() && isPausable) PauseGame();

    // What the player asks for
    walk();  // first: what he does then goes that way
    followWishes();
    pressByKeys();

    // Cooldowns, and the pets' time
    ReduceCD();
    sendPetsHome();
    UdateQTERun();

    // What he sees
    pointOutSecondSkill();
    UpdatePoint();
    showCooldowns();
    UpdateRedAlert();
    UpdateEnergyBar();
    UpdateBuff();
    NoEnemy();
    UpdateWatch();
    UpdateTutorial();
    UpdateReviveBtn();

    CheckEndCG();
}

void GamePanel::disable() {
    AllPressUp();                                 // nobody would hear it any more
    if (OrganRect->active()) OrganButtonClick();  // it held the game
    endTaps();                                    // so did these,
    OnClickPauseContinue();                       // and this
    Panel::disable();
    UIStart::instance->UICamera->depth = UIStart::cameraDepth;
    if (UIManager::panelGame == this) UIManager::panelGame = nullptr;
}
