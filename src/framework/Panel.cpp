/*
 * Closes by its number through UIManager and answers the back key between enable and disable.
 */
#include "framework/Panel.h"

#include "framework/SoundManager.h"

COMPONENT(Panel, Component)

void Panel::Close() {
    UIManager::CloseUI(uiType);
}

void Panel::OnBack() {
    SoundManager::self->playPress(SoundManager::self->exit);
    Close();
}

void Panel::enable() {
    back.push(*this, [this] { OnBack(); });
}

void Panel::disable() {
    back.pop();
}
