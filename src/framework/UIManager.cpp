#include "framework/UIManager.h"

Ref<GamePanel> UIManager::panelGame;

void UIManager::OpenUI(EnumUIType) {}

void UIManager::CloseUI(EnumUIType) {}

Ref<Object> UIManager::GetUIObject(EnumUIType) {
    return {};
}
