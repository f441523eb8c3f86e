/*
 * Hangs a tip on a control, then counts its seconds down in real time and hides the object without
 * destroying it, so that the pool can use it again.
 */
#include "framework/UiTips.h"

#include "data/DataManager.h"

COMPONENT(UiTips, Component)

void UiTips::Init(Object& father, int kind) {
    constexpr vec3 aboveControl{0, 100, 0};  // panel units
    object().setParent(father, Keep::Local);
    object().setLocalScale(vec3(1));
    object().setLocalPosition(aboveControl);
    curLife = life;
    txt_Show->text = DataManager::Instance->GetText(txt_UpTips.at(kind));
}

void UiTips::frame() {
    curLife -= Time::realStep();
    if (curLife <= 0) object().setActive(false);
}
