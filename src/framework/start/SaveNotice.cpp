/*
 * Decides whether the player must be told something about the save, and shows it. ShowIfAny
 * creates the notice only if newsOfSave has a text key; enable asks for the key again to fill the
 * label.
 */
#include "framework/start/SaveNotice.h"

#include "data/DataManager.h"
#include "engine/content/Template.h"
#include "engine/services/Keeping.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Format.h"
#include "framework/SoundManager.h"
#include "framework/UIManager.h"

COMPONENT(SaveNotice, Component)

// The text of what there is to tell; none on most days.
static const char* newsOfSave() {
    // Asked first, so it outranks any damage that Preferences reports.
    if (keeping() == Keeping::Lost) return "SAVE_OUT_OF_REACH";
    switch (Preferences::damage()) {
        case Preferences::Damage::CopyOpened:
            return "SAVE_COPY_OPENED";
        case Preferences::Damage::AllLost:
            return "SAVE_LOST";
        default:
            return nullptr;
    }
}

void SaveNotice::ShowIfAny() {
    if (newsOfSave()) Template("UI/SaveNotice").create(UIManager::mParent());
}

void SaveNotice::enable() {
    // Pushed on enable and popped in disable, so the two must stay paired.
    backKey.push(*this, [this] {
        SoundManager::self->playPress(SoundManager::self->exit);
        Close();
    });
    notice->text = format(DataManager::Instance->GetText(newsOfSave()), Preferences::folder().string());
}
