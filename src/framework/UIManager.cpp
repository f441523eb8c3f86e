#include "framework/UIManager.h"

Ref<GamePanel> UIManager::panelGame;

void UIManager::OpenUI(EnumUIType) {}

Ref<Object> UIManager::GetUIObject(EnumUIType) {
    return {};
}
