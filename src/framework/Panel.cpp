#include "framework/Panel.h"

COMPONENT(Panel, Component)

void Panel::Close() {
    UIManager::CloseUI(uiType);
}

void Panel::enable() {
    back.push(*this, [this] { OnBack(); });
}

void Panel::disable() {
    back.pop();
}
