/*
 * Shows the player's diamonds and coins once, on the first frame, and enters a normal-mode level
 * at a stamina of 0 when a boss button is pressed.
 */
#include "menus/classic/PanelBossChallenge.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "data/StageProgress.h"
#include "level/LevelInfor.h"
#include "menus/front/LevelStart.h"

COMPONENT(PanelBossChallenge, Panel)

void PanelBossChallenge::firstFrame() {
    DataManager::Instance->GetPower();
    textDiamond->text = std::to_string(Payment::GetItem(ItemIdEnum::ZuanShi).Count);
    textCoin->text = std::to_string(Payment::GetItem(ItemIdEnum::JinBi).Count);
}

void PanelBossChallenge::OnClickCharacter(int level) {
    LevelStart start{
        .mode = NormalMode, .level = level, .stamina = 0, .menus = {EnumUIType::PanelBossChallenge}};
    if (!start.begin()) return;
    // The selection changes only after the start went through, so a refused one leaves it alone.
    // With five levels to a chapter, level 7 belongs to planet 7 / 5 = 1.
    DataManager::Instance->selectChapterI = level;
    DataManager::Instance->selectPlanetI = level / StageProgress::levelsPerChapter;
}

void PanelBossChallenge::OnClickBack() {
    UIManager::OpenUI(EnumUIType::PanelSelectChapter_New);
    Close();
}
