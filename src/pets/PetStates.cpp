// What companion pets do while their animator plays a state. Where they act like heroes, they share the body.
#include "combat/hero_states/SharedStates.h"
#include "enemies/Enemy.h"
#include "engine/animation/Tween.h"
#include "framework/start/GameManager.h"
#include "pets/Pet.h"

// ---------------------------------------------------------------- movement and fight

// Enemies may slow its run. A push, too, is spent here, since no hit changes its state.
class AnimatorPetQRun : public AnimatorPlayerMove {
protected:
    void onFrame() override {
        role->DoForceMove();
        const Pet* pet = castTo<Pet>(*role);
        if (pet && pet->curSpeedZ != 0 && !LevelManger::Instance->LevelEnemys.empty())
            role->curSpeedZ = std::copysign(pet->findEnemyFix * pet->moveSpeed, pet->curSpeedZ);
        AnimatorPlayerMove::onFrame();
    }
};
STATE_BEHAVIOUR(AnimatorPetQRun, AnimatorPlayerMove)

class AnimatorPetQAttack : public AnimatorPlayerNormalAttack {};
class AnimatorPetQJump : public AnimatorPlayerJumpAttack {};
class AnimatorPetSkill : public AnimatorPlayerSkill {};
class AnimatorPetHurt : public AnimatorPlayerHurt {};
class AnimatorPetRelive : public AnimatorPlayerRelive {};
class AnimatorPetSokoban : public AnimatorPlayerSokoban {};
STATE_BEHAVIOUR(AnimatorPetQAttack, AnimatorPlayerNormalAttack)
STATE_BEHAVIOUR(AnimatorPetQJump, AnimatorPlayerJumpAttack)
STATE_BEHAVIOUR(AnimatorPetSkill, AnimatorPlayerSkill)
STATE_BEHAVIOUR(AnimatorPetHurt, AnimatorPlayerHurt)
STATE_BEHAVIOUR(AnimatorPetRelive, AnimatorPlayerRelive)
STATE_BEHAVIOUR(AnimatorPetSokoban, AnimatorPlayerSokoban)

// It is up when its clip is so far, however long that lasts, and presses on meanwhile.
class AnimatorPetClimbWall : public AnimatorPlayerClimbWall {
protected:
    vec3 riseSpeed() const override {
        return {0, role->boxTop() / (clip.length * upNormalizedTime), hNormalizedTime};
    }
};
STATE_BEHAVIOUR(AnimatorPetClimbWall, AnimatorPlayerClimbWall)

// It clings to the enemy that its suction has caught.
class AnimatorPetAdsorption : public TeamBehaviour {
public:
    AnimatorPetAdsorption() : TeamBehaviour(Adsorption) {}

protected:
    void onEnter() override { show(role->adsorptionEffect); }

    void onFrame() override {
        Ref<Enemy> caught = pet().adsorpEnemy;
        if (role->adsorptionTF && caught && caught->running())
            role->object().setPosition(caught->object().position());
    }

    void onExit() override {
        for (const Ref<Object>& shown : {role->adsorptionEffect, pet().adsorptionDamage})
            if (shown) shown->setActive(false);
    }

private:
    Pet& pet() const { return static_cast<Pet&>(*role); }
};
STATE_BEHAVIOUR(AnimatorPetAdsorption, StateBehaviour)

// ---------------------------------------------------------------- it comes and goes

class AnimatorPetComeIn : public AnimatorPlayerComeIn {
protected:
    void onEnter() override {
        Tweens::stop(role->object());  // it had shrunk when it went, or still does
        role->object().setLocalScale(vec3(1));
        AnimatorPlayerComeIn::onEnter();
    }
};
STATE_BEHAVIOUR(AnimatorPetComeIn, AnimatorPlayerComeIn)

class AnimatorPetComeBack : public TeamBehaviour {
public:
    AnimatorPetComeBack() : TeamBehaviour(ComeBack) {}

protected:
    void onEnter() override { isShrinking = false; }

    void onFrame() override {
        constexpr float cdScale = 0.5f;  // seconds
        if (!isPast(1) || std::exchange(isShrinking, true)) return;
        Object& pet = role->object();
        Tweens::scale(pet, vec3(0), cdScale).onDone(Action<>(&pet, [&pet] { pet.setActive(false); }));
    }

private:
    bool isShrinking = false;
};
STATE_BEHAVIOUR(AnimatorPetComeBack, StateBehaviour)

// ---------------------------------------------------------------- death

// It lies there for a moment and is gone. Nothing stops for it.
class AnimatorPetDead : public TeamBehaviour {
public:
    AnimatorPetDead() : TeamBehaviour(Dead) {}

protected:
    void onEnter() override {
        role->SetMove(false);
        role->isGravity = true;
        role->jumpCount = 0;
    }

    void onFrame() override {
        if (!isPast(1)) return;
        if (std::exchange(role->BeDeadByHp, false)) role->SetAnimation(WillDead);
        role->object().setActive(false);
    }
};
STATE_BEHAVIOUR(AnimatorPetDead, StateBehaviour)

class AnimatorPetWillDead : public TeamBehaviour {
public:
    AnimatorPetWillDead() : TeamBehaviour(WillDead) {}

protected:
    void onEnter() override {
        if (GameManager::gamestate != GameState::Failed) return;
        role->SetMove(false);
        LevelManger::Instance->NoticeEnemy(true);
    }
};
STATE_BEHAVIOUR(AnimatorPetWillDead, StateBehaviour)

// ---------------------------------------------------------------- a small form that only shows itself

// Each of its states ends in waiting.
class AnimatorPetQShow : public TeamBehaviour {
public:
    PlayerStateType state = ComeIn;
    FIELDS(state)

    AnimatorPetQShow() : TeamBehaviour(WaitForIdle) {}

protected:
    bool acts() const override { return true; }
    void onEnter() override { role->arriveIn(state); }
    void onFrame() override {
        if (clip.time >= 1 && role->stateType == state) role->SetAnimation(WaitForIdle);
    }
};
STATE_BEHAVIOUR(AnimatorPetQShow, StateBehaviour)
