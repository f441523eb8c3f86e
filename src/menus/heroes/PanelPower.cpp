#include "menus/heroes/PanelPower.h"

#include "data/DataManager.h"
#include "framework/Tool.h"

COMPONENT(PanelPower, Panel)

void PanelPower::enable() {
    left = life;  // and the back key stays with what lies below
}

void PanelPower::ShowLater(Component& host, int before) {
    constexpr float delay = 0.8f;                // seconds
    UIManager::CloseUI(EnumUIType::PanelPower);  // that of an earlier step: the new tip rises in its place
    Tool::SetCoroutine(
        host, [before] { UIManager::OpenUI<PanelPower>(EnumUIType::PanelPower)->SwitchPower(before); },
        delay);
}

void PanelPower::SwitchPower(int Num) {
    DataManager& data = *DataManager::Instance;
    if (data.curPetI < 0) data.curPetI = 0;
    data.GetPower();
    power->Show(Num);
    power->RollTo(DataManager::fighterPower.at(size_t(data.curPlayerI)));
    left = life;
}

void PanelPower::frame() {
    if ((left -= Time::gameStep()) <= 0) Close();
}
