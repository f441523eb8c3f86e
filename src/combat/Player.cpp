#include "combat/Player.h"

#include "battle_ui/GamePanel.h"
#include "config/ConstData.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics.h"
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
    showBeforeWalls(isRide);
    if (isRide && !isCanFlyMove) return;
    if (curHp <= 0)
        giveWay();
    else if (!isRide)
        SetCheckChangePlayer();
}

// The front of the ground lies nearer to the eye than his lane: a wall beside him would hide half of him, and
// a platform over him the blade that he lifts for the finisher. On a ride his legs are in the sled.
void Player::showBeforeWalls(bool isRide) {
    constexpr float step = 0.3f;    // lower ground hides nothing
    constexpr float reach = 1.2f;   // of his limbs
    constexpr float blade = 1.5f;   // over his head
    constexpr float nearer = 1.6f;  // than that front
    const vec3 soles = object().position() + vec3(0, step, 0);
    const float height =
        characterControllerHeight - step + (stateType == PlayerStateType::FatalSkill ? blade : 0);
    static std::vector<Collider*> around;
    Physics::near(soles - vec3(0, 0, reach), soles + vec3(0, height, reach), around);
    const bool isBeside = !isRide && std::ranges::any_of(around, [&](const Collider* one) {
        const Shape& shape = one->shape();
        return one->object().layer() == ConstData::GroundLayer && shape.highest().y > soles.y &&
               shape.lowest().y < soles.y + height;
    });
    if (!isBeside && !isBeforeWalls) return;
    isBeforeWalls = isBeside;
    // With what clings to him: each frame, since flames or a shield may come meanwhile.
    for (const Ref<Renderer>& part : object().allBelow<Renderer>(!isBeside))
        if (!part->object().isUnder(*shadowTf)) part->nearer = isBeside ? nearer : 0;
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
