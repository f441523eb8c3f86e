/*
 * Starts a level, or leaves the player's choice and stamina as they were. Mode and hero are set
 * before loading and put back if it fails; stamina is taken and menus are closed only after it has
 * worked.
 */
#include "menus/front/LevelStart.h"

#include "data/DataManager.h"
#include "framework/EnargyManager.h"
#include "framework/start/Version.h"
#include "framework/UIManager.h"
#include "level/LevelManger.h"
#include "menus/shop/PanelTanChu.h"

bool LevelStart::begin() const {
    DataManager& data = *DataManager::Instance;
    // With Version::IsApply set, too little stamina doesn't stop the start.
    if (EnargyManager::self->CurEnargy() < stamina && !Version::IsApply) {
        UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)->Init(PanelTanChu::Stamina);
        return false;
    }

    int modeBefore = std::exchange(data.selectChapterMode, mode);
    int heroBefore = std::exchange(data.curPlayerI, data.curPlayerArray[0]);
    if (!LevelManger::Instance->loadGameLevel(level)) {
        data.selectChapterMode = modeBefore;
        data.curPlayerI = heroBefore;
        data.showToast("NEW_MODEL");
        return false;
    }

    data.isMeetDif = isMeetDif;
    if (stamina > 0) EnargyManager::self->updateEnargy(-stamina);
    for (EnumUIType menu : menus)
        UIManager::CloseUI(menu);
    return true;
}
