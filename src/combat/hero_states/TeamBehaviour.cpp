/*
 * Passes a behaviour's three calls from the animator on to onEnter, onFrame and onExit, and drops
 * them for a hero that isn't Player::Instance. Each call that gets through first stores the
 * animator state in clip, which isPast and playSkill read. startSkill has to come before
 * playSkill, since it sets the skill that playSkill reads.
 */
#include "combat/hero_states/TeamBehaviour.h"

#include "combat/Player.h"
#include "framework/SoundManager.h"
#include "level/LevelManger.h"

void TeamBehaviour::enter(Animator& animator, const AnimatorState& state) {
    if (!role) {
        role = animator.object().getUpward<TeamRole>();
        if (role) hero = castTo<Player>(*role);
    }
    if (!role || (hero && hero != Player::Instance)) return;
    clip = state;
    role->arriveIn(served);
    onEnter();
}

void TeamBehaviour::frame(Animator& animator, const AnimatorState& state) {
    if (!role || (hero && hero != Player::Instance)) return;
    clip = state;
    if (acts()) onFrame();
}

void TeamBehaviour::exit(Animator& animator, const AnimatorState& state) {
    if (!role || (hero && hero != Player::Instance)) return;
    clip = state;
    // Doesn't ask acts(): the fighter may already be in its next state by now, and what onEnter
    // changed still has to be undone.
    onExit();
}

void TeamBehaviour::startSkill(const Ref<NormalSkill>& started) {
    skill = started;
    hasStopped = false;
    skill->object().setActive(true);
}

void TeamBehaviour::playSkill(float factor) {
    setClipSpeed(skill->SkillAnimSpeed.at(clip.time) * factor);
    // With interruptAnima at 0.3 the first frame past 0.3 brings the stop, and hasStopped bars a
    // second one until startSkill clears it.
    if (hasStopped || skill->interruptAnima <= 0 || !isPast(skill->interruptAnima)) return;
    hasStopped = true;
    role->SetInterrupt(skill->interruptTime, true);
}

bool TeamBehaviour::isRide() {
    return LevelManger::Instance && LevelManger::Instance->curGameMode == GameMode::FlyShoot;
}

void TeamBehaviour::blockEnemies(bool isBlock) const {
    if (hero && LevelManger::Instance) LevelManger::Instance->SetEnemyBlock(isBlock);
}

void TeamBehaviour::blockWay(bool isBlock) const {
    if (hero && LevelManger::Instance) LevelManger::Instance->SetBlock(isBlock);
}

void TeamBehaviour::standStill() {
    if (role->isGround) role->curSpeedZ = 0;
}

void TeamBehaviour::show(const Ref<Object>& part) {
    if (part) part->setActive(true);
}

void TeamBehaviour::speak(const SoundClip& voice) {
    if (SoundManager::self) SoundManager::self->SetPlaySpeakAC(voice);
}
