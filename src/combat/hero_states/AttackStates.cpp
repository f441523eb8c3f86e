// The combos on the ground and in the air, the roll and the jump back.
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "level/LevelManger.h"

static void blockEnemies(bool isBlock) {
    if (LevelManger::Instance) LevelManger::Instance->SetEnemyBlock(isBlock);
}

// ---------------------------------------------------------------- on the ground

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
        if (role->willAttack) return role->nextAttack();
        role->AfterJumpAttack = false;
        role->SetAnimation("StateI", Move);
    }

    void onExit() override {
        setClipSpeed(1);
        blockEnemies(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerNormalAttack, StateBehaviour)

// ---------------------------------------------------------------- in the air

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
STATE_BEHAVIOUR(AnimatorPlayerJumpAttack, StateBehaviour)

// ---------------------------------------------------------------- evading

class AnimatorPlayerRushAttack : public TeamBehaviour {
public:
    AnimatorPlayerRushAttack() : TeamBehaviour(RushAttack) {}

protected:
    void onEnter() override {
        startSkill(role->playerRushAttack);
        role->jumpCount = 0;
        if (LevelManger::Instance) LevelManger::Instance->SetBlock(true);
    }

    void onFrame() override {
        playSkill(Time::scale());
        if (!isSkillOver()) return;
        role->SetAnimation(Move);
        setClipSpeed(1);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRushAttack, StateBehaviour)

class AnimatorPlayerBackJump : public TeamBehaviour {
public:
    AnimatorPlayerBackJump() : TeamBehaviour(BackJump) {}

protected:
    void onEnter() override { startSkill(role->playerBackJump); }

    void onFrame() override {
        if (clip.time < 1) return role->DoForceMove();
        role->SetAnimation(Move);
        role->SetDodgeActionEnd();
        blockEnemies(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerBackJump, StateBehaviour)
