// What waits along the way of a ride.
#include "combat/Player.h"
#include "combat/Strike.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"
#include "level/camera/CameraManager.h"
#include "level/road/LevelTriggers.h"
#include "level/road/Vehicle.h"

// An obstacle for the hero, which knocks him off for a moment; or the ground of a gap, on which the vehicle
// ends.
class BoardTriggle : public Component {
public:
    bool isStopPlayer = false;  // an obstacle
    float HpMutipleNum = 0;     // hit points that it takes,
    float damagePercent = 0;    // and this share of all that he can have
    Template BlackHole;         // shown where he comes back
    FIELDS(isStopPlayer, HpMutipleNum, damagePercent)
    OPTIONAL_FIELDS(BlackHole)

    void contactEnter(const Contact& contact) override {
        if (isStopPlayer) {
            if (Ref<Player> hero = heroIn(contact)) knockOff(*hero);
        } else if (contact.object().tag() == "Vehicle") {
            GameManager::gamestate = GameState::Failed;
            UIManager::OpenUI(EnumUIType::PanelFailure_New);
        }
    }

private:
    void knockOff(Player& hero) const {
        constexpr float away = 0.1f;  // seconds
        hero.ReceiveAttack(Strike::sure(std::floor(HpMutipleNum + damagePercent * hero.HP)));
        hero.SetBody(false);
        auto comeBack = [&hero, effect = BlackHole] {
            const vec3 place =
                Vehicle::Instance ? Vehicle::Instance->getPlayerPoint() : hero.object().position();
            if (effect) ResourcePool::Instance().Spawn(effect, place);
            hero.object().setPosition(place);
            hero.SetBody(true);
        };
        Tool::SetCoroutine(hero, Action<>(&hero, comeBack), away);
    }
};
COMPONENT(BoardTriggle, Component)

// The front of a low bridge: it hurts who doesn't jump, and puts him on top. It works once.
class BridgeAttack : public Component {
public:
    float damage = 100;       // hit points that it takes,
    float damagePercent = 0;  // and this share of all that he can have
    FIELDS(damage, damagePercent)

    void contactEnter(const Contact& contact) override {
        Ref<Player> hero = heroIn(contact);
        if (!hero) return;
        hero->ReceiveAttack(Strike::sure(damage + damagePercent * hero->HP));
        hero->SetDeliver();
        object().setActive(false);
    }
};
COMPONENT(BridgeAttack, Component)

// The way goes up from here, or down, or on.
class RampMove : public Component {
public:
    ShootCameraMoveType cameraMoveType = ShootCameraMoveType::ParallelMove;
    float TiltAngle = 0;  // degrees
    FIELDS(cameraMoveType, TiltAngle)

    void contactEnter(const Contact& contact) override {
        if (contact.object().tag() == "Vehicle")
            CameraManager::Instance->SetCameraMoveType(cameraMoveType, TiltAngle);
    }
};
COMPONENT(RampMove, Component)
