#include "engine/draw/Renderer.h"
#include "engine/ui/Canvas.h"
#include "framework/Game.h"

// Lays panels over one another, each with the models and particles in it.
class UIDepth : public Component {
public:
    std::vector<Ref<Object>> panelRTFs;  // from the lowest up
    FIELDS(panelRTFs)

    // Draws what came later at the depth of the panel that it belongs to.
    void SetChangeRendersDepth(Ref<Object> panel, Ref<Object> added) {
        int depth = depthOf(panel);
        for (auto& renderer : added->allBelow<Renderer>(true))
            renderer->sortingOrder = depth + 1;
    }
    CALLABLE(SetChangeRendersDepth)

    void firstFrame() override {
        for (auto& panel : panelRTFs) {
            SetChangeRendersDepth(panel, panel);
            panel->get<Canvas>()->sortingOrder = depthOf(panel);
        }
    }

private:
    int depthOf(const Ref<Object>& panel) const {
        return 2 * int(std::ranges::find(panelRTFs, panel) - panelRTFs.begin());
    }
};
COMPONENT(UIDepth, Component)
