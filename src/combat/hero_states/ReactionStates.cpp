// What hits do to a hero: he is hurt, gets up, dies and comes back.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "level/LevelManger.h"

class AnimatorPlayerWakeUp : public TeamBehaviour {
public:
    AnimatorPlayerWakeUp() : TeamBehaviour(WakeUp) {}

protected:
    void onEnter() override { standStill(); }
    void onFrame() override {
        if (isPast(1)) role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerWakeUp, StateBehaviour)

// ---------------------------------------------------------------- death

class AnimatorPlayerDead : public TeamBehaviour {
public:
    AnimatorPlayerDead() : TeamBehaviour(Dead) {}

protected:
    void onEnter() override {
        role->SetMove(false);
        role->StopMove();  // who lets him go on later, as a pit that put him back, moves nobody
        if (!GameManager::isLevelOver()) GameManager::gamestate = GameState::Pause;
        role->isGravity = true;
        role->jumpCount = 0;
    }

    void onFrame() override {
        if (!isPast(1) || !role->BeDeadByHp) return;
        role->BeDeadByHp = false;
        role->SetAnimation(WillDead);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerDead, StateBehaviour)

// He lies there. When nobody can take his place, the player is offered his return.
class AnimatorPlayerWillDead : public TeamBehaviour {
public:
    AnimatorPlayerWillDead() : TeamBehaviour(WillDead) {}

protected:
    void onEnter() override {
        if (GameManager::gamestate != GameState::Failed) return;
        role->SetMove(false);
        LevelManger::Instance->NoticeEnemy(true);
        if (UIManager::panelGame) UIManager::panelGame->ChargingBeforeDead();
    }
};
STATE_BEHAVIOUR(AnimatorPlayerWillDead, StateBehaviour)
