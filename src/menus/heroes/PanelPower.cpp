#include "menus/heroes/PanelPower.h"

#include "data/DataManager.h"
#include "framework/screens/DisplayItem.h"

COMPONENT(PanelPower, Panel)

void PanelPower::enable() {
    left = life;  // and the back key stays with what lies below
    hero = DataManager::Instance->curPlayerI;
    below = object().parent()->children().at(size_t(object().indexInParent() - 1));
}

void PanelPower::ShowLater(Component& host, int before) {
    constexpr float tipTime = 1.1f;  // seconds
    static struct {
        RoutineHandle turn;
        int hero = 0, before = 0;
    } next;
    const int hero = DataManager::Instance->curPlayerI;
    if (!next.turn.done() && next.hero == hero)
        before = next.before;  // a quick second step adds to the first
    next.turn.stop();
    UIManager::CloseUI(EnumUIType::PanelPower);  // that of an earlier step: the new tip rises in its place
    next = {host.start([&host, hero, before]() -> Routine {
                co_await realSeconds(tipTime);
                co_await until([&host, hero] {
                    return hero == DataManager::Instance->curPlayerI &&
                           !DisplayItem::isCovered(host.object());
                });
                UIManager::OpenUI<PanelPower>(EnumUIType::PanelPower)->SwitchPower(before);
            }),
            hero, before};
}

void PanelPower::SwitchPower(int Num) {
    DataManager& data = *DataManager::Instance;
    if (data.curPetI < 0) data.curPetI = 0;
    data.GetPower();
    power->Show(Num);
    power->RollTo(DataManager::fighterPower.at(size_t(data.curPlayerI)));
    left = life;
    hero = data.curPlayerI;
}

// Also when another window or screen comes up: it would lie over its controls.
void PanelPower::lateFrame() {
    const bool isOnTop = object().parent()->children().back() == &object();
    if ((left -= Time::realStep()) <= 0 || hero != DataManager::Instance->curPlayerI || !below || !isOnTop)
        Close();
}
