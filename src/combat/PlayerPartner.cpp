/*
 * Decides whether control may pass between the hero and his partner, and passes it on when he is
 * weak. Player::frame calls SetCheckChangePlayer while he lives and isn't on the ride;
 * isCanChangePlayer can still refuse, and the change itself goes through the game panel.
 */
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "framework/start/GameManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"

bool Player::isCanChangePlayer() const {
    Ref<Player> other = GameSceneManager::otherHero();
    // Only a dead partner refuses here; having none doesn't.
    if (other && other->curHp <= 0) return false;
    if (!isCanFlyMove) return false;  // he is out of sight, on his way back to the ride
    if (pathTF) return false;         // a spring has thrown him
    switch (stateType) {
        case PlayerStateType::Skill:
        case PlayerStateType::FatalSkill:
        case PlayerStateType::QTE:
        case PlayerStateType::OpenDoor:
        case PlayerStateType::Bind:
        case PlayerStateType::BeBitten:
        case PlayerStateType::RollLoop:
        case PlayerStateType::SpecialSkill:
            return false;
        default:
            return true;
    }
}

void Player::SetCheckChangePlayer() {
    constexpr float weak = 0.2f;  // share of his hit points
    const LevelManger& level = *LevelManger::Instance;
    // With 500 HP he is weak from 100 down to just above 0. At 0 giveWay takes over instead.
    bool isWeak = curHp > 0 && curHp <= weak * HP;
    bool isUndisturbed = Time::scale() == 1 && GameManager::gamestate != GameState::Failed;
    if (!isWeak || !isUndisturbed || level.HaveUsePetAttack || level.CurIsUsePet ||
        curSpecialType == SpecialType::Bind || !isCanChangePlayer())
        return;
    if (UIManager::panelGame) UIManager::panelGame->SetChangePlayer(true);

    // The check above has returned if CurIsUsePet was set, so where it is true below, the change
    // has just taken place.
    DataManager& data = *DataManager::Instance;
    bool hasPet = data.curPetI >= 0 && data._savePets[size_t(data.curPetI)].isHave;
    if (level.CurIsUsePet && hasPet && !data.isNoHpChangePet) data.isCanSetPetTip = true;  // he is in
}

// The one of the first place, if it is out.
Ref<TeamRole> Player::petInQte() const {
    if (GameSceneManager::Instance)
        for (const Ref<Pet>& pet : GameSceneManager::Instance->listGamePet)
            if (pet && pet->curArrayIndex == 0 && pet->running() && !pet->beDead()) return pet;
    return {};
}
