#include "combat/NormalSkill.h"

#include "combat/Player.h"
#include "combat/SkillControl.h"
#include "framework/DebugUtil.h"

COMPONENT(NormalSkill, Component)

void NormalSkill::wake() {
    if (Ref<RoleBase> above = object().getUpward<RoleBase>(true)) roleBase = above;
    oriAutoMoveValue = isAutoMove;
}

void NormalSkill::enable() {
    startedSteps = 0;
}

void NormalSkill::frame() {
    if (Time::paused()) return;  // its fighter stands still, too: what he knows of his clip may be old
    if (!roleBase || !roleBase->isNameWithCurStateStype()) return;
    float time = roleBase->animaInfo.time;
    hideEndedSteps(time);
    startNextStep(time);
    if (isOver(time)) object().setActive(false);
}

void NormalSkill::hideEndedSteps(float time) {
    for (size_t i = 0; i < startedSteps; ++i)
        if (SkillSteps[i].isAutoHide && SkillSteps[i].HideWithAnim <= time)
            SkillSteps[i].skillStepTF->setActive(false);
}

// One a frame: steps that are due together follow one another.
void NormalSkill::startNextStep(float time) {
    if (startedSteps == SkillSteps.size() || time < SkillSteps[startedSteps].StartWithAnim) return;
    Object& step = *SkillSteps[startedSteps++].skillStepTF;
    // The first step of the attack backward is not shown.
    step.setActive(object().name() != "BackAttack" || step.name() != "0");
}

// With its last step begun, a skill lasts as long as any step is shown.
bool NormalSkill::isOver(float time) const {
    if (SkillSteps.empty() || startedSteps < SkillSteps.size()) return time >= 1;
    bool shown = std::any_of(SkillSteps.begin(), SkillSteps.end(),
                             [](const SkillStep& step) { return step.skillStepTF->active(); });
    return !shown && time >= SkillSteps.back().HideWithAnim;
}

void NormalSkill::disable() {
    for (SkillStep& step : SkillSteps)
        if (step.skillStepTF) step.skillStepTF->setActive(false);
    isAutoMove = oriAutoMoveValue;
    if (isCatchSkill) goOnWithCaughtEnemy();
}

void NormalSkill::goOnWithCaughtEnemy() {
    Ref<Player> hero = Player::Instance;
    if (!hero || hero->stateType != PlayerStateType::Skill) return;  // something cut it off
    if (!hero->catchEnemy) {
        hero->SetAnimation(PlayerStateType::Move);
        return;
    }
    hero->jumpCount = 0;
    hero->animator->play(fmt::format("Skill{}Middle", hero->CurSkill));
}

void NormalSkill::Register(Ref<SkillControl> skillCtl) {
    if (!skillCtl)
        DebugUtil::Error("skillCtl为空");
    else if (std::find(skillCtls.begin(), skillCtls.end(), skillCtl) == skillCtls.end())
        skillCtls.push_back(skillCtl);
}

void NormalSkill::Unregister(Ref<SkillControl> skillCtl) {
    if (!skillCtl)
        DebugUtil::Error("skillCtl为空");
    else
        std::erase(skillCtls, skillCtl);
}

void NormalSkill::InterruptSkill() {
    auto registered = skillCtls;  // each may leave the list as it goes back
    for (auto& skillCtl : registered)
        if (skillCtl) skillCtl->Interrupt();
    skillCtls.clear();
}

void NormalSkill::SetEffectsFollow() {
    for (ShowEffect& effect : showEffects)
        if (effect.followTF) {
            effect.targetTF->setPosition(effect.followTF->position());
            effect.targetTF->setLocalPosition(effect.targetTF->localPosition() + effect.localOffsetV3);
        }
}
