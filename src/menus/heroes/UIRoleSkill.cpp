/*
 * Plays one skill of a hero over and over. SetAnimation starts it, goOn leads from Pre to Middle
 * to End as far as the skill has them, and Rest lets him stand until timeCd has passed. A stage
 * counts as over once its object is inactive, which frame checks.
 */
#include "menus/heroes/UIRoleSkill.h"

COMPONENT(UIRoleSkill, RoleBase)

void UIRoleSkill::enable() {
    constexpr float firstPause = 1;  // seconds
    // With timeCd 5 the time starts at 4, so the first show comes after one second.
    time = timeCd - firstPause;
}

void UIRoleSkill::Show(int skill) {
    CurSkill = skill;
    time = timeCd;
}

void UIRoleSkill::frame() {
    animaInfo = animator->state();
    time += Time::gameStep();
    if (time >= timeCd)
        SetAnimation();
    else if (stage && stage->object().active())
        animator->setSpeed(stage->SkillAnimSpeed.at(animaInfo.time));
    else if (stage)
        goOn();
}

void UIRoleSkill::SetAnimation() {
    // Clears away a show that is still running, as Show can cut one off.
    Rest();
    time = 0;
    const CommonSkill& skill = skills.at(size_t(CurSkill));
    if (skill.isHavePre)
        begin(skill.PreSkill, "Pre");
    else
        begin(skill.MidSkill, "");
}

void UIRoleSkill::goOn() {
    const CommonSkill& skill = skills.at(size_t(CurSkill));
    if (skill.isHavePre && stage == skill.PreSkill)
        begin(skill.MidSkill, "Middle");
    else if (skill.isHaveEnd && stage != skill.EndSkill)
        begin(skill.EndSkill, "End");
    else
        Rest();
}

void UIRoleSkill::begin(const Ref<NormalSkill>& next, std::string_view name) {
    stage = next;
    stage->object().setActive(true);
    animator->play(fmt::format("Skill{}{}", CurSkill, name));
}

void UIRoleSkill::Rest() {
    SkillReduction();
    stage = nullptr;
    animator->setSpeed(1);
    animator->set("StateI", 0);
    animator->set("WalkSpeed", 0);
    animator->play("Move");
}
