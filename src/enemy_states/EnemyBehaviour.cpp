/*
 * Links the animator's calls to the enemy they move, and holds the decisions that the single
 * states share. Each call stores the clip's state before the hook runs, so hooks can read clip
 * freely. Helpers that return true have already settled what the enemy does, and their callers
 * must then stop choosing.
 */
#include "enemy_states/EnemyBehaviour.h"

#include "enemies/Boss.h"
#include "framework/SoundManager.h"
#include "level/camera/CameraManager.h"

void EnemyBehaviour::enter(Animator& animator, const AnimatorState& state) {
    if (!enemy) enemy = animator.object().getUpward<Enemy>();
    if (!enemy) return;
    clip = state;
    onEnter();
}

void EnemyBehaviour::frame(Animator& animator, const AnimatorState& state) {
    // If no enemy was found at entry, the search is repeated here, and this frame counts as the
    // entry.
    if (!enemy) return enter(animator, state);
    clip = state;
    if (acts() && Time::gameStep() > 0) onFrame();
}

void EnemyBehaviour::exit(Animator& animator, const AnimatorState& state) {
    if (!enemy) return;
    clip = state;
    onExit();
}

Ref<Boss> EnemyBehaviour::boss() const {
    return isBoss() ? enemy->object().get<Boss>() : Ref<Boss>();
}

bool EnemyBehaviour::showsNewPattern() {
    Ref<Boss> boss = this->boss();
    if (!boss) return false;
    // Without a new pattern it is still true while the boss is showing one, so that no action cuts
    // in.
    if (!boss->isChangePattern) return boss->curStateType == HpChange;
    boss->ChangeState(HpChange);
    boss->isChangePattern = false;
    return true;
}

bool EnemyBehaviour::isOnTargetsBoard() const {
    return !enemy->target || enemy->IsOnSameBoard(enemy->target->curGroundBoard);
}

bool EnemyBehaviour::stepsBackWhenNear() {
    if (distance() >= enemy->mutexDistance) return false;
    // Set before the change of state, because BackNormalEnemy copies it on entry.
    enemy->backTime = enemy->backStateTime;
    enemy->ChangeState(Back);
    return true;
}

bool EnemyBehaviour::returnsToPost() {
    // A SpiderMother that nests has Spawn as her usual state, so she goes back to that instead of
    // choosing on.
    if (enemy->usualState() == Move) return false;
    enemy->HaveToChange();
    return true;
}

void EnemyBehaviour::dieOrGoOn() {
    if (enemy->curHp <= 0)
        enemy->ChangeState(Dead);
    else
        enemy->SetBack();
}

bool EnemyBehaviour::strikesBack(float rate, float attackRate) {
    // A chance of 0.3 becomes 30 and succeeds on rolls up to 30; a chance of 1 always succeeds.
    auto happens = [](float chance) { return chance * 100 >= float(Random::range(0, 100)); };
    if (!happens(rate)) return false;
    bool attacks = happens(attackRate) && !enemy->attacks.empty();
    Ref<Boss> boss = this->boss();
    // A missing attack falls back to a skill, but not the reverse: when a skill is drawn and there
    // is none, or the boss is weak, the blow goes unanswered.
    if (!attacks && (enemy->skills.empty() || (boss && boss->isWeak))) return false;
    enemy->ChangeState(attacks ? Attack : Skill);
    return true;
}

bool EnemyBehaviour::isInView(float margin) const {
    Ref<CameraManager> camera = CameraManager::Instance;
    return !camera || camera->CheckIsOutOfCamera(enemy->object(), margin);
}

void EnemyBehaviour::aim() {
    if (!isGiant()) enemy->LookTarget();
    // Without a target the point of the last aim stays.
    if (enemy->target) enemy->attackPoint = enemy->target->object().position();
}

void EnemyBehaviour::faceAlongZ(float way) {
    enemy->Rotate(vec3(0, 0, way));
}

void EnemyBehaviour::turnFromWall() {
    // At z 4 with colliderTF at z 5 it turns to −z and goes Left; at equal z it turns to +z.
    bool isBefore = enemy->object().position().z < enemy->colliderTF->position().z;
    faceAlongZ(isBefore ? -1 : 1);
    enemy->moveMode = isBefore ? Left : Right;
}

void EnemyBehaviour::speak(const SoundClip& voice) const {
    if (SoundManager::self) SoundManager::self->SetPlaySpeakAC(voice);
}

void EnemyBehaviour::show(const Ref<Object>& part, bool isShown) {
    if (part) part->setActive(isShown);
}
