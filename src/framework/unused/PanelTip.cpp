/*
 * Shows a light and a text on a dimming layer and hands clicks on to a control outside it. Init()
 * only switches the light and the text on: passing false leaves them as they were.
 */
#include "framework/unused/PanelTip.h"

#include "framework/EventTriggerListener.h"

COMPONENT(PanelTip, PointerTarget)

void PanelTip::Init(bool isShowLight, const vec3& lightPos, bool isShowTip, const std::string& tip,
                    const vec3& tipPos, bool isHideAuto) {
    if (isShowLight) {
        // Only x and y come from the caller; the light keeps its own depth.
        lightTf->setPosition({lightPos.x, lightPos.y, lightTf->position().z});
        lightTf->setActive(true);
    }
    if (isShowTip) {
        tipText->text = tip;
        tipTF->setLocalPosition(tipPos);
        tipTF->setActive(true);
    }
    isAutoHide = isHideAuto;
    if (isAutoHide) bg->object().setActive(false);
}

void PanelTip::SetBGAlpha(bool isTransparent) {
    constexpr float dim = 0.7f;
    bg->color = {0, 0, 0, isTransparent ? 0 : dim};
}

void PanelTip::pointerClick(Pointer& pointer) {
    if (isAutoHide) return;
    for (const Ref<Object>& hit : pointer.hits()) {
        // The layer's own parts are passed over, or the click could end here.
        if (hit->isUnder(object())) continue;
        if (auto control = hit->get<EventTriggerListener>()) return control->pointerClick(pointer);
    }
}
