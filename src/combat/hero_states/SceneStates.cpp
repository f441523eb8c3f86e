// How a hero comes into a level and ends it, and what he does with the stage.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/services/Sound.h"
#include "framework/DebugUtil.h"
#include "framework/start/Version.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "level/road/ClimbWall.h"
#include "level/road/Organ.h"

// He holds the pose until the level is left.
class AnimatorPlayerWin : public TeamBehaviour {
public:
    AnimatorPlayerWin() : TeamBehaviour(Win) {}

protected:
    void onEnter() override {
        // Only the sound depends on hero. The camera and the stop apply without one, too.
        if (hero) Sound::effects().playBeside(hero->WinAudioClip);
        show(role->WinCameraTF);
        role->SetMove(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerWin, StateBehaviour)

// ---------------------------------------------------------------- story

// A pose that the story asks for, and back.
class StoryPose : public TeamBehaviour {
protected:
    using TeamBehaviour::TeamBehaviour;
    void onFrame() override {
        if (isPast(1)) role->SetAnimation(Move);
    }
};
class AnimatorPlayerCG1 : public StoryPose {
public:
    AnimatorPlayerCG1() : StoryPose(CG1) {}
};
// He points his blade at the boss who comes.
class AnimatorPlayerCG2 : public StoryPose {
public:
    AnimatorPlayerCG2() : StoryPose(CG2) {}

protected:
    // Empty entries are skipped. With more than one boss in the list, the last one decides which
    // way he faces.
    void onEnter() override {
        for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys)
            if (enemy && enemy->roleBaseType == RoleBaseType::Boss)
                role->ChangeRotation(enemy->object().position().z > role->object().position().z);
    }
};
class AnimatorPlayerShowTime : public StoryPose {
public:
    AnimatorPlayerShowTime() : StoryPose(ShowTime) {}
};
STATE_BEHAVIOUR(AnimatorPlayerCG1, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerCG2, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerShowTime, StateBehaviour)

// Goes where the story wants: on foot, slower toward the end, or up a wall and over its edge.
class AnimatorPlayerPlot : public TeamBehaviour {
public:
    AnimatorPlayerPlot() : TeamBehaviour(Plot) {}

protected:
    // The turn comes first, so the forward speed can be a plain distance without a sign. A climb
    // spends the first 0.8 of the clip going up and the rest going forward. With a clip of 2
    // seconds and a way of 3.2 up and 1 along z, that gives 3.2 / 1.6 = 2 up and 1 / 0.4 = 2.5
    // forward.
    void onEnter() override {
        const vec3 way = role->plotGoal - role->object().position();
        role->ChangeRotation(way.z >= 0);
        if (!isClimb()) return;
        // It stays off for the whole climb. The Move state, which follows on arrival, turns it on
        // again when it is entered.
        role->isGravity = false;
        role->CurMoveClimbSpeed = {0, way.y / (upTime * clip.length),
                                   std::abs(way.z) / ((1 - upTime) * clip.length)};
    }

    void onFrame() override {
        constexpr float arrived = 0.1f;
        if (isClimb()) return climb();
        // During any other clip he neither moves nor arrives.
        if (!clip.is("PlotRun") && !clip.is("PlotWalk") && !clip.is("PlotRollLoop")) return;
        vec3 goal = role->plotGoal, way = goal - role->object().position();
        // The whole remaining way is handed over, not just its direction, so it shrinks as he
        // comes near. Within 0.1 of the goal arrive() puts him exactly on it.
        if (glm::length(way) > arrived) return role->ClimbTheWall(way);
        arrive();
    }

    // Both kinds of wall are switched off, also when another state cuts the climb short.
    void onExit() override { carry(false, false); }

private:
    static constexpr float upTime = 0.8f;  // when he is up, in plays of the clip

    bool isClimb() const { return clip.is("PlotClimbH") || clip.is("PlotClimbL"); }

    // Before 0.8 the upward walls are active, from 0.8 up to 1 the forward ones, and at 1 neither.
    // The two are never on together.
    void climb() const {
        const bool isOver = clip.time >= 1;
        carry(clip.time < upTime, clip.time >= upTime && !isOver);
        // Cleared on each frame, so no vertical speed builds up beside the climb.
        role->curSpeedY = 0;
        if (isOver) arrive();
    }

    // What moves him meanwhile.
    void carry(bool isUp, bool isForward) const {
        // A wall's isUp chooses which of the two flags it obeys, so one call sets both groups.
        for (const Ref<::ClimbWall>& wall : role->object().allBelow<::ClimbWall>(true))
            wall->object().setActive(wall->isUp ? isUp : isForward);
    }

    void arrive() const {
        const vec3 goal = role->plotGoal;
        // Height and z come from the goal, but x comes from SpecialTypeOriPos: the goal's own x is
        // not used.
        role->object().setPosition({role->SpecialTypeOriPos.x, goal.y, goal.z});
        role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerPlot, StateBehaviour)

// ---------------------------------------------------------------- mechanisms

class AnimatorPlayerOpenDoor : public TeamBehaviour {
public:
    AnimatorPlayerOpenDoor() : TeamBehaviour(OpenDoor) {}

protected:
    void onEnter() override {
        // Cleared on each entry, or a visit cut short after a completed one would count as done.
        isDone = false;
        // Without a skill, show() is still called, with an empty reference.
        show(role->OpenDoorSkill ? Ref<Object>(role->OpenDoorSkill->object()) : Ref<Object>());
        if (role->organTf && role->organTf->isStartAnimaPlayAudio)
            Sound::effects().playBeside(role->organTf->kaiGuanAudio);
    }

    void onFrame() override {
        if (clip.time < 1) return;
        // Set before the change of state, because onExit reads it to tell a finished visit from a
        // broken one.
        isDone = true;
        role->SetAnimation(Move);
        if (role->organTf) role->organTf->SetOrganActive();
    }

    // When he is called away before the clip has ended, the mechanism is told to go back, with
    // isOrganPosition passed along. After a full visit it keeps what SetOrganActive did.
    void onExit() override {
        setClipSpeed(1);
        if (role->OpenDoorSkill) role->OpenDoorSkill->object().setActive(false);
        if (!isDone && role->organTf) role->organTf->goBack(role->isOrganPosition);
    }

private:
    bool isDone = false;  // this visit has worked the mechanism
};
STATE_BEHAVIOUR(AnimatorPlayerOpenDoor, StateBehaviour)
