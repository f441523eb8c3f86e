#include "combat/Player.h"

#include "battle_ui/GamePanel.h"
#include "engine/ui/Image.h"
#include "framework/start/GameManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

COMPONENT(Player, TeamRole)

Ref<Player> Player::Instance;

void Player::wake() {
    TeamRole::wake();
    Instance = this;
}

void Player::enable() {
    AddForce(vec3(0));  // he may have left the field in a jump
    SetAnimation(PlayerStateType::ComeIn);
}

void Player::firstFrame() {
    isGravity = true;
    beMove = true;
    IsInit = true;
    LevelManger& level = *LevelManger::Instance;
    if (!level.isPlayerCome) level.curGameMode = GameMode::Attack;  // the level begins
    SetInit(false);
}

void Player::SetInit(bool isRelive) {
    TeamRole::SetInit(isRelive);
    if (!KOSkills.empty()) curKOSkill = KOSkills[0];
}

void Player::frame() {
    if (Time::paused()) return;
    TeamRole::frame();
    bool isRide = LevelManger::Instance->curGameMode == GameMode::FlyShoot;
    if (isRide && !isCanFlyMove) return;
    if (curHp <= 0)
        giveWay();
    else if (!isRide)
        SetCheckChangePlayer();
}

void Player::disable() {
    if (isStartRoll || isRollDrog) CloseRoll();  // no slow motion without him
    attractSpeedRate = 0;                        // and no pull on him
    // Nor does he keep anything of a ride.
    isCanFlyMove = true;
    isOnVehicle = isOnBridge = false;
    vehicle = nullptr;
}

// Without hit points he leaves the field to the other hero of the team. Without one the level is lost.
void Player::giveWay() {
    if (!GameSceneManager::isOtherHeroAlive())
        GameManager::gamestate = GameState::Failed;
    else if (UIManager::panelGame)
        UIManager::panelGame->SetChangePlayer(true);
}
