/*
 * Shows one of two contents or neither, and switches their shared camera along with them.
 */
#include "framework/Canvas3DManager.h"

#include "engine/draw/Camera.h"

COMPONENT(Canvas3DManager, Component)

Ref<Canvas3DManager> Canvas3DManager::Instance;

void Canvas3DManager::wake() {
    Instance = this;
}

static void show(Object& holder, const Template& content, bool isShown) {
    holder.setActive(isShown);
    // A holder that has children already is not filled again, so showing it repeatedly makes no
    // second copy.
    if (isShown && holder.children().empty() && content) content.create(holder);
}

void Canvas3DManager::ChangeCamera(int kind) {
    constexpr float interfaceDepth = 2;
    show(*tf3DPanelSeven, obj_PanelSeven, kind == 1);
    show(*tf3dPanelDialog, obj_PanelDialog, kind == 2);
    // Depth 3 for kind 1, otherwise 2.
    cameraSeven->get<Camera>()->depth = kind == 1 ? interfaceDepth + 1 : interfaceDepth;
    cameraSeven->setActive(kind != 0);
}
