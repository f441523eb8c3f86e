// What hits do to a hero: he is hurt, gets up, dies and comes back.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "level/LevelManger.h"

class AnimatorPlayerHurt : public TeamBehaviour {
public:
    AnimatorPlayerHurt() : TeamBehaviour(Hurt) {}

protected:
    void onEnter() override {
        const auto& cries = role->HurtAudioClips;
        if (cries.size() > 1) speak(cries[role->CurHurtType == HurtType::NormalHurt ? 0 : 1]);
        standStill();
        role->isGravity = true;
    }

    void onFrame() override {
        role->CurAttack = 0;
        role->DoForceMove();
        if (!isPast(1)) return;
        // Flung down or spun around, the main hero has to get up.
        bool isDown = clip.is("Hurt2") || clip.is("Hurt3");
        if (isDown && !LevelManger::Instance->CurIsUsePet)
            role->SetAnimation(WakeUp);
        else
            role->SetAnimation("StateI", Move);
        role->CurHurtType = HurtType::None;
    }
};
STATE_BEHAVIOUR(AnimatorPlayerHurt, StateBehaviour)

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
        GameManager::gamestate = GameState::Pause;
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

class AnimatorPlayerRelive : public TeamBehaviour {
public:
    AnimatorPlayerRelive() : TeamBehaviour(Relive) {}

protected:
    void onEnter() override {
        speak(role->ReviveAudioClip);
        if (role->ReviveEffectObj)
            ResourcePool::Instance().Spawn(role->ReviveEffectObj, role->object().position());
    }
    void onFrame() override {
        if (!isPast(1)) return;
        role->SetAnimation(Move);
        LevelManger::Instance->NoticeEnemy(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRelive, StateBehaviour)
