#include "menus/shop/HubWay.h"

#include "framework/UIManager.h"
#include "menus/heroes/PanelSelectZandor.h"

void HubWay::go() const {
    if (panel != EnumUIType::None) return UIManager::OpenUI(panel);
    auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor);
    if (hub && operation) ((*hub).*operation)();
}
