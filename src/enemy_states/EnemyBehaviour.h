#pragma once
#include "enemies/Enemy.h"
#include "engine/animation/StateBehaviour.h"

class Boss;

// Decides for an enemy while its animator plays one state, and ends by sending it to the next one. What an
// enemy does (its curStateType) changes at once, its animator follows a little later: entry and exit steps
// run whatever the enemy does by now, frame steps only while it does what the behaviour is for, and not in a
// pause.
class EnemyBehaviour : public StateBehaviour {
public:
    void enter(Animator& animator, const AnimatorState& state) final;
    void frame(Animator& animator, const AnimatorState& state) final;
    void exit(Animator& animator, const AnimatorState& state) final;

protected:
    using enum EnemyStateType;
    using enum Enemy::MoveMode;

    explicit EnemyBehaviour(EnemyStateType served) : served(served) {}

    virtual void onEnter() {}
    virtual void onFrame() {}
    virtual void onExit() {}
    virtual bool acts() const { return enemy->curStateType == served; }

    const EnemyStateType served;
    Ref<Enemy> enemy;    // the one whose body the animator moves. Found at the first entry and kept
    AnimatorState clip;  // of the running call

    // ---------------------------------------------------------------- asked of the clip

    bool isClipOver() const { return clip.time >= 1; }
    void setForward(float blend) { enemy->animator->set("Forward", blend); }  // 0 stands, 1 walks, 2 runs
    void setClipSpeed(float speed) { enemy->animator->setSpeed(speed); }
    // The speed of clips that set none: ice holds them.
    void resetClipSpeed() { setClipSpeed(enemy->IsFrozen() ? 0 : 1); }

    // ---------------------------------------------------------------- asked of the enemy

    // The biggest boss never turns, strikes to both sides, and acts by its clips alone.
    bool isGiant() const { return enemy->isGiant(); }
    bool isBoss() const { return enemy->roleBaseType == RoleBaseType::Boss; }
    Ref<Boss> boss() const;
    // It as its own kind. On another kind of enemy that throws, which the engine logs.
    template <class Kind>
    Kind& as() const {
        return dynamic_cast<Kind&>(*enemy);
    }
    // A boss that has taken another fighting pattern shows that first. True: nothing else may happen now.
    bool showsNewPattern();
    float distance() const { return std::abs(enemy->DistanceToPlayer); }  // to its target, along the level
    bool isOnTargetsBoard() const;
    bool stepsBackWhenNear();  // after an action. False when its target is far enough
    bool returnsToPost();      // after an action. False when it has none, and walks
    void dieOrGoOn();          // after a blow that it took
    // Answers a blow at once, whatever its reach and cooldowns: the chance that it does, and that it attacks
    // then, rather than use a skill.
    bool strikesBack(float rate, float attackRate);
    // In what the camera shows, widened on both sides. Always without a camera.
    bool isInView(float margin) const;
    void aim();                  // faces its target, and remembers where that is: blows go there
    void faceAlongZ(float way);  // +z above 0, −z below; 0 changes nothing
    void turnFromWall();         // and walks that way
    void speak(const SoundClip& voice) const;
    static void show(const Ref<Object>& part, bool isShown);  // when there is one
};
