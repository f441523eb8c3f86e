// Scripts that change how the hero shows.
#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "framework/Tool.h"

class SetPlayerAnim : public Component {
public:
    PlayerStateType stateType = PlayerStateType::Move;
    FIELDS(stateType)

    void enable() override {
        if (Player::Instance) Player::Instance->SetAnimation(stateType);
    }
    // Held, he has no way on of his own: he is free when this has gone.
    void disable() override {
        const Ref<Player> hero = Player::Instance;
        if (hero && hero->stateType == stateType && stateType == PlayerStateType::Controlled)
            hero->SetAnimation(PlayerStateType::Move);
    }
};
COMPONENT(SetPlayerAnim, Component)

class SetPlayerVisible : public Component {
public:
    bool isShow = true;
    float delay = -1;  // seconds
    FIELDS(isShow, delay)

    void enable() override {
        const Ref<Player> hero = Player::Instance;
        if (!hero) return;
        const bool isShown = isShow;
        if (delay > 0)
            Tool::SetCoroutine(*hero, {&*hero, [hero, isShown] { hero->SetBody(isShown); }}, delay);
        else
            hero->SetBody(isShown);
    }
};
COMPONENT(SetPlayerVisible, Component)

// Lightning between the hero and the enemy that he holds, one for each point at which it is held.
class SetCatchLight : public Component {
public:
    bool isShow = true;
    FIELDS(isShow)

    void enable() override {
        if (Player::Instance) show(*Player::Instance, isShow && holdsOne());
    }
    // An enemy may die in his grip.
    void frame() override {
        if (isShow && Player::Instance && !holdsOne()) show(*Player::Instance, false);
    }

private:
    static bool holdsOne() {
        const Ref<Enemy>& held = Player::Instance->catchEnemy;
        return held && held->curHp > 0;
    }
    static void show(const Player& hero, bool isOn) {
        const auto& lights = hero.catchLightingTfs;
        const size_t points = isOn ? hero.catchEnemy->catchPoints.size() : lights.size();
        for (size_t i = 0; i < std::min(points, lights.size()); ++i)
            lights[i]->setActive(isOn);
    }
};
COMPONENT(SetCatchLight, Component)
