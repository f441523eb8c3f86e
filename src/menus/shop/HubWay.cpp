/*
 * Opens a menu directly or runs a method of the hero hub, which it opens first when the player
 * stands in the pet hub.
 */
#include "menus/shop/HubWay.h"

#include "framework/Tool.h"
#include "framework/UIManager.h"
#include "menus/heroes/PanelSelectZandor.h"

void HubWay::go() const {
    if (panel != EnumUIType::None) return UIManager::OpenUI(panel);
    // A default HubWay names neither way and ends here.
    if (!operation) return;
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor))
        return ((*hub).*operation)();
    if (!UIManager::isOpen(EnumUIType::PanelSelectPet)) return;
    UIManager::CloseUI(EnumUIType::PanelSelectPet);
    auto hub = UIManager::OpenUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor);
    hub->isPassed = true;
    Tool::SetCoroutine(*hub, Action<>(&*hub, operation), 0);  // once its stage stands
}
