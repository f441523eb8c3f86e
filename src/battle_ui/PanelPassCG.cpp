#include "framework/Panel.h"
#include "framework/SoundManager.h"
#include "level/CinemaMgr.h"
#include "level/LevelManger.h"

// Lies over the opening of a level, and skips it.
class PanelPassCG : public Panel {
public:
    void OnClickPassCG() {
        if (Ref<CinemaMgr> opening = LevelManger::Instance->cinemaMgrPlaying) opening->QuitCG();
    }
    // Leaves the level for the menus.
    void PassCG() {
        Close();
        LevelManger::Instance->StartGoBackCapter();
    }
    CALLABLE(OnClickPassCG, PassCG)

    void OnBack() override {
        SoundManager::self->playPress(SoundManager::self->exit);
        OnClickPassCG();
    }
    void wake() override { UIManager::CloseUI(EnumUIType::PanelLoading); }
};
COMPONENT(PanelPassCG, Panel)
