#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

// What stands in space behind, or in front of, the login rewards and the story dialogs, with its own camera.
class Canvas3DManager : public Component {
public:
    static Ref<Canvas3DManager> Instance;

    Ref<Object> tf3DPanelSeven, tf3dPanelDialog;  // hold what is shown
    Template obj_PanelSeven, obj_PanelDialog;     // made when they are first shown
    Ref<Object> cameraSeven;
    FIELDS(tf3DPanelSeven, tf3dPanelDialog, obj_PanelSeven, obj_PanelDialog, cameraSeven)

    // 0 shows neither, 1 that of the login rewards, 2 that of the dialogs.
    void ChangeCamera(int kind);

    void wake() override;
};
