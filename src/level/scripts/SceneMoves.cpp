// Scripts that keep things moving: scenery, signs, effects. They begin anew whenever their object is shown.
#include "combat/Player.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Area.h"
#include "level/LevelManger.h"

// What they share: how long one way takes, and how it goes on.
class SceneMove : public Component {
public:
    float time = 1;  // seconds
    bool isLoop = false;
    Loop looptype = Loop::Yoyo;
    Ease ease = Ease::InOutSine;
    bool isUnscaled = false;  // it goes on in a pause
    FIELDS(time, isLoop, looptype, ease, isUnscaled)

    void disable() override { way.stop(); }

protected:
    void run(Tween begun) {
        way = begun;
        way.ease(ease).realTime(isUnscaled);
        if (isLoop) way.loops(-1, looptype);
    }
    Tween way;
};
COMPONENT(SceneMove, Component)

class DoMoveControl : public SceneMove {
public:
    vec3 addLocalMoveV3{0};  // the way, from its place
    FIELDS(addLocalMoveV3)

    void wake() override { InitLocalPositionV3 = object().localPosition(); }
    void enable() override {
        object().setLocalPosition(InitLocalPositionV3);
        run(Tweens::moveLocal(object(), InitLocalPositionV3 + addLocalMoveV3, time));
    }

private:
    vec3 InitLocalPositionV3{0};
};
COMPONENT(DoMoveControl, SceneMove)

class DoRotate : public SceneMove {
public:
    vec3 RotateV3{0};  // degrees: 720 are two turns
    FIELDS(RotateV3)

    void wake() override { InitV3 = object().localAngles(); }
    void enable() override { run(Tweens::turnLocal(object(), RotateV3, time)); }
    void disable() override {
        SceneMove::disable();
        object().setLocalAngles(InitV3);
    }

private:
    vec3 InitV3{0};
};
COMPONENT(DoRotate, SceneMove)

class DoScale : public SceneMove {
public:
    vec3 ScaleV3{1};
    FIELDS(ScaleV3)

    void wake() override { InitV3 = object().localScale(); }
    void enable() override { run(Tweens::scale(object(), ScaleV3, time)); }
    void disable() override {
        SceneMove::disable();
        object().setLocalScale(InitV3);
    }

private:
    vec3 InitV3{1};
};
COMPONENT(DoScale, SceneMove)

// The same for a piece of the interface.
class DoMoveRect : public SceneMove {
public:
    vec3 GoalV3{0};  // where it goes, from its anchor as its `at`
    FIELDS(GoalV3)

    void wake() override { InitV3 = object().localPosition(); }
    void enable() override {
        const vec3 start(Area::of(object()).offset(), InitV3.z);
        run(Tweens::moveLocal(object(), InitV3 + GoalV3 - start, time));
    }
    void disable() override {
        SceneMove::disable();
        object().setLocalPosition(InitV3);
    }

private:
    vec3 InitV3{0};
};
COMPONENT(DoMoveRect, SceneMove)

// From beside the hero, along the way that he looks, or back; in a room not through its doors.
class DoMoveOnPlayer : public SceneMove {
public:
    vec3 disPositionV3{0}, addLocalMoveV3{0};  // z counts ahead of him
    bool isStopMoveOut = false;
    float distanceWithDoor = 1;
    FIELDS(disPositionV3, addLocalMoveV3, isStopMoveOut, distanceWithDoor)

    void enable() override {
        const Ref<Player> hero = Player::Instance;  // none for a model that a menu shows
        const vec3 ahead(1, 1, !hero || hero->isLookRight ? 1 : -1);
        isMoveRight = addLocalMoveV3.z * ahead.z >= 0;
        const vec3 from = hero ? hero->object().position() : object().position();
        object().setPosition(from + disPositionV3 * ahead);
        run(Tweens::moveLocal(object(), object().localPosition() + addLocalMoveV3 * ahead, time));
    }
    void frame() override {
        if (!LevelManger::Instance) return;
        const auto& doors = LevelManger::Instance->doorTFs;
        if (!isStopMoveOut || doors.size() < 2 || !doors[0] || !doors[1]) return;
        const float end = isMoveRight ? doors[1]->position().z - distanceWithDoor
                                      : doors[0]->position().z + distanceWithDoor;
        vec3 place = object().position();
        if (isMoveRight ? place.z < end : place.z > end) return;
        way.stop();
        place.z = end;
        object().setPosition(place);
    }

private:
    bool isMoveRight = true;
};
COMPONENT(DoMoveOnPlayer, SceneMove)

// Bobs.
class SHM : public Component {
public:
    float height = 20;  // to each side
    FIELDS(height)

    void wake() override { originY = object().localPosition().y; }
    void enable() override { tm = 0; }
    void frame() override {
        vec3 place = object().localPosition();
        place.y = originY + std::sin(2 * tm) * height;
        object().setLocalPosition(place);
        tm += Time::gameStep();
    }

private:
    float originY = 0, tm = 0;
};
COMPONENT(SHM, Component)

// Plays a clip now and then: it stands still in between, or isn't there.
class DoAnimator : public Component {
public:
    enum class AnimatorShowType { ALWAYS = 0, INTERVAL_PLAY = 1, INTERVAL_APPEAR = 2 };
    Ref<Animator> thisAni;
    AnimatorShowType aniShowType = AnimatorShowType::ALWAYS;
    float startTime = 0;       // seconds before it begins
    float continueTimes = 1;   // plays of the clip at a time
    float intervalTime = 0;    // seconds between them
    bool beAlwaysShow = true;  // it is seen before it begins
    FIELDS(thisAni, aniShowType, startTime, continueTimes, intervalTime, beAlwaysShow)

    void enable() override { start(run()); }

private:
    // Game time; in a pause the wait goes on by real time.
    static Wait pause(float seconds) {
        return until([seconds]() mutable {
            seconds -= Time::paused() ? Time::realStep() : Time::gameStep();
            return seconds <= 0;
        });
    }

    void play(bool isPlaying) const {
        thisAni->setEnabled(isPlaying);
        thisAni->object().setActive(isPlaying || aniShowType != AnimatorShowType::INTERVAL_APPEAR);
    }
    Routine run() {
        if (startTime > 0) {
            thisAni->setEnabled(false);
            thisAni->object().setActive(beAlwaysShow);
            co_await pause(startTime);
        }
        thisAni->object().setActive(true);
        thisAni->setEnabled(true);
        float end = std::floor(thisAni->state().time) + continueTimes;
        while (aniShowType != AnimatorShowType::ALWAYS) {
            co_await until([this, end] { return thisAni->state().time >= end; });
            play(false);
            co_await pause(intervalTime);
            play(true);
            co_await nextFrame();
            // What was hidden begins its clip anew.
            end = continueTimes + (aniShowType == AnimatorShowType::INTERVAL_PLAY ? end : 0);
        }
    }
};
COMPONENT(DoAnimator, Component)
