#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

// A layer that points something out, with a light and a text. A click on it reaches the first control below,
// unless the layer hides by itself.
class PanelTip : public PointerTarget {
public:
    Ref<Image> bg;  // dims what lies below
    Ref<Object> tipTF;
    Ref<Label> tipText;
    Ref<Object> lightTf;
    bool isAutoHide = false;
    FIELDS(bg, tipTF, tipText, lightTf, isAutoHide)

    // The light stands at a place in the world, the text at one in this layer.
    void Init(bool isShowLight, const vec3& lightPos, bool isShowTip, const std::string& tip,
              const vec3& tipPos, bool isHideAuto);
    void SetBGAlpha(bool isTransparent);

    void pointerClick(Pointer& pointer) override;
};
