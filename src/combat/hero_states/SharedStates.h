#pragma once
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "data/DataManager.h"
#include "engine/services/Sound.h"
#include "framework/DebugUtil.h"
#include "framework/ResourcePool.h"
#include "framework/start/Version.h"
#include "level/LevelManger.h"
#include "level/road/SokobanBox.h"

// States of heroes that companion pets have, too. The pets' classes build on these and say what differs.

// ---------------------------------------------------------------- on foot

class AnimatorPlayerMove : public TeamBehaviour {
public:
    SoundClip RunAudio, WalkAudio;  // steps
    float startPlayTm = 1;          // seconds of a run before the first one is heard
    FIELDS(RunAudio, WalkAudio, startPlayTm)

    AnimatorPlayerMove() : TeamBehaviour(Move) {}

protected:
    void onEnter() override {
        role->isGravity = true;
        role->CurMoveState = MoveState::Idle;
        showStanding();
        blockWay(false);
    }

    void onFrame() override {
        if (hero && isRide()) return role->SetAnimation(role->isOnBridge ? RaceRun : Stand);
        if (!role->isGround) {
            showFalling();
        } else if (!role->isRun) {
            showStanding();
            role->CurMoveState = MoveState::Idle;
        } else {
            showRunning();
            soundSteps();
        }
    }

    void onExit() override { blockWay(true); }

private:
    // What animators show of a run: their parameter "WalkSpeed".
    void showStanding() const { role->animator->set("WalkSpeed", 0); }
    void showRunning() const {
        role->animator->set("WalkSpeed", role->moveMode == PlayerMoveMode::WalkMode ? -1 : 1);
    }
    // It runs on over small steps of the ground.
    void showFalling() const {
        constexpr float deepFall = -6;  // speed
        role->animator->set("WalkSpeed", role->curSpeedY < deepFall ? 2 : 1);
    }

    void soundSteps() {
        if (role->CurMoveState != MoveState::Run) {
            role->CurMoveState = MoveState::Run;
            nextStepTm = Time::game() + startPlayTm;
        } else if (Time::game() >= nextStepTm && role->curSpecialType == SpecialType::None) {
            const SoundClip& steps = role->moveMode == PlayerMoveMode::WalkMode ? WalkAudio : RunAudio;
            Sound::effects().playBeside(steps);
            nextStepTm = Time::game() + (steps ? steps.length() : startPlayTm);
        }
    }

    double nextStepTm = 0;  // game time
};

// ---------------------------------------------------------------- the combos, on the ground and in the air

// One blow of the combo. The next one follows when it was asked for.
class AnimatorPlayerNormalAttack : public TeamBehaviour {
public:
    AnimatorPlayerNormalAttack() : TeamBehaviour(Attack) {}

protected:
    void onEnter() override {
        startSkill(role->attacks.at(size_t(role->CurAttack)));
        blockEnemies(true);
    }

    void onFrame() override {
        if (role->curSpecialType != SpecialType::None) return;
        standStill();
        if (!clip.is("Attack", role->CurAttack)) return;
        // In a slow-motion roll it is faster than all the rest.
        float factor = role->isRollDrog ? role->AddSpeed : 1;
        playSkill(factor);
        if (!isSkillOver()) return;
        if (std::exchange(role->willDoSkill, false) && role->SetSkill(role->CurSkill)) return;
        if (role->willAttack) return role->nextAttack();
        role->AfterJumpAttack = false;
        role->SetAnimation("StateI", Move);
    }

    void onExit() override { blockEnemies(false); }
};

// "JumpAttack" with its number; the last blow ends on the ground, with "JumpAttackDown".
class AnimatorPlayerJumpAttack : public TeamBehaviour {
public:
    AnimatorPlayerJumpAttack() : TeamBehaviour(JumpAttack) {}

protected:
    void onEnter() override {
        role->isGravity = false;
        if (clip.is("JumpAttackDown")) return;
        startSkill(role->Jumpattacks.at(size_t(role->CurJumpAttack)));
        if (!skill->beJumpDownGround) return;
        role->AddForce(role->object().forward() * skill->frontSpeed - vec3(0, skill->downSpeed, 0));
        role->isGravity = true;
    }

    void onFrame() override {
        if (clip.is("JumpAttackDown")) {
            if (isPast(1)) {
                role->AddForce(vec3(0));
                stop();
                backToMove();
            }
            return;
        }
        if (!clip.is("JumpAttack", role->CurJumpAttack)) return;
        if (skill->beJumpDownGround) dive();
        if (!isSkillOver()) return;

        if (std::exchange(role->willDoSkill, false) && role->SetSkill(role->CurSkill)) return;
        role->curJumpAtkTime = role->AttackBreakTime;
        bool isLast = role->CurJumpAttack + 1 >= int(role->Jumpattacks.size());
        if (role->willJumpAttack) {
            ++role->CurJumpAttack;
            role->SetAnimation(JumpAttack);
            role->willJumpAttack = false;
        } else if (isLast) {
            if (role->isGround) role->PlayAnimation("JumpAttackDown");
        } else {
            stop();
            if (role->isGround)
                backToMove();
            else
                role->SetAnimation(Jump);
        }
    }

private:
    void dive() {
        if (role->isGround)
            role->isGravity = true;
        else
            role->DoForceMove();
    }

    void stop() {
        role->jumpCount = 0;
        role->curSpeedZ = 0;
        role->AfterJumpAttack = true;
        role->isGravity = true;
    }

    void backToMove() {
        role->CurJumpAttack = 0;
        role->curJumpAtkTime = 0;
        role->SetAnimation(Move);
        role->SetDodgeActionEnd();
    }
};

// ---------------------------------------------------------------- skills

// One stage of a skill: "Skill1", or "Skill1Pre", "Skill1Middle" and "Skill1End" in this order.
class AnimatorPlayerSkill : public TeamBehaviour {
public:
    AnimatorPlayerSkill() : TeamBehaviour(Skill) {}

protected:
    void onEnter() override {
        slot = role->skills.at(size_t(role->CurSkill));
        if (isStage("Pre") && slot.isHavePre)
            startSkill(slot.PreSkill);
        else if (isStage("End") && slot.isHaveEnd)
            startSkill(slot.EndSkill);
        else
            startSkill(slot.MidSkill);
        role->isGravity = false;
        blockEnemies(true);
    }

    void onFrame() override {
        playSkill();
        if (isPast(skill->gravityAnimatime)) role->isGravity = true;
        if (!isSkillOver()) return;
        role->isGravity = true;
        if (isStage("Pre"))
            play("Middle");
        else if (!isStage("End") && slot.isHaveEnd)
            play("End");
        else
            role->SetAnimation(Move);
    }

    // Cut off by another state, it takes back what its stages have shown.
    void onExit() override {
        if (skill && skill->object().active()) {
            DebugUtil::Info("EXIT INTURPT");
            for (const Ref<NormalSkill>& stage : {slot.PreSkill, slot.MidSkill, slot.EndSkill})
                if (stage) stage->InterruptSkill();
            skill->object().setActive(false);
        }
        blockEnemies(false);
        role->isSkillEnter = false;
    }

private:
    bool isStage(std::string_view stage) const { return clip.is("Skill", role->CurSkill, stage); }
    void play(std::string_view stage) {
        role->PlayAnimation(fmt::format("Skill{}{}", role->CurSkill, stage));
    }

    CommonSkill slot;
};

// ---------------------------------------------------------------- hit, and risen again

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
        if (isDown && hero && !LevelManger::Instance->CurIsUsePet)
            role->SetAnimation(WakeUp);
        else
            role->SetAnimation("StateI", Move);
        role->CurHurtType = HurtType::None;
    }
};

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

// ---------------------------------------------------------------- the entrance

class AnimatorPlayerComeIn : public TeamBehaviour {
public:
    AnimatorPlayerComeIn() : TeamBehaviour(ComeIn) {}

protected:
    void onEnter() override {
        role->SetBody(true);
        speak(role->ComeStartAudioClip);
        show(role->ComeInCameraTF);
        role->jumpCount = 0;
        if (role->CominSkill) startSkill(role->CominSkill);
    }

    void onFrame() override {
        Version::hadFilishComein = isPast(1);
        if (!isPast(1)) return;
        arrive();
        if (isRide())
            role->SetAnimation(Stand);
        else if (role->isHaveUpSky)
            role->PlayAnimation("UpSky");
        else
            role->SetAnimation(Move);
        if (DataManager::Instance->isCanSetPetTip) tellOfSwitch();
    }

    // A blow may cut the entrance short.
    void onExit() override {
        if (role->running()) arrive();
    }

private:
    // The enemies wait for it.
    void arrive() {
        role->IsInit = false;
        LevelManger::Instance->LookAllEnemy();
    }

    // He stepped in for one who was nearly dead: once a player is told of it.
    static void tellOfSwitch() {
        DataManager& data = *DataManager::Instance;
        data.isCanSetPetTip = false;
        data.isNoHpChangePet = true;
        data.SetSaveData();
        if (UIManager::panelGame) UIManager::panelGame->SetPetTime();
    }
};

// ---------------------------------------------------------------- boxes

// States that need both hands: the weapon is out of sight.
class EmptyHanded : public TeamBehaviour {
protected:
    using TeamBehaviour::TeamBehaviour;
    void onEnter() override { hideWeapon(); }
    void onExit() override {
        if (!role->isSwordShow) role->SetShowSword(true);
    }
    void hideWeapon() const {
        if (role->isSwordShow) role->SetShowSword(false);
    }
};

// Up along the box, then over its edge.
class AnimatorPlayerClimbWall : public EmptyHanded {
public:
    float hDistance = 0.8f;         // how far it goes over the edge
    float upNormalizedTime = 0.5f;  // when it is up, in plays of the clip
    float hNormalizedTime = 0.8f;   // when it is over
    FIELDS(hDistance, upNormalizedTime, hNormalizedTime)

    AnimatorPlayerClimbWall() : EmptyHanded(ClimbWall) {}

protected:
    void onEnter() override {
        EmptyHanded::onEnter();
        DebugUtil::Info(fmt::format("GetPlayerRealStandPos:{}", role->GetPlayerRealStandPos().y));
        role->CurMoveClimbSpeed = riseSpeed();
        role->isGravity = false;
        startSkill(role->ClimbWallPropertys.at(clip.is("ClimbWallHigh") ? 0 : 1).ClimbWallMove);
        isChangeSpeed = false;
    }

    void onFrame() override {
        hideWeapon();
        if (clip.time > hNormalizedTime) {
            role->isGravity = true;
        } else {
            if (clip.time > upNormalizedTime && !std::exchange(isChangeSpeed, true))
                role->CurMoveClimbSpeed = {0, 0,
                                           hDistance / (clip.length * (hNormalizedTime - upNormalizedTime))};
            role->MoveOnly(role->CurMoveClimbSpeed);
        }
        if (clip.time >= 1) role->SetAnimation(Move);
    }

    void onExit() override {
        EmptyHanded::onExit();
        role->isGravity = true;
        skill->object().setActive(false);
    }

    // On the way up, along its own axes. A hero takes a second: content makes upNormalizedTime last so long.
    virtual vec3 riseSpeed() const { return {0, role->boxTop(), 0}; }

private:
    bool isChangeSpeed = false;  // it is up, and goes forward
};

// Stands at a box, and pushes it while it runs.
class AnimatorPlayerSokoban : public EmptyHanded {
public:
    AnimatorPlayerSokoban() : EmptyHanded(Sokoban) {}

protected:
    void onFrame() override {
        hideWeapon();
        bool mustClimb = role->SokobanBox && role->SokobanBox->isNeedClimb;
        if (role->isNoSokoban) {
            role->SetRemoveSokobanBox();
            role->SetAnimation(Move);
        } else if (clip.is("SokobanReady") && role->isRun) {
            if (mustClimb)
                role->SetAnimation(ClimbWall);
            else
                role->PlayAnimation("SokobanMove");
        } else if (clip.is("SokobanMove") && !role->isRun) {
            role->PlayAnimation("SokobanReady");
        } else if (clip.is("SokobanMove") && mustClimb && !role->ClimbWallPropertys.empty() &&
                   role->ClimbWallPropertys[0].ClimbHight >= role->boxTop()) {
            role->SetAnimation(ClimbWall);
        }
    }
};
