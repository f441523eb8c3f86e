/*
 * Runs an enemy's blows and skills by the clips of its animator. Entry looks up the action by the
 * number that the enemy holds; frame steps take the clip's speed from that action and wait for the
 * clip to end. A chain of choices then picks the next state, and exit puts the action's objects
 * away. A finished action also changes the wait for the other sort.
 */
#include "enemy_states/AttackStates.h"

#include "combat/Player.h"
#include "enemies/Boss.h"

// Seconds that an action adds to the wait for one of the other sort.
static constexpr float breather = 2;

// ---------------------------------------------------------------- attacks

STATE_BEHAVIOUR(AttackNormalEnemy, StateBehaviour)

void AttackNormalEnemy::onEnter() {
    // Leaving here keeps attack as it was, null on a first visit, which is why onExit checks it.
    if (showsNewPattern()) return;
    attack = enemy->attacks.at(size_t(enemy->CurAttack));
    attack->object().setActive(true);
    aim();
    StateEnter();
}

void AttackNormalEnemy::onFrame() {
    FlyShootMove();
    if (!clip.is("Attack", enemy->CurAttack)) return;
    setClipSpeed(attack->SkillAnimSpeed.at(clip.time));
    if (!isClipOver()) return;
    resetClipSpeed();
    // Added to what is left: a skill with 3 seconds to wait now waits 5.
    enemy->curSkillCD += breather;
    AfterAttack();
    if (Ref<Boss> boss = this->boss()) boss->takeWaitingPattern();
}

void AttackNormalEnemy::AfterAttack() {
    // The first choice that returns true has already taken over the state, so the later ones must
    // not run.
    if (showsNewPattern() || returnsToPost()) return;
    if (enemy->isIgnoreCd) {
        vec3 toTarget = enemy->target->object().position() - enemy->object().position();
        // Turns only toward a target behind it: at 120 degrees it does, at 60 it keeps its facing.
        if (angleBetween(toTarget, enemy->object().forward()) > 90) enemy->LookTarget();
        return enemy->ChangeState(MoveToAttack);
    }
    if (stepsBackWhenNear()) return;
    if (isGiant()) return enemy->ChangeState(Move);
    enemy->SetBack();
}

void AttackNormalEnemy::onExit() {
    if (attack) attack->object().setActive(false);
    resetClipSpeed();
}

// ---------------------------------------------------------------- skills

STATE_BEHAVIOUR(SkillNormalEnemy, StateBehaviour)

bool SkillNormalEnemy::acts() const {
    return EnemyBehaviour::acts() || isGiant();
}

void SkillNormalEnemy::onEnter() {
    skill = enemy->skills.at(size_t(enemy->CurSkill));
    isPreState = clip.is("SkillPre", enemy->CurSkill);
    isShowMidSkill = false;
    // An announced skill begins in its SkillPre state, so the Skill state that follows must not
    // aim or warn the hero a second time.
    if (isPreState || !skill.isHavePre) begin();
    StateEnter();
    if (!isPreState) return;
    enemy->isOverPreSkill = false;
    enemy->SetBodyMaterial(true);
}

void SkillNormalEnemy::begin() {
    aim();
    if (skill.PreSkill) skill.PreSkill->object().setActive(true);
    if (Ref<Player> hero = Player::Instance; hero && enemy->target == hero)
        hero->SetDodge(true, *enemy, enemy->skillRadius);
}

void SkillNormalEnemy::onFrame() {
    if (!clip.is("Skill", enemy->CurSkill)) return;
    if (!isShowMidSkill) {
        // Runs once per visit. The flag on the enemy tells the separate behaviour of SkillPre that
        // the skill has really started.
        isShowMidSkill = enemy->isOverPreSkill = true;
        if (skill.isHavePre) enemy->animator->set("SkillI", -1);  // else it would be announced again
        skill.MidSkill->object().setActive(true);
    }
    setClipSpeed(skill.MidSkill->SkillAnimSpeed.at(clip.time));
    if (!isClipOver()) return;
    resetClipSpeed();
    // With 1 second left the wait becomes 3; for the giant it is 2, whatever was left.
    enemy->curAttackCD = breather + (isGiant() ? 0 : enemy->curAttackCD);
    AfterSkill();
}

void SkillNormalEnemy::AfterSkill() {
    // Evaluation stops at the first step that takes over, so SetBack is called only when none did.
    if (!returnsToPost() && !stepsBackWhenNear() && !enemy->ProvocativeAfterSkill()) enemy->SetBack();
    if (Ref<Boss> boss = this->boss()) boss->takeWaitingPattern();
}

void SkillNormalEnemy::onExit() {
    // While isOverPreSkill is still false, the announcement was broken off, and everything is put
    // away as after a skill.
    if (isPreState) {
        enemy->SetBodyMaterial(false);
        if (enemy->isOverPreSkill) return;  // it flows into the skill itself
    }
    resetClipSpeed();
    enemy->HideAllObjInRole();
    for (const Ref<NormalSkill>& stage : {skill.PreSkill, skill.MidSkill})
        if (stage && stage->object().active()) {
            stage->object().setActive(false);
            stage->InterruptSkill();
        }
}

// Chains into its last skill.
class SkillToSkill : public EnemyBehaviour {
public:
    SkillToSkill() : EnemyBehaviour(EnemyStateType::SkillToSkill) {}

protected:
    void onFrame() override {
        if (!clip.is("SkillToSkill") || enemy->skills.empty()) return;
        // SkillNormalEnemy finds its skill by this number on entry, and hands skillRadius to the
        // hero's dodge, so both must match the last skill. With 4 skills the number is 3.
        enemy->CurSkill = int(enemy->skills.size()) - 1;
        const NormalSkill& skill = *enemy->skills.back().MidSkill;
        enemy->curSkillCD = skill.skillCd;
        enemy->skillRadius = skill.skillRadius;
        enemy->ChangeState(Skill);
    }
};
STATE_BEHAVIOUR(SkillToSkill, StateBehaviour)
