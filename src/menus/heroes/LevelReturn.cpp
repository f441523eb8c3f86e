/*
 * Looks for a level beneath a closing menu and brings it back into view. The failure page is tried
 * before the fight, and a hub opens only when neither is there.
 */
#include "menus/heroes/LevelReturn.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "framework/Panel.h"
#include "framework/start/Version.h"

bool returnToLevel() {
    if (Ref<Object> failure = UIManager::GetUIObject(EnumUIType::PanelFailure_New)) {
        failure->setLocalScale(vec3(1));  // it had made itself invisible
        if (Ref<Panel> panel = failure->get<Panel>()) panel->ShowTexts();
        return true;
    }
    Ref<GamePanel> fight = UIManager::panelGame;
    if (!fight) return false;
    // A revive box that is already up is left alone; Dead runs only for a dead player without one.
    if (!fight->tfRevive->active() && Player::Instance && Player::Instance->isDead) fight->Dead();
    return true;
}

bool isOverLevel() {
    return UIManager::panelGame || UIManager::GetUIObject(EnumUIType::PanelFailure_New);
}

void returnFromMenu() {
    if (returnToLevel()) return;
    // Any origin but the pet screen leads to the hero hub.
    bool isFromPets = Version::curUIType == EnumUIType::PanelSelectPet;
    UIManager::OpenUI(isFromPets ? EnumUIType::PanelSelectPet : EnumUIType::PanelSelectZandor);
}
