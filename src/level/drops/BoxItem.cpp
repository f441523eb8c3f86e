#include "combat/Player.h"
#include "engine/services/Sound.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "framework/UIManager.h"
#include "level/drops/Drop.h"

// A treasure box. It opens a panel, while the game waits.
class BoxItem : public Drop {
public:
    SoundClip coinAC;
    FIELDS(coinAC)

protected:
    bool collect() override {
        if (TimeScale::GetCurIsPause() || Player::Instance->stateType == PlayerStateType::FatalSkill ||
            UIManager::isOpen(EnumUIType::PanelSuccess_New))
            return false;
        UIManager::OpenUI(EnumUIType::GameBoxPanel);
        Sound::effects().playBeside(coinAC);
        return true;
    }
    // Who has won can't walk to it any more.
    bool comesFromAfar() const override { return GameManager::gamestate == GameState::Win; }
};
COMPONENT(BoxItem, Drop)
