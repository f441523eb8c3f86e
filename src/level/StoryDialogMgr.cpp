/*
 * Finds the dialog that is due for a level, mode and moment, and hands it to PanelDialog. Two
 * marks keep one from returning: beShow in the dialog, which SetInit clears, and beShowDialogFlag,
 * which goes through Preferences. The flags run parallel to storyDialog by index, so wake() must
 * size them before GetDialogFlag or SetShowDialogFlag is called.
 */
#include "level/StoryDialogMgr.h"

#include "battle_ui/PanelDialog.h"
#include "data/DataManager.h"
#include "engine/services/Preferences.h"
#include "framework/Canvas3DManager.h"
#include "level/LevelInfor.h"

COMPONENT(StoryDialogMgr, Component)

Ref<StoryDialogMgr> StoryDialogMgr::self;

void StoryDialogMgr::wake() {
    self = this;
    object().keepAcrossScenes();
    beShowDialogFlag.assign(storyDialog.size(), 0);
}

// The dungeons tell nothing: selectChapterI still names the level that was chosen before them.
bool StoryDialogMgr::isDue(DialogPath path) {
    const DataManager& data = *DataManager::Instance;
    return self && Canvas3DManager::Instance && data.selectChapterMode <= HardMode &&
           self->beShowDialog(data.selectChapterI, path);
}

bool StoryDialogMgr::play(DialogPath path) {
    if (!isDue(path)) return false;
    Canvas3DManager::Instance->ChangeCamera(2);
    PanelDialog::self->Init(DataManager::Instance->selectChapterI, path);
    return true;
}

StroyDialog* StoryDialogMgr::beShowDialog(int chapterI, DialogPath dialogPath) {
    const int mode = DataManager::Instance->selectChapterMode;
    for (size_t i = 0; i < storyDialog.size(); ++i) {
        StroyDialog& dialog = storyDialog[i];
        const bool isOfMode = dialog.chapterMode < 0 || dialog.chapterMode == mode;
        // Where several match, the first unmarked one in the list wins; once it is marked, the
        // next gets its turn.
        if (dialog.chapterI == chapterI && dialog.dialogPath == dialogPath && isOfMode && !dialog.beShow &&
            beShowDialogFlag[i] == 0)
            return &dialog;
    }
    return nullptr;
}

void StoryDialogMgr::SetInit() {
    for (StroyDialog& dialog : storyDialog)
        dialog.beShow = false;
}

// ---------------------------------------------------------------- for ever

static std::string keyOf(size_t dialog) {
    // The key is the place in the list: inserting or reordering dialogs would hand saved flags to
    // others.
    return fmt::format("beShowDialogFlag{}", dialog);
}

// Passing 4 marks the dialogs with chapterI 5, and only those whose beShow is set, so it must run
// before SetInit clears that.
void StoryDialogMgr::SetShowDialogFlag(int chapterI) {
    for (size_t i = 0; i < storyDialog.size(); ++i)
        if (storyDialog[i].chapterI == chapterI + 1 && storyDialog[i].beShow) beShowDialogFlag[i] = 1;
    SaveDialogFlag();
}

void StoryDialogMgr::SaveDialogFlag() const {
    for (size_t i = 0; i < beShowDialogFlag.size(); ++i)
        Preferences::setInt(keyOf(i), beShowDialogFlag[i]);
}

void StoryDialogMgr::GetDialogFlag() {
    for (size_t i = 0; i < beShowDialogFlag.size(); ++i)
        beShowDialogFlag[i] = Preferences::getInt(keyOf(i));
}
