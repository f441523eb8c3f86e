// What holds a hero: stuns, bites, the mouth of the swallowing boss, black holes and pulls.
#include "combat/BlackHole.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "enemies/troops/Dog.h"
#include "engine/services/Sound.h"
#include "framework/SoundManager.h"
#include "level/camera/CameraManager.h"

// Enough taps free him, but not at once.
static bool hasStruggledFree(const TeamRole& role) {
    // To be called during a grab alone, as curSpecialAttack is used without a test.
    const SpecialAttack& grab = *role.curSpecialAttack;
    // curSpecialStateContinueTm counts down: with continueTm 5, 3.5 left and divorceMinTm 1, he
    // has been held for 1.5 and may go if he has tapped enough.
    return role.CurMaxClickNum >= grab.maxClickNum &&
           grab.continueTm - role.curSpecialStateContinueTm >= grab.divorceMinTm;
}

class AnimatorPlayerStun : public TeamBehaviour {
public:
    AnimatorPlayerStun() : TeamBehaviour(Stun) {}

protected:
    void onFrame() override {
        if (role->curSpecialStateContinueTm <= 0) role->RemoveSpecialAttack();
    }
};
STATE_BEHAVIOUR(AnimatorPlayerStun, StateBehaviour)

// ---------------------------------------------------------------- bitten

// "BittenStart" until the dog is there, then "Struggle", and one of three ends.
class AnimatorPlayerBeBitten : public TeamBehaviour {
public:
    SoundClip beBittenAudio;       // as long as he struggles
    SoundClip bittenDivorceAudio;  // he breaks free
    FIELDS(beBittenAudio, bittenDivorceAudio)

    AnimatorPlayerBeBitten() : TeamBehaviour(BeBitten) {}

protected:
    void onFrame() override {
        if (clip.is("BittenStart"))
            awaitDog();
        else if (clip.is("Struggle"))
            struggle();
        else if (clip.time >= 1)
            end();
    }

    void onExit() override {
        // Undoes the speed that struggle sets from the taps, which would otherwise stay on for the
        // next clip.
        setClipSpeed(1);
        if (clip.is("Struggle") && SoundManager::self) SoundManager::self->SetLoopAudioStop();
    }

private:
    Ref<Dog> dog() const {
        Ref<Object> biter = role->curSpecialAttack->specialObj;
        return biter && biter->activeInWorld() ? biter->get<Dog>() : Ref<Dog>();
    }

    void awaitDog() {
        constexpr float near = 0.2f;
        Ref<Dog> biter = dog();
        // Without a dog this is 1.2, beyond near, so he waits out the clip and is let go.
        float apart = biter ? std::abs(biter->object().position().z - role->object().position().z) : near + 1;
        if (apart <= near) {
            role->PlayAnimation("Struggle");
            if (SoundManager::self) SoundManager::self->SetPlayloopAC(beBittenAudio);
        } else if (clip.time >= 1) {
            role->RemoveSpecialAttack();  // it missed him
        }
    }

    void struggle() {
        setClipSpeed(role->specialAnimatorSpeed);
        Ref<Dog> biter = dog();
        bool isFree = hasStruggledFree(*role);
        // The order decides when several hold at once: death comes before lost time, and that
        // before breaking free. A missing dog ends in StruggleOver, so the branch for breaking
        // free surely has one.
        if (role->curHp <= 0) {
            role->PlayAnimation("StruggleDead");
        } else if (role->curSpecialStateContinueTm <= 0 || !biter) {
            role->PlayAnimation("StruggleOver");
        } else if (isFree) {
            role->PlayAnimation("StruggleDivorce");
            Sound::effects().playBeside(bittenDivorceAudio);
            // Leaves early, since the dog is to get SetBiteHurt or SetBiteOver, not both.
            return biter->SetBiteHurt();
        } else {
            return;
        }
        if (biter) biter->SetBiteOver();
    }

    void end() {
        // Before WillDead, from which CheckCanChageState allows nothing but Relive.
        role->RemoveSpecialAttack();
        if (clip.is("StruggleDead")) role->SetAnimation(WillDead);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerBeBitten, StateBehaviour)

// ---------------------------------------------------------------- swallowed

// Seized ("BindStart"), carried to the mouth ("BindFlyState"), held in it ("Binding"), dropped ("BindDrop"),
// and one of two ends. Who is bound for a time only plays the first of them.
class AnimatorPlayerBind : public TeamBehaviour {
public:
    AnimatorPlayerBind() : TeamBehaviour(Bind) {}

protected:
    void onFrame() override {
        // Such a binding isn't ended here; endState clears the flag and hides its effect.
        if (role->BeBinded) return;
        bool isInMouth = role->curSpecialType == SpecialType::Bind;
        if (clip.is("BindStart")) {
            if (role->isGround && !isInMouth) return awaitCarry();
            role->PlayAnimation("BindFlyState");
            role->SetMove(true);
        } else if (clip.is("BindFlyState")) {
            if (!isInMouth) return awaitCarry();
            role->ChangeRotation(true);
            role->PlayAnimation("Binding");
        } else if (clip.is("Binding")) {
            beHeld();
        } else if (clip.is("BindDrop")) {
            // Touching the ground counts once gravity is on again, so not while something still
            // holds him up.
            if (role->isGround && role->isGravity) land();
        } else if (clip.time >= 1) {
            role->RemoveSpecialAttack();
        }
    }

    void onExit() override {
        setClipSpeed(1);
        // beHeld hid the sword; it must come back also when he leaves straight from the mouth.
        if (clip.is("Binding") && !role->isSwordShow) role->SetShowSword(true);
    }

private:
    // Nobody carries him on when the one that seized him is gone.
    void awaitCarry() {
        constexpr float longest = 6;  // seconds
        // clip.time counts plays: a clip of 1.5 seconds has run for 6 after four of them, and past
        // that he is let go.
        if (clip.time * clip.length > longest) role->RemoveSpecialAttack();
    }

    void beHeld() {
        setClipSpeed(role->specialAnimatorSpeed);
        if (role->isSwordShow) role->SetShowSword(false);
        if (role->ombrekk) role->object().setPosition(role->ombrekk->position());
        // He is put in place every frame, so speed from falling must not gather for the moment he
        // drops.
        role->curSpeedY = 0;
        bool isOver = role->curHp <= 0 || role->curSpecialStateContinueTm <= 0 || hasStruggledFree(*role);
        // isOver may stay true for further frames; the flag sees to it that he is dropped once.
        if (isOver && !std::exchange(role->isPlayerDivorce, true)) role->SetPlayerOmbrekkDivorce();
    }

    void land() {
        if (role->curHp <= 0) {
            role->RemoveSpecialAttack();
            role->SetDead();
        } else {
            // The reason for the drop isn't stored, so taps and time are asked anew.
            role->PlayAnimation(hasStruggledFree(*role) ? "BindDivorce" : "BindOver");
        }
    }
};
STATE_BEHAVIOUR(AnimatorPlayerBind, StateBehaviour)

// ---------------------------------------------------------------- drawn by a black hole

// Braced against it ("WindIdle"), running from it ("WindRun"), or whirled around in its middle
// ("WindMiddle").
class AnimatorPlayerWindAttract : public TeamBehaviour {
public:
    AnimatorPlayerWindAttract() : TeamBehaviour(WindAttract) {}

protected:
    void onFrame() override {
        Ref<Object> holder = role->curSpecialAttack->specialObj;
        Ref<BlackHole> hole = holder ? holder->get<BlackHole>() : Ref<BlackHole>();
        // Tested before the clip, so he gets free from the middle as well when the hole stops.
        if (role->curSpecialStateContinueTm <= 0 || !hole || !hole->running())
            return role->RemoveSpecialAttack();
        if (clip.is("WindMiddle")) return whirl(*hole);

        constexpr float near = 0.5f;
        // Compared with isRun below, so the clip changes when he starts or stops running and isn't
        // begun anew each frame.
        bool isRunning = clip.is("WindRun");
        vec3 gap = hole->object().position() - role->object().position();
        // One who runs is caught by his full distance, one who stands by z alone: with holeRadius
        // 2 and a gap of (0, 1, 1.5) the length is about 1.8, which catches the runner, while 1.5
        // is beyond near.
        bool isCaught = isRunning ? glm::length(gap) <= hole->holeRadius : std::abs(gap.z) <= near;
        if (isCaught)
            role->PlayAnimation("WindMiddle");
        else if (role->attractSpeedRate == 0)
            role->RemoveSpecialAttack();
        else if (isRunning != role->isRun)
            role->PlayAnimation(role->isRun ? "WindRun" : "WindIdle");
    }

private:
    void whirl(const BlackHole& hole) {
        if (CameraManager::Instance) CameraManager::Instance->SetStopCamera(true);
        role->object().setPosition(hole.MiddleCenterTF->position());
        role->object().setRotation(hole.MiddleCenterTF->rotation());
    }
};
STATE_BEHAVIOUR(AnimatorPlayerWindAttract, StateBehaviour)

// ---------------------------------------------------------------- pulled by an enemy

class AnimatorPlayerAdsorption : public TeamBehaviour {
public:
    AnimatorPlayerAdsorption() : TeamBehaviour(Adsorption) {}

protected:
    void onEnter() override {
        // With no puller he keeps his direction; otherwise he turns to it, and the same z counts
        // as ahead.
        if (role->adsorptionTF)
            role->ChangeRotation(role->adsorptionTF->position().z >= role->object().position().z);
        role->SetPlayerAdsorptionMove();
        show(role->adsorptionEffect);
    }

    void onFrame() override {
        // Leaving the state calls SetMove(true) through endState.
        if (clip.time >= 1) role->SetAnimation(WakeUp);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerAdsorption, StateBehaviour)
