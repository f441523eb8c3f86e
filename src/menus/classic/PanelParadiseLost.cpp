#include "framework/Panel.h"

// Cards of pets on a carousel. They begin nothing.
class PanelParadiseLost : public Panel {
public:
    void OnClickBack() {
        UIManager::OpenUI(EnumUIType::PanelSelectChapter_New);
        Close();
    }
    CALLABLE(OnClickBack)

    void OnBack() override {}
};
COMPONENT(PanelParadiseLost, Panel)
