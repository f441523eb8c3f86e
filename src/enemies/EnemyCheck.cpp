/*
 * Holds an enemy against the data it depends on and reports each mismatch through Log::error,
 * changing nothing. checkEnemy is the entry: it compares the enemy with its ConfigData record,
 * then its attacks, skills and deaths with the states of its animator's controller, then that
 * controller's clips with the parts of the figure. A StateCheck binds one file name to one
 * controller and does the looking up for checkStates. A Boss goes through checkStates once more
 * for each pattern, with the strikes of that pattern.
 */
#include "config/ConfigData.h"
#include "enemies/Boss.h"
#include "engine/content/Checker.h"
#include "engine/content/Composer.h"

// Finds what an enemy would ask of its controller in vain: it would stand there for good.
namespace {

// Borrows both lists. checkEnemy builds it in the call itself, so it must not be kept after
// checkStates returns.
struct Strikes {
    const std::vector<Ref<NormalSkill>>& attacks;
    const std::vector<CommonSkill>& skills;
};

class StateCheck {
public:
    // Both arguments are kept as references, so they must outlive the check.
    StateCheck(const std::string& file, const AnimatorController& controller)
        : file(file), controller(controller) {}

    // Asks silently, where need() reports a lack.
    bool has(std::string_view state) const { return find(state) != nullptr; }

    // Returns null once the lack is reported, so that a caller can skip the checks that need the
    // state.
    const AnimatorController::State* need(const std::string& name, const Object& asker) const {
        const AnimatorController::State* state = find(name);
        if (!state)
            Log::error("{}: {} needs a state \"{}\", which Controllers/{}.xml lacks",
                       Checker::placeOf(file, asker), asker.name(), name, controller.name());
        return state;
    }

    // One in which it strikes. `kind` is "Attack" or "Skill"; `isFirst`: no other state leads to it.
    void needStrike(const std::string& name, EnemyStateType kind, size_t number, bool isFirst,
                    const Object& asker) const {
        const AnimatorController::State* state = need(name, asker);
        if (!state) return;
        auto complain = [&](const std::string& lacked) {
            Log::error("{}: {} needs {} in the state \"{}\" of Controllers/{}.xml",
                       Checker::placeOf(file, asker), asker.name(), lacked, name, controller.name());
        };
        // The enumerator's name serves three times: as the tag, as the start of the behaviour's
        // name and as the start of the parameter's. Attack number 2 asks for the tag "Attack",
        // <AttackNormalEnemy/> and the condition AttackI=2.
        const std::string_view tag = enumName(kind);
        if (std::ranges::count(split(state->tags, ','), tag) == 0) complain(fmt::format("tags=\"{}\"", tag));
        // A state without a motion passes if it states a length of its own.
        if (state->motions.empty() && state->length == 0) complain("a clip");
        if (state->behaviours.empty()) complain(fmt::format("<{}NormalEnemy/>", tag));
        // A first state has to be reached from any state by its number, a later one by a
        // transition of some state.
        if (isFirst && !isEntered(*state, kind, number))
            complain(fmt::format("when=\"StateI={0}, {0}I={1}\"", tag, number));
        if (!isFirst && !isFollowing(*state)) complain("a <to> that leads there");
    }

private:
    // Points into the controller's own list, which indexOf() relies on. If two states share a
    // name, the first is found.
    const AnimatorController::State* find(std::string_view name) const {
        const auto& states = controller.states();
        const auto found = std::ranges::find(states, name, &AnimatorController::State::name);
        return found == states.end() ? nullptr : &*found;
    }
    // Works by the distance from the start of the list, so the state must be an element of it and
    // not a copy. Transitions name their goal by the same index.
    int indexOf(const AnimatorController::State& state) const {
        return int(&state - controller.states().data());
    }
    // Only conditions on StateI and on the numbered parameter can rule a transition out. For
    // attack 1, one with StateI=Attack and AttackI=1 passes, one with AttackI=0 fails, and one
    // that doesn't mention AttackI passes for any number.
    bool isEntered(const AnimatorController::State& state, EnemyStateType kind, size_t number) const {
        const std::string numbered = fmt::format("{}I", enumName(kind));
        return std::ranges::any_of(controller.fromAnyState(), [&](const AnimatorController::Transition& way) {
            return way.to == indexOf(state) &&
                   std::ranges::all_of(way.conditions, [&](const auto& condition) {
                       const std::string& asked = controller.parameters()[size_t(condition.parameter)].name;
                       return (asked != "StateI" || condition.value == double(kind)) &&
                              (asked != numbered || condition.value == double(number));
                   });
        });
    }
    // Looks through the transitions that the states own; those from any state don't count here.
    bool isFollowing(const AnimatorController::State& state) const {
        return std::ranges::any_of(controller.states(), [&](const AnimatorController::State& before) {
            return std::ranges::count(before.transitions, indexOf(state),
                                      &AnimatorController::Transition::to) != 0;
        });
    }

    const std::string& file;
    const AnimatorController& controller;
};

void checkStates(const std::string& file, const Enemy& enemy, const AnimatorController& controller,
                 const Strikes& strikes) {
    const StateCheck states(file, controller);
    // The place in the list is the number in the state's name. An empty entry is skipped but keeps
    // its number, so the entry after it isn't renumbered.
    for (size_t i = 0; i < strikes.attacks.size(); ++i) {
        const Ref<NormalSkill>& attack = strikes.attacks[i];
        const bool isPlayed = attack && !attack->SkillSteps.empty();  // else it only says how far it reaches
        if (isPlayed)
            states.needStrike(fmt::format("Attack{}", i), EnemyStateType::Attack, i, true, attack->object());
    }
    for (size_t i = 0; i < strikes.skills.size(); ++i) {
        const CommonSkill& skill = strikes.skills[i];
        // Decides which state comes first. With a pre-skill, skill 1 enters "SkillPre1" from any
        // state, and "Skill1" needs a transition that leads to it; without one, "Skill1" itself is
        // entered from any state.
        const bool hasPre = skill.isHavePre && skill.PreSkill;
        if (hasPre)
            states.needStrike(fmt::format("SkillPre{}", i), EnemyStateType::Skill, i, true,
                              skill.PreSkill->object());
        if (skill.MidSkill)
            states.needStrike(fmt::format("Skill{}", i), EnemyStateType::Skill, i, !hasPre,
                              skill.MidSkill->object());
    }
    if (states.has("Dead")) return;  // always the same way
    for (int i : enemy.normalDeadIs)
        states.need(fmt::format("Dead{}", i), enemy.object());
    // A negative number asks for no state.
    if (enemy.flyDeadI >= 0) states.need(fmt::format("Dead{}", enemy.flyDeadI), enemy.object());
}

// The clips of its own controller move parts of its figure. Those of the bases suit other figures, too.
void checkParts(const std::string& file, const Object& figure, const AnimatorController& controller) {
    std::set<std::string_view> named;  // once each
    for (const Element& clip : Composer::source("Controllers/" + controller.name()).children)
        for (const Element& pose : clip.children) {
            if (pose.name != "pose") continue;
            for (const Element::Attribute& part : pose.attributes) {
                // The part's name ends at the first dot: "arm.x" gives "arm". Without a dot the
                // whole name is taken.
                const std::string_view name = std::string_view(part.name).substr(0, part.name.find('.'));
                // These four are settings of the pose and name no part.
                const bool isPart = name != "at" && name != "ease" && name != "like" && name != "self";
                // The insertion comes last, so only missing parts are stored, and a part that many
                // poses move is reported once.
                if (isPart && !figure.descendant(name) && named.insert(name).second)
                    Log::error("{}: the figure of {}.xml has no part {}", part.place.text(), file, name);
            }
        }
}

void checkStrength(const std::string& file, const Enemy& enemy) {
    // The record is found by the number of the type. If the table and the enum are out of step,
    // that number leads to another enemy's record, which the comparison of names reveals.
    const auto* rows = ConfigData::Instance().enemyConfigdata.find(int(enemy.enemyType));
    const std::string_view kind = enumName(enemy.enemyType);
    if (!rows || rows->begin()->second.name != kind)
        Log::error(
            "{}.xml: Monster_Data has no {}: KINDS of tools/generate/enemies.py lists all of EnemyType.h",
            file, kind);
}

void checkEnemy(const std::string& file, const Enemy& enemy) {
    checkStrength(file, enemy);
    // The enemy's own reference goes first; the search below it is for when that is unset. With no
    // animator at all, only the strength is checked.
    const Ref<Animator> animator = enemy.animator ? enemy.animator : enemy.object().getBelow<Animator>(true);
    if (!animator) return;
    const AnimatorController* controller = &animator->usedController();
    checkStates(file, enemy, *controller, {enemy.attacks, enemy.skills});
    checkParts(file, animator->object(), *controller);
    if (auto* boss = dynamic_cast<const Boss*>(&enemy))
        for (const Boss::BossPattern& pattern : boss->listBossPattern) {
            // A pattern without a controller keeps the one before it, so the order counts: with
            // none, B, none the patterns are checked against the animator's controller, B and B.
            if (pattern.controll) controller = pattern.controll;
            checkStates(file, enemy, *controller, {pattern.attacks, pattern.skills});
        }
}

// Constructing this object at startup hands checkEnemy to the checker, so nothing here calls it by
// name.
Checker::TemplateRule<Enemy> enemies(checkEnemy);

}  // namespace
