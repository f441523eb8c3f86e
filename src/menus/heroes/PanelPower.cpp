#include "menus/heroes/PanelPower.h"

#include "data/DataManager.h"

COMPONENT(PanelPower, Panel)

void PanelPower::enable() {
    Panel::enable();
    left = life;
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
