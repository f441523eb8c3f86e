// Skills with their stages, chains of kicks, and the finisher.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/SharedStates.h"
#include "combat/Player.h"
#include "framework/DebugUtil.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/road/DynamicBuilding.h"

// The stages before and after a middle one that is called "Skill1", where they have no steps of their own.
class AnimatorPlayerSkillPre : public TeamBehaviour {
public:
    AnimatorPlayerSkillPre() : TeamBehaviour(Skill) {}

protected:
    void onFrame() override {
        if (!isPast(1)) return;
        if (clip.is("Skill", role->CurSkill, "Pre"))
            role->PlayAnimation(fmt::format("Skill{}", role->CurSkill));
        else if (clip.is("Skill", role->CurSkill, "End"))
            role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerSkillPre, StateBehaviour)

// ---------------------------------------------------------------- a chain of kicks

// One kick. The steps of its skill lead to the next one, or end the chain with "BackFly".
class AnimatorPlayerSpecialSkill : public TeamBehaviour {
public:
    float ConstSpeedMoveTime = -1;  // seconds in which pushes don't fade, counted over all kicks
    FIELDS(ConstSpeedMoveTime)

    AnimatorPlayerSpecialSkill() : TeamBehaviour(SpecialSkill) {}

protected:
    void onEnter() override {
        startSkill(role->specialSkill);
        role->isGravity = false;
    }

    void onFrame() override {
        playSkill();
        if (isPast(skill->gravityAnimatime)) role->isGravity = true;
        if (ConstSpeedMoveTime > 0) {
            role->ConstSpeedMove();
            ConstSpeedMoveTime -= Time::gameStep();
        } else {
            role->DoForceMove();
        }
    }

    void onExit() override {
        skill->object().setActive(false);
        role->isGravity = true;
    }
};
STATE_BEHAVIOUR(AnimatorPlayerSpecialSkill, StateBehaviour)

class AnimatorPetBackFly : public TeamBehaviour {
public:
    AnimatorPetBackFly() : TeamBehaviour(BackFly) {}

protected:
    void onFrame() override {
        if (role->isGround && clip.time >= 1) role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPetBackFly, StateBehaviour)

// ---------------------------------------------------------------- the finisher

class AnimatorPlayerFatalSkill : public TeamBehaviour {
public:
    AnimatorPlayerFatalSkill() : TeamBehaviour(FatalSkill) {}

protected:
    void onEnter() override {
        startSkill(hero->curKOSkill.normalSkill);
        auto buildings = hero->dynamicBuildings;  // those that break leave the list
        for (auto& building : buildings)
            if (building) building->DestoryBuilding(skill->skillRadius);
        if (UIManager::panelGame) UIManager::panelGame->KOWord();
    }

    void onFrame() override {
        playSkill();
        if (!isSkillOver()) return;
        role->SetAnimation(Move);
        if (Ref<GameSceneManager> scene = GameSceneManager::Instance; scene && scene->isMustRecoverToPet) {
            if (UIManager::panelGame) UIManager::panelGame->SetChangePlayer(false);
            scene->isMustRecoverToPet = false;
        }
    }

    // Cut off by another state, it strikes no more.
    void onExit() override {
        if (skill && skill->object().active()) {
            skill->InterruptSkill();
            skill->object().setActive(false);
        }
        role->SetBody(true);  // some are too quick to be seen in it
        if (UIManager::panelGame) UIManager::panelGame->HideKoWorld();
    }
};
STATE_BEHAVIOUR(AnimatorPlayerFatalSkill, StateBehaviour)
