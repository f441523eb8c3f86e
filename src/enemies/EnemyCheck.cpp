#include "enemies/Boss.h"
#include "engine/content/Checker.h"

// Finds what an enemy would ask of its controller in vain: it would stand there for good.
namespace {

struct Strikes {
    const std::vector<Ref<NormalSkill>>& attacks;
    const std::vector<CommonSkill>& skills;
};

void checkStates(const std::string& file, const Enemy& enemy, const AnimatorController& controller,
                 const Strikes& strikes) {
    auto has = [&](std::string_view state) {
        return std::ranges::count(controller.states(), state, &AnimatorController::State::name) != 0;
    };
    auto need = [&](const std::string& state, const Object& asker) {
        if (!has(state))
            Log::error("{}: {} needs a state \"{}\", which Controllers/{}.xml lacks",
                       Checker::placeOf(file, asker), asker.name(), state, controller.name());
    };
    for (size_t i = 0; i < strikes.attacks.size(); ++i) {
        const Ref<NormalSkill>& attack = strikes.attacks[i];
        const bool isPlayed = attack && !attack->SkillSteps.empty();  // else it only says how far it reaches
        if (isPlayed) need(fmt::format("Attack{}", i), attack->object());
    }
    for (size_t i = 0; i < strikes.skills.size(); ++i) {
        const CommonSkill& skill = strikes.skills[i];
        if (skill.isHavePre && skill.PreSkill) need(fmt::format("SkillPre{}", i), skill.PreSkill->object());
        if (skill.MidSkill) need(fmt::format("Skill{}", i), skill.MidSkill->object());
    }
    if (has("Dead")) return;  // always the same way
    for (int i : enemy.normalDeadIs)
        need(fmt::format("Dead{}", i), enemy.object());
    if (enemy.flyDeadI >= 0) need(fmt::format("Dead{}", enemy.flyDeadI), enemy.object());
}

void checkEnemy(const std::string& file, const Enemy& enemy) {
    const Ref<Animator> animator = enemy.animator ? enemy.animator : enemy.object().getBelow<Animator>(true);
    if (!animator) return;
    const AnimatorController* controller = &animator->usedController();
    checkStates(file, enemy, *controller, {enemy.attacks, enemy.skills});
    if (auto* boss = dynamic_cast<const Boss*>(&enemy))
        for (const Boss::BossPattern& pattern : boss->listBossPattern) {
            if (pattern.controll) controller = pattern.controll;
            checkStates(file, enemy, *controller, {pattern.attacks, pattern.skills});
        }
}

Checker::TemplateRule<Enemy> enemies(checkEnemy);

}  // namespace
