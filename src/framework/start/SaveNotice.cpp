#include "framework/start/SaveNotice.h"

#include "data/DataManager.h"
#include "engine/content/Template.h"
#include "engine/services/Preferences.h"
#include "framework/UIManager.h"

COMPONENT(SaveNotice, Component)

void SaveNotice::ShowIfDamaged() {
    if (Preferences::damage() != Preferences::Damage::None)
        Template("UI/SaveNotice").create(UIManager::mParent());
}

void SaveNotice::enable() {
    backKey.push(*this, [this] { Close(); });
    bool hasCopy = Preferences::damage() == Preferences::Damage::CopyOpened;
    notice->text = DataManager::Instance->GetText(hasCopy ? "SAVE_COPY_OPENED" : "SAVE_LOST");
}
