// The roll and the jump back.
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "level/LevelManger.h"

// Plays the roll and the jump back: each starts its skill on entering, is driven frame by frame
// and returns him to Move, the roll when its skill is over, the jump when its clip has played
// once.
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
        if (isSkillOver()) role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRushAttack, StateBehaviour)

class AnimatorPlayerBackJump : public TeamBehaviour {
public:
    AnimatorPlayerBackJump() : TeamBehaviour(BackJump) {}

protected:
    void onEnter() override { startSkill(role->playerBackJump); }

    void onFrame() override {
        // clip.time is 1 after one full play; until then the push carries him.
        if (clip.time < 1) return role->DoForceMove();
        role->SetAnimation(Move);
        role->SetDodgeActionEnd();
        blockEnemies(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerBackJump, StateBehaviour)
