/*
 * Builds a small stage for the tests of enemy states: an idle hero at the origin and enemies at a
 * chosen z. The constructor sets up the hero first, because enemyAt() steps one frame in which the
 * enemy looks for its target. An enemy gets its values, its parts and an animated body before it
 * is made active, and all of them share one controller. The tests then change its state by hand
 * and step the frames with helpers such as reaches().
 */
#pragma once
#include "../combat/CombatFixture.h"
#include "../combat/StageFixture.h"
#include "enemies/Boss.h"
#include "enemies/NormalEnemy.h"

// A hero who does nothing stands at the origin, looking along +z, and an enemy on the same floor: with the
// states that all enemies share, an attack, an announced skill and one without warning, half a second each.
class EnemyStateFixture : public StageFixture {
protected:
    using StateType = EnemyStateType;
    static constexpr float clipLength = 0.5f;

    EnemyStateFixture() {
        Random::seed(1);
        // Enemies that wait in ComeIdle need this to wake; a test that wants them to go on waiting
        // sets it back.
        level->isPlayerCome = true;
        hero = place<Dummy<Player>>("hero", "player", 0);
        Player::Instance = hero;
        static_cast<Object&>(hero->object()).setTag("Player");
        static_cast<Object&>(hero->object()).setActive(true);
    }

    // Kind also decides roleBaseType, so enemyAt<Boss>() gives a boss with the same values. The
    // caller finds the enemy active and one frame old, but in no state chosen here.
    template <class Kind = NormalEnemy>
    Ref<Kind> enemyAt(float z) {
        Ref<Kind> enemy = place<Kind>("enemy", "Enemy", z);
        enemy->enemyType = EnemyType::Tyrvane;
        enemy->roleBaseType = std::is_same_v<Kind, Boss> ? RoleBaseType::Boss : RoleBaseType::NormalEnemy;
        enemy->HP = enemy->curHp = 100;
        enemy->drag = 30;
        enemy->mutexDistance = 1;
        enemy->minSearchTargetDistance = 4;
        enemy->maxSearchTargetDistance = 8;
        enemy->minMoveSelectCd = enemy->maxMoveSelectCd = 1;
        // With this and the skillCd in part(), no attack or skill becomes due by itself within a
        // test of a few seconds.
        enemy->attackCD = never;
        enemy->backRate = 0;
        enemy->attacks = {part(*enemy, "Attack0")};
        // The first skill is announced and has two parts. The second has an empty PreSkill, so a
        // test must not ask that one whether it is on.
        enemy->skills = {{true, part(*enemy, "Pre"), part(*enemy, "Mid")},
                         {false, {}, part(*enemy, "Sudden")}};
        // The body is built while the enemy is still inactive, so its animator is there when the
        // enemy first runs.
        Object& body = World::createInactive("body", enemy->object());
        body.add<Animator>().setController(controller());
        body.setActive(true);
        enemy->object().setActive(true);
        enemy->isReadConfig = true;
        Frame::step();  // it finds the ground and its target
        return enemy;
    }

    // An enemy that walks.
    Ref<NormalEnemy> walkerAt(float z) {
        Ref<NormalEnemy> enemy = enemyAt(z);
        enemy->ChangeState(StateType::Move);
        frames(2);
        return enemy;
    }

    // Whether it gets into that state within some seconds.
    static bool reaches(const Enemy& enemy, StateType state, float within = 5) {
        for (int left = int(within / Time::frameLength); left > 0 && enemy.curStateType != state; --left)
            Frame::step();
        return enemy.curStateType == state;
    }
    static std::string_view clip(const Enemy& enemy) { return enemy.animator->state().name; }

    Ref<Dummy<Player>> hero;
    static constexpr float never = 1000;  // seconds

private:
    template <class Role>
    static Ref<Role> place(const char* name, const char* layer, float z) {
        Object& object = World::createInactive(name);
        object.setPosition({0, 0, z});
        object.setLayer(Layers::number(layer));
        object.add<CharacterController>();
        return object.add<Role>();
    }
    // The part is made inactive, so finding it active later shows that a state has switched it on.
    static Ref<NormalSkill> part(Enemy& enemy, const char* name) {
        auto& skill = World::createInactive(name, enemy.object()).add<NormalSkill>();
        skill.skillRadius = 2;
        skill.skillCd = never;
        return skill;
    }
    // Read once and kept until the program ends, so the plain pointer stays valid for each enemy.
    // Skill0 has no condition of its own: it is reached through the end of SkillPre0, while Skill1
    // starts directly with SkillI=1.
    static const AnimatorController* controller() {
        static auto all = AnimatorController::read("EnemyStateTest", R"(
            <controller base="Enemy">
                <names parameter="StateI" HpChange="75"/>
                <state name="Come" length="0.5">
                    <ComeNormalEnemy isHaveInterput="true" animatorInterputTm="0.5" interputTm="1"/>
                </state>
                <state name="Attack0" tags="Attack" length="0.5" when="StateI=Attack"><AttackNormalEnemy/></state>
                <state name="SkillPre0" tags="Skill" length="0.5" when="StateI=Skill, SkillI=0">
                    <SkillNormalEnemy/><to state="Skill0" after="1" overlap="0.05"/>
                </state>
                <state name="Skill0" length="0.5"><SkillNormalEnemy/></state>
                <state name="Skill1" length="0.5" when="StateI=Skill, SkillI=1"><SkillNormalEnemy/></state>
                <state name="HpChange" tags="HpChange" when="StateI=HpChange"/>
            </controller>)");
        return all.get();
    }
};
