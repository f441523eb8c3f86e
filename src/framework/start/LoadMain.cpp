#include "engine/core/Type.h"
#include "framework/UIManager.h"
#include "menus/front/PanelLoading.h"

// Shows the loading screen and goes on to the menus behind it.
class LoadMain : public Component {
public:
    void firstFrame() override { StartLoading(); }
    void StartLoading() {
        if (Ref<PanelLoading> loading = UIManager::OpenUI<PanelLoading>(EnumUIType::PanelLoading))
            start(loading->StartLoadScene("UI"));
    }
};
COMPONENT(LoadMain, Component)
