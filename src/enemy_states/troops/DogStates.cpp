#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "data/DataManager.h"
#include "enemies/troops/BlueDog.h"
#include "enemy_states/AttackStates.h"
#include "enemy_states/BackNormalEnemy.h"
#include "enemy_states/MoveNormalEnemy.h"
#include "enemy_states/troops/TroopStates.h"
#include "framework/ResourcePool.h"
#include "framework/SoundManager.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

// Dogs, and how they bite: pounce, run to the hero, hold on, and one of two ends.

// ---------------------------------------------------------------- the way to a bite

class SkillDog : public SkillNormalEnemy {
    void AfterSkill() override {
        if (as<Dog>().isFlutter)
            enemy->ChangeState(FindTarget);
        else
            SkillNormalEnemy::AfterSkill();
    }
};
STATE_BEHAVIOUR(SkillDog, SkillNormalEnemy)

class FindTargetDog : public RunBehaviour {
public:
    FindTargetDog() : RunBehaviour(FindTarget) {}

protected:
    void onEnter() override {
        constexpr float past = 0.2f;
        // A pet may have drawn its attention during the pounce.
        if (as<Dog>().isHoldingHero()) enemy->SetTarget(Player::Instance);
        float own = enemy->object().position().z, his = enemy->target->object().position().z;
        targetZ = his + (own < his ? past : -past);
        faceAlongZ(targetZ - own);
    }
    void onFrame() override {
        if (!isOnTargetsBoard() && enemy->SetFindSpring(enemy->target->curGroundBoard)) return;
        // A hero who got away may have stood too near a wall.
        bool isStopped = enemy->isCollideWall && !as<Dog>().isHoldingHero();
        if (!isStopped && runsTo(targetZ)) return;
        Ref<Player> hero = Player::Instance;
        if (hero) faceAlongZ(-hero->object().forward().z);
        as<Dog>().isFindTarget = false;
        enemy->ChangeState(as<Dog>().isHoldingHero() ? Bite : Move);
    }

private:
    float targetZ = 0;
};
STATE_BEHAVIOUR(FindTargetDog, StateBehaviour)

// ---------------------------------------------------------------- the bite

// Its clips are drawn for a hero who looks to the right.
class HoldingDog : public EnemyBehaviour {
protected:
    using EnemyBehaviour::EnemyBehaviour;
    void onEnter() override {
        enemy->Mirror(Player::Instance && Player::Instance->object().forward().z <= 0);
    }
};

class BiteDog : public HoldingDog {
public:
    AnimaPointPtr damage = std::make_shared<AnimaPoint>();
    float attackCD = 1;   // seconds between two blows of it
    Template biteEffect;  // shown again with each play of the clip,
    float ShowTm = 0;     // from this time of the first one on,
    vec3 addPos{0};       // here, as the dog sees it
    SoundClip biteAC;     // as long as it bites
    FIELDS(damage, attackCD, biteEffect, ShowTm, addPos, biteAC)

    BiteDog() : HoldingDog(Bite) {}

protected:
    void onEnter() override {
        HoldingDog::onEnter();
        attackParam = Strike::of(*enemy, *damage);
        nextAttackTm = 0;
        nextShowTm = Time::game() + clip.length * ShowTm;
        if (SoundManager::self) SoundManager::self->SetPlayloopAC(biteAC);

        Ref<GamePanel> panel = UIManager::panelGame;
        bool isToldAlready = panel && panel->objStruggleTip->active();
        if (isToldAlready) return;
        if (panel) panel->SetStruggleTip(true);
        show(enemy->specialAttackCameraBackTf, false);
        show(enemy->specialAttackCameraGoTf, true);
        if (as<Dog>().isHoldingHero()) Player::Instance->SpawnTimeReduce();
        enemy->specialStateSpeed = 1;
        LevelManger::Instance->NoticeEnemyBite(true);
    }

    void onFrame() override {
        if (!as<Dog>().isHoldingHero()) return as<Dog>().SetBiteOver();
        setClipSpeed(enemy->specialStateSpeed);
        if (Time::game() >= nextShowTm) {
            nextShowTm = Time::game() + clip.length;
            if (biteEffect)
                biteObj = ResourcePool::Instance().Spawn(biteEffect, enemy->object().toWorld(addPos));
        }
        if (Time::game() <= nextAttackTm) return;
        nextAttackTm = Time::game() + attackCD;
        Player::Instance->ReceiveAttack(attackParam, nullptr);
    }

    void onExit() override {
        show(std::exchange(biteObj, nullptr), false);
        if (SoundManager::self) SoundManager::self->SetLoopAudioStop();
        resetClipSpeed();
        if (!UIManager::panelGame) return;
        UIManager::panelGame->SetStruggleTip(false);
        returnCamera();
        if (Player::Instance) Player::Instance->HideTimeReduce();
        LevelManger::Instance->NoticeEnemyBite(false);
    }

private:
    // A dog that has vanished can't lead it back.
    void returnCamera() const {
        show(enemy->specialAttackCameraGoTf, false);
        if (enemy->object().activeInWorld())
            show(enemy->specialAttackCameraBackTf, true);
        else if (CameraManager::Instance)
            CameraManager::Instance->SetStopCamera(false);
    }

    AttackParam attackParam;                  // made once for the whole bite
    double nextAttackTm = 0, nextShowTm = 0;  // game time
    Ref<Object> biteObj;
};
STATE_BEHAVIOUR(BiteDog, StateBehaviour)

// Flies off him.
class BiteHurtDog : public HoldingDog {
public:
    BiteHurtDog() : HoldingDog(BiteHurt) {}

protected:
    void onFrame() override {
        constexpr float flies = 0.2f;  // from this time of its clip on
        if (clip.time >= flies) enemy->DoForceMove();
        if (isClipOver() && enemy->isGround) enemy->ChangeState(Move);
    }
    void onExit() override { enemy->SetMirrorNormal(); }
};
STATE_BEHAVIOUR(BiteHurtDog, StateBehaviour)

class BiteOverDog : public HoldingDog {
public:
    BiteOverDog() : HoldingDog(BiteOver) {}

protected:
    void onFrame() override {
        if (isClipOver()) enemy->ChangeState(Provocative);
    }
    void onExit() override { enemy->SetMirrorNormal(); }
};
STATE_BEHAVIOUR(BiteOverDog, StateBehaviour)

// ---------------------------------------------------------------- the dog that hides

class SneakWalkBlueDog : public MoveNormalEnemy {
public:
    SneakWalkBlueDog() : MoveNormalEnemy(SneakWalk, SneakBack) {
        shortEscapeTime = escapeTime;
        standsWhenHeroIsDown = false;
    }

protected:
    bool goesNeitherWay() override {
        enemy->moveMode = Stop;
        return !enemy->CheckProvocative();
    }
    // Either shows it; before a skill its tint stays.
    void tryToFight() override {
        if (enemy->SetSkill())
            as<BlueDog>().isHide = false;
        else if (enemy->SetAttack())
            as<BlueDog>().SetHide(false);
    }
};
STATE_BEHAVIOUR(SneakWalkBlueDog, MoveNormalEnemy)

class SneakBackBlueDog : public BackNormalEnemy {
public:
    SneakBackBlueDog() : BackNormalEnemy(SneakBack, Idle) { leastPassed = 0; }
};
STATE_BEHAVIOUR(SneakBackBlueDog, BackNormalEnemy)

// A blow that it has blocked: it fades, and rushes at the hero.
class SneakStartBlueDog : public EnemyBehaviour {
public:
    SneakStartBlueDog() : EnemyBehaviour(SneakStart) {}

protected:
    void onEnter() override { color = DataManager::Instance->normalColor; }
    void onFrame() override {
        color = lerp(color, as<BlueDog>().hideColor, Time::gameStep());
        enemy->SetColor(color);
        if (isClipOver()) enemy->ChangeState(MoveToPlayer);
    }

private:
    Color color;
};
STATE_BEHAVIOUR(SneakStartBlueDog, StateBehaviour)

class MoveToPlayerBlueDog : public RunBehaviour {
public:
    MoveToPlayerBlueDog() : RunBehaviour(MoveToPlayer) {}

protected:
    void onEnter() override { turnTo(targetZ()); }
    void onFrame() override {
        constexpr float near = 0.2f;
        if (std::abs(targetZ() - enemy->object().position().z) <= near) {
            turnTo(targetZ());
            as<BlueDog>().isHide = false;
            enemy->ChangeState(Skill);
        } else if (enemy->isCollideWall) {
            as<BlueDog>().SetHide(false);  // he has slipped past it
            enemy->ChangeState(Idle);
        } else {
            walkOn(enemy->runSpeed);
        }
    }

private:
    float targetZ() const { return enemy->target->object().position().z; }
};
STATE_BEHAVIOUR(MoveToPlayerBlueDog, StateBehaviour)
