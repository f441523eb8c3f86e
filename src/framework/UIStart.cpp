/*
 * Keeps the interface root alive through scene changes and turns keys into menu operations each
 * frame: Return presses the topmost button, and Escape runs the topmost panel action where
 * backKeyCounts agrees. WaitTips hangs a tip from the pool on a control.
 */
#include "framework/UIStart.h"

#include "data/DataManager.h"
#include "engine/input/Keys.h"
#include "framework/GoldButton.h"
#include "framework/PanelAction.h"
#include "framework/PanelShowTips.h"
#include "framework/UIManager.h"
#include "framework/UiTips.h"

COMPONENT(UIStart, Component)

Ref<UIStart> UIStart::instance;

void UIStart::wake() {
    instance = this;
    object().keepAcrossScenes();
}

void UIStart::frame() {
    if (Keys::pressed("Home") && DataManager::Instance) DataManager::Instance->OpenScreenAdvertisement(0);
    if (Keys::pressed("Return") || Keys::pressed("Keypad Enter")) GoldButton::pressTopmost();
    if (Keys::pressed("Escape") && backKeyCounts()) PanelAction::runTopmost();
}

bool UIStart::backKeyCounts() const {
    return isBack && !UIManager::GetUIObject(EnumUIType::PanelLoading) &&
           !UIManager::GetUIObject(EnumUIType::PanelTutorial) &&
           !(DataManager::Instance && DataManager::Instance->isStopEnterMobileBack);
}

void UIStart::WaitTips(Object& father, int kind) {
    UIManager::CloseUI(EnumUIType::PanelPower);  // that of an earlier step stands where tips rise
    // A tip that comes back from the pool still has its old text and a spent time; Init sets
    // place, scale, text and time anew.
    Ref<Object> tip =
        UIPool->SetSpawn(DataManager::Instance->upTips, father.position(), quat(1, 0, 0, 0), {}, true);
    tip->get<UiTips>()->Init(father, kind);
}
