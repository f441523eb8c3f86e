#include "combat/Player.h"
#include "combat/Strike.h"
#include "engine/content/Template.h"
#include "engine/physics/Collider.h"
#include "framework/ResourcePool.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "pets/AidBrain.h"

// A pit: it hurts the hero who falls in, and puts him back on firm ground. A pet comes back to him unharmed.
class Hole : public Component {
public:
    std::vector<Ref<Object>> points;  // where he comes back: at the first one ahead of him, else the last
    float damage = 0;                 // hit points that it takes,
    float damagePercent = 0;          // and this share of all that he can have
    Template reviveEffectObj;         // shown there before
    FIELDS(points, damage, damagePercent, reviveEffectObj)

    void contactEnter(const Contact& contact) override {
        Ref<Player> hero = contact.object().get<Player>();
        if (!hero || isBusy) return;
        hero->ReceiveAttack(Strike::sure(damage + damagePercent * hero->HP, HurtType::None));
        start(bringBack(placeFor(*hero)));
    }
    // As long as it is in here: the hero beside whom it comes back may have fallen in, too.
    void contactStay(const Contact& contact) override {
        if (Ref<AidBrain> pet = contact.object().get<AidBrain>()) pet->hasFallen = true;
    }

private:
    vec3 placeFor(const Player& hero) const {
        for (auto& point : points)
            if (point->position().z > hero.object().position().z) return point->position();
        return points.empty() ? GameSceneManager::Instance->GetNearRebirthPos() : points.back()->position();
    }

    Routine bringBack(vec3 place) {
        constexpr float untilBack = 1, untilEnd = 2;  // seconds
        isBusy = true;
        Ref<Object> effect =
            reviveEffectObj ? ResourcePool::Instance().Spawn(reviveEffectObj, place) : Ref<Object>();
        constexpr float deeper = 1.2f;  // than usual: one sees him down there, and the road
        if (CameraManager::Instance) CameraManager::Instance->meetHero(place - vec3(0, deeper, 0), untilBack);
        co_await gameSeconds(untilBack);
        if (Player::Instance)
            Player::Instance->object().setPosition(place);  // or the other one, who took over
        isBusy = false;
        co_await gameSeconds(untilEnd);
        if (effect) effect->setActive(false);
    }

    bool isBusy = false;  // he is on his way back
};
COMPONENT(Hole, Component)
