/*
 * Plays the win sound and the hero's win animation in its first frame, then leaves the level after
 * three seconds without waiting for a tap.
 */
#include "battle_ui/PanelLevelEnd.h"

#include "combat/Player.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(PanelLevelEnd, Panel)

void PanelLevelEnd::firstFrame() {
    SoundManager::self->SetEffectAC(SoundManager::self->ef_win);
    if (Player::Instance) Player::Instance->SetAnimation(PlayerStateType::Win);
    constexpr float stay = 3;  // seconds
    Tool::SetCoroutine(
        *this, [] { LevelManger::Instance->StartGoBackCapter(); }, stay, true);
}
