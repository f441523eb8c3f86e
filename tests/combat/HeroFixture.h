/*
 * Gives tests a hero who really acts, unlike the Dummy of CombatFixture. The constructor builds
 * him from a small template, lets him wake and brings him into Move. Tests then strike him or set
 * his state, let frames pass, and read the animator's state or his height. Template and controller
 * are written out here, with just a few child objects and states, so a test that needs another one
 * has to add it here.
 */
#pragma once
#include "battle_ui/GamePanel.h"
#include "CombatFixture.h"
#include "config/ConfigData.h"
#include "level/GameSceneManager.h"
#include "StageFixture.h"

// A hero with 100 hit points and 100 attack stands on a wide floor and is ready to act. His animator has the
// states, but no behaviours: he stays in each state.
class HeroFixture : public StageFixture {
protected:
    HeroFixture() {
        GameManager::gamestate = GameState::GameRun;
        data->savePassChapterI = 2;

        Ref<Object> built = heroTemplate().build();
        // The animator gets its controller while he is still inactive, so that it is there when he
        // wakes.
        built->getBelow<Animator>(true)->setController(controller());
        built->setActive(true);
        frames(1);
        hero = Player::Instance;
        hero->SetAnimation(PlayerStateType::Move);
        // Set after his first frame, so these values replace whatever he began with. With 100 as
        // the whole, shares are easy to read: 25 hit points are 0.25 of the bar.
        hero->HP = hero->curHp = hero->AttackBase = 100;
        // He mustn't dodge a strike that a test counts on.
        hero->DodgeRate = 0;
        frames(2);
    }

    // Goes straight to ReceiveAttack, with no striker and no special.
    void strike(float damage, HurtType hurtType = HurtType::NormalHurt, vec3 force = vec3(0)) {
        AttackParam hit;
        hit.damage = damage;
        hit.hurtType = hurtType;
        hit.force = force;
        hero->ReceiveAttack(hit);
    }
    std::string_view playing() const { return hero->animator->state().name; }
    float height() const { return hero->object().position().y; }

    Ref<Player> hero;

private:
    // A range in a name stands for several objects: attacks{0..2} gives attacks0, attacks1 and
    // attacks2. The second and third skill share Skill1.
    static Template heroTemplate() {
        return Template::define("TestHero", R"(
            <object name="hero" layer="player">
                <CharacterController/>
                <Player gravity="50" drag="30" AttackBreakTime="0.5" theJumpAttackLowHeight="1" HandPoint="groundPoint">
                    <skills MidSkill="Skill0"/><skills MidSkill="Skill1"/><skills MidSkill="Skill1"/>
                </Player>
                <object name="groundPoint" at="0 0.05 0"/> <object name="PetTF0"/>
                <object name="model"><Animator/></object>
                <object name="attacks{0..2}" active="false"><NormalSkill/></object>
                <object name="Jumpattacks{0..1}" active="false"><NormalSkill/></object>
                <object name="Skill{0..1}" active="false"><NormalSkill/></object>
                <object name="playerRushAttack" active="false">
                    <NormalSkill><SkillSteps skillStepTF="dash"/></NormalSkill>
                    <object name="dash" active="false"/>
                </object>
            </object>)");
    }
    // Read on the first call and kept for the whole run, because setController gets a bare pointer
    // to it. Just Move has ways out, to Hurt1 when StateI is 17 and to Attack0 when it is 5.
    static const AnimatorController* controller() {
        static auto all = AnimatorController::read("TestHero", R"(
            <controller int="StateI, NormalAttackI, HurtI" float="WalkSpeed">
                <state name="Move"><to state="Hurt1" when="StateI=17"/><to state="Attack0" when="StateI=5"/></state>
                <state name="Attack{0..2}"/> <state name="JumpAttack{0..1}"/> <state name="Skill{0..1}"/>
                <state name="Hurt{1..6}"/> <state name="JumpUp{1..2}"/> <state name="JumpFly0"/>
                <state name="ComeIn"/> <state name="RushAttack"/> <state name="FatalSkill"/> <state name="Dead2"/>
                <state name="WillDead"/> <state name="Relive"/>
            </controller>)");
        return all.get();
    }
};
