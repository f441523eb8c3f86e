#include "framework/UIManager.h"

void UIManager::OpenUI(EnumUIType) {}

Ref<Object> UIManager::GetUIObject(EnumUIType) { return {}; }
