#pragma once
#include "combat/TeamRole.h"
#include "engine/animation/StateBehaviour.h"

class Player;

// Decides for a hero or pet while its animator plays one state, and ends by sending it to the next one. Of
// the heroes only the one under control is decided for; those that menus show decide for themselves. Entry
// puts the fighter into the state that the behaviour serves; frame steps run as long as it is still in that
// state.
class TeamBehaviour : public StateBehaviour {
public:
    void enter(Animator& animator, const AnimatorState& state) final;
    void frame(Animator& animator, const AnimatorState& state) final;
    void exit(Animator& animator, const AnimatorState& state) final;

protected:
    using enum PlayerStateType;

    explicit TeamBehaviour(PlayerStateType served) : served(served) {}

    virtual void onEnter() {}
    virtual void onFrame() {}
    virtual void onExit() {}
    virtual bool acts() const { return role->stateType == served; }

    const PlayerStateType served;
    Ref<TeamRole> role;  // whose body the animator moves. Found at the first entry and kept
    Ref<Player> hero;    // the same, or none when it is a pet
    AnimatorState clip;  // of the running call

    // ---------------------------------------------------------------- the clip

    bool isPast(float time) const { return clip.time > time; }
    // In ice it stands still.
    void setClipSpeed(float speed) {
        role->animator->setSpeed(role->curSpecialType == SpecialType::Ice ? 0 : speed);
    }

    // ---------------------------------------------------------------- the skill that belongs to the state

    // Skills run by themselves and hide themselves at their end.
    void startSkill(const Ref<NormalSkill>& started);
    bool isSkillOver() const { return !skill->object().active(); }
    // The clip plays as fast as the skill says, times this, and stops for a moment when the blow lands.
    void playSkill(float factor = 1);

    Ref<NormalSkill> skill;
    bool hasStopped = false;  // the blow of this visit has landed

    // ---------------------------------------------------------------- around it

    static bool isRide();  // now, not on foot

    // What lets the hero pass or stops him follows him alone.
    void blockEnemies(bool isBlock) const;
    void blockWay(bool isBlock) const;
    // Pushes nobody: where it stands it stands.
    void standStill();
    static void show(const Ref<Object>& part);  // when there is one
    static void speak(const SoundClip& voice);
};
