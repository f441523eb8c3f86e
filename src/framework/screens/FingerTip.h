#pragma once
#include "engine/content/Template.h"
#include "framework/screens/TeachStep.h"

// A finger that points at its parent, as a TipInfo says.
class FingerTip : public Component {
public:
    Ref<Object> teachLightTF;  // its glow
    Template tipObj;           // the bubble: a Label somewhere in it
    FIELDS(teachLightTF, tipObj)

    void SetFinger(const TipInfo& info);

    // Hidden once, it is gone for good.
    void disable() override;

private:
    TipInfo curTipInfo;
    Ref<Object> tipClone;  // the bubble that shows, or none
};
