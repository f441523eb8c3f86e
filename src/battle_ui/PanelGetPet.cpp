#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "framework/SoundManager.h"
#include "level/GameSceneManager.h"

// A player's first pet joins the fight. It is his own once the level is won.
class PanelGetPet : public Panel {
public:
    void OnclickClose() {
        Close();
        DataManager::Instance->curPetI = 0;
        GameSceneManager::Instance->teachPetSkill = true;
        if (UIManager::panelGame) UIManager::panelGame->LendPet();
        GameSceneManager::Instance->InstatiatePet(0);
    }
    CALLABLE(OnclickClose)

    void OnBack() override {
        SoundManager::self->playPress(SoundManager::self->exit);
        OnclickClose();
    }
};
COMPONENT(PanelGetPet, Panel)
