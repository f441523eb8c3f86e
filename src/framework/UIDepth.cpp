#include "engine/ui/Canvas.h"
#include "framework/Game.h"

// Lays panels over one another, each with the models and particles in it.
class UIDepth : public Component {
public:
    std::vector<Ref<Object>> panelRTFs;  // from the lowest up
    FIELDS(panelRTFs)

    void firstFrame() override {
        for (int i = 0; i < int(panelRTFs.size()); ++i) {
            for (auto& drawn : panelRTFs[i]->allBelow<Drawn>(true))
                drawn->sortingOrder = 2 * i + 1;
            panelRTFs[i]->get<Canvas>()->sortingOrder = 2 * i;
        }
    }
};
COMPONENT(UIDepth, Component)
