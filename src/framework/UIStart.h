#pragma once
#include "engine/draw/Camera.h"
#include "framework/Pool.h"

class PanelShowTips;

// The interface root, which stands for the whole run: all panels are below its canvas.
class UIStart : public Component {
public:
    static Ref<UIStart> instance;

    Ref<Camera> UICamera;
    // Its place among the cameras: usually, and while something of the interface lies over all else.
    static constexpr float cameraDepth = 2, cameraDepthOnTop = 20;
    Ref<PanelShowTips> panelShowTips;  // toasts
    Ref<Object> circlePanel;           // covers the screen while the game is busy
    Ref<Pool> UIPool;
    FIELDS(UICamera, panelShowTips, circlePanel, UIPool)

    bool isBack = true;  // false: the back key does nothing
    // Real time of the last event that a control of the menus handled. EventTriggerListener sets it.
    double lastEventTm = -1;
    double newsClosedTm = -1;  // likewise, when the window of a reward last closed; PanelGetNew sets it

    // A small tip at a control that has just raised something: kind 0 a level, 1 stars.
    void WaitTips(Object& father, int kind);

    void wake() override;
    void frame() override;

private:
    bool backKeyCounts() const;
};
