#include "framework/Panel.h"

// Would play a film when the player logs in; here it shows a still picture.
class PanelLoginVideo : public Panel {
public:
    void OnBack() override {}
};
COMPONENT(PanelLoginVideo, Panel)
