// How a hero comes into a level and ends it, and what he does with the stage.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/services/Sound.h"
#include "framework/DebugUtil.h"
#include "framework/start/Version.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "level/Organ.h"

// He holds the pose until the level is left.
class AnimatorPlayerWin : public TeamBehaviour {
public:
    AnimatorPlayerWin() : TeamBehaviour(Win) {}

protected:
    void onEnter() override {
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
class AnimatorPlayerCG2 : public StoryPose {
public:
    AnimatorPlayerCG2() : StoryPose(CG2) {}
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
    void onFrame() override {
        constexpr float arrived = 0.1f;
        if (clip.is("PlotClimbH") || clip.is("PlotClimbL")) return climb();
        if (!clip.is("PlotRun") && !clip.is("PlotWalk") && !clip.is("PlotRollLoop")) return;
        vec3 goal = role->plotGoal, way = goal - role->object().position();
        if (glm::length(way) > arrived) return role->ClimbTheWall(way);
        role->object().setPosition({role->SpecialTypeOriPos.x, goal.y, goal.z});
        role->SetAnimation(Move);
    }

private:
    void climb() const {
        constexpr float upTime = 0.8f;  // when he is up, in plays of the clip
        const vec3 from = role->SpecialTypeOriPos, goal = role->plotGoal;
        const float time = std::min(float(clip.time), 1.f);
        const float up = std::min(time / upTime, 1.f), over = std::max(time - upTime, 0.f) / (1 - upTime);
        role->object().setPosition({from.x, glm::mix(from.y, goal.y, up), glm::mix(from.z, goal.z, over)});
        role->curSpeedY = 0;
        if (time == 1) role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerPlot, StateBehaviour)

// ---------------------------------------------------------------- mechanisms

class AnimatorPlayerOpenDoor : public TeamBehaviour {
public:
    AnimatorPlayerOpenDoor() : TeamBehaviour(OpenDoor) {}

protected:
    void onEnter() override {
        show(role->OpenDoorSkill ? Ref<Object>(role->OpenDoorSkill->object()) : Ref<Object>());
        if (role->organTf && role->organTf->isStartAnimaPlayAudio)
            Sound::effects().playBeside(role->organTf->kaiGuanAudio);
    }

    void onFrame() override {
        if (clip.time < 1) return;
        role->SetAnimation(Move);
        if (role->organTf) role->organTf->SetOrganActive();
    }

    void onExit() override {
        setClipSpeed(1);
        if (role->OpenDoorSkill) role->OpenDoorSkill->object().setActive(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerOpenDoor, StateBehaviour)
