/*
 * Plays a story dialog as a routine over the paused level. Init looks the dialog up, pauses, opens
 * the buttons and starts speak, which shows line after line until its time is over or NextWord
 * cuts it short. The last line and the skip button both end in DialogEnd, which leaves the undoing
 * to breakOff. stroyDialog ties them together: while it is null, both ending calls do nothing.
 */
#include "battle_ui/PanelDialog.h"

#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "engine/input/Keys.h"
#include "framework/Canvas3DManager.h"
#include "framework/SoundManager.h"
#include "framework/TimeScale.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

COMPONENT(PanelDialog, Component)

Ref<PanelDialog> PanelDialog::self;

// Roles serve as indices into the lists of both sides, so each list needs Pet + 1 entries to have
// one for Pet.
static constexpr size_t speakers = size_t(DialogRole::Pet) + 1;
static Checker::AtLeast leftSpeakers(speakers, &PanelDialog::playerLeft, "playerLeft");
static Checker::AtLeast rightSpeakers(speakers, &PanelDialog::playerRight, "playerRight");

static void blurPicture(bool isBlurred) {
    if (CameraManager::Instance) CameraManager::Instance->ShowCameraBlur(isBlurred);
}

void PanelDialog::Init(int chapterI, DialogPath dialogPath) {
    textDialog->SetDialogStr("");
    left->setActive(false);
    right->setActive(false);
    stroyDialog = StoryDialogMgr::self->beShowDialog(chapterI, dialogPath);
    // When no dialog is found, nothing has been paused or opened yet, so there is nothing to undo.
    if (!stroyDialog) return;

    stroyDialog->beShow = true;
    TimeScale::SetPause(true);
    if (UIManager::panelGame) UIManager::panelGame->showAlone(GamePanel::Scene::Story, true);
    UIManager::OpenUI(EnumUIType::PanelJuqing);
    blurPicture(true);
    start(speak());
}

Routine PanelDialog::speak() {
    constexpr float quietTm = 1;  // seconds of real time, before the first line
    gObjPanel->setActive(false);
    co_await realSeconds(quietTm);
    gObjPanel->setActive(true);
    for (const DialogDetails& line : stroyDialog->dialogList) {
        show(line);
        // Cleared for each line, so a tap during the quiet start does not skip the first one.
        isGoingNext = false;
        // Real time is counted because the game is paused. A line with a delaytime of 4 stays four
        // seconds, or until isGoingNext is set.
        for (double end = Time::real() + line.delaytime; Time::real() < end && !isGoingNext;)
            co_await nextFrame();
    }
    DialogEnd();
}

void PanelDialog::show(const DialogDetails& line) {
    // A line without a scene keeps the one before it. A new one replaces the old, and shade, which
    // endScene has just turned on, goes off again.
    if (line.scene) {
        endScene();
        scene = line.scene.create();
        shade->setActive(false);
    }
    textDialog->SetDialogStr(DataManager::Instance->GetText(line.dialogTx));
    left->setActive(line.isLeft);
    right->setActive(!line.isLeft);
    auto& side = line.isLeft ? playerLeft : playerRight;
    for (size_t i = 0; i < side.size(); ++i)
        side[i]->setActive(i == size_t(line.roleType));
}

void PanelDialog::endScene() {
    if (scene) scene->destroy();
    scene = nullptr;
    shade->setActive(true);
}

void PanelDialog::NextWord() {
    isGoingNext = true;
}

void PanelDialog::DialogEnd() {
    if (!stroyDialog) return;
    // The path is read first, as breakOff sets stroyDialog to null.
    const DialogPath path = stroyDialog->dialogPath;
    breakOff();
    if (UIManager::panelGame) UIManager::panelGame->showAlone(GamePanel::Scene::Story, false);
    if (path == DialogPath::Path_ChapterEnd) LevelManger::Instance->OpenResult();
}

void PanelDialog::breakOff() {
    // The pointer is cleared before anything is undone, so a second call returns here and releases
    // nothing twice.
    if (!std::exchange(stroyDialog, nullptr)) return;
    TimeScale::SetPause(false);
    endScene();
    blurPicture(false);
    UIManager::CloseUI(EnumUIType::PanelJuqing);
    Canvas3DManager::Instance->ChangeCamera(0);  // ends the routine, too
}

// ================================================================ its buttons

// They lie over all panels.
class PanelJuqing : public Panel {
public:
    Ref<Object> btnNext;
    FIELDS(btnNext)

    void OnClickSkip() { PanelDialog::self->DialogEnd(); }
    void OnClickNext() { PanelDialog::self->NextWord(); }
    CALLABLE(OnClickSkip, OnClickNext)

    void OnBack() override {
        SoundManager::self->playPress(SoundManager::self->exit);
        OnClickSkip();
    }
    void frame() override {
        btnNext->setActive(PanelDialog::self->gObjPanel->active());  // it stands in the box of the lines
        if (Keys::pressed("Space")) OnClickNext();
    }
};
COMPONENT(PanelJuqing, Panel)
